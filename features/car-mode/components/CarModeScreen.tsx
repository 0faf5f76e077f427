/*
 * Draws the meeting as a title bar with a timer, a microphone button and a footer with two further
 * buttons, and switches car mode on while it is mounted. The layout follows the window: in a wide
 * one the footer stands beside the microphone, in a low one its buttons form a row, otherwise they
 * are stacked. The space measured for the microphone decides both how large it is drawn and how
 * far down the notifications may reach.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { isConnecting } from '../../base/conference/functions';
import { openSheet } from '../../base/dialog/actions';
import { IconHangup, IconVolumeUp } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { getClientHeight, getClientWidth, isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { LoadingIndicator } from '../../base/ui/components/LoadingIndicator';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { TintedView } from '../../base/ui/components/TintedView';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { ConferenceTimer } from '../../conference/components/ConferenceTimer';
import { NotificationsContainer } from '../../notifications/components/NotificationsContainer';
import { leaveMeeting } from '../../toolbox/actions';
import { setIsCarmode } from '../../video-layout/actions';
import { lockToPortrait, unlockOrientation } from '../orientation';
import { CarModeTitleBar } from './CarModeTitleBar';
import { MICROPHONE_SIZE, MicrophoneButton } from './MicrophoneButton';

/** How far the buttons stand above the phone's lower edge, its own ones included. */
const LIFT = AppTheme.spacing[8];
/** Below this height the buttons stand side by side. */
const ROOMY_HEIGHT = 560;
/** From this width on, microphone and buttons have room side by side. */
const WIDE_WINDOW = 480;

/** A meeting for people at the wheel: no pictures, and one large button to talk. */
export function CarModeScreen() {
    const connecting = useSelector(isConnecting);
    // A tablet or a window keeps the shape that it has.
    const wide = useSelector(state => isWide(state) && getClientWidth(state) >= WIDE_WINDOW);
    // Until the first layout is reported the full size is assumed, so the microphone starts
    // unscaled. After that this holds the measured area in which it is centred.
    const [room, setRoom] = useState({ height: MICROPHONE_SIZE, y: 0 });
    // The button shrinks with its area but never grows: an area half as high as MICROPHONE_SIZE
    // gives a scale of 0.5, a higher one stays at 1. The scale changes only the drawing, not the
    // layout, so it doesn't affect the measuring.
    const microphoneSize = Math.min(room.height, MICROPHONE_SIZE);

    useCarMode();

    // The notices lie over the screen from its top to the upper edge of the drawn microphone. With
    // the area at y 100, 400 high, and a microphone of 200, that is 100 + (400 - 200) / 2 = 200.
    // They are aligned to the lower end of that space. The containers with box-none take no
    // touches themselves, so their empty parts don't block what lies beneath.
    return (
        <ScreenContainer
            footerComponent={() => <Footer wide={wide} />}
            style={[styles.screen, wide && styles.sideBySide]}
        >
            {connecting && (
                <TintedView>
                    <LoadingIndicator />
                </TintedView>
            )}
            <View pointerEvents='box-none'>
                <CarModeTitleBar />
                <ConferenceTimer textStyle={styles.timer} />
            </View>
            <View
                onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}
                pointerEvents='box-none'
                style={styles.microphone}
            >
                {/* Beside a map, in half of the screen, it has less room. */}
                <View style={{ transform: [{ scale: microphoneSize / MICROPHONE_SIZE }] }}>
                    <MicrophoneButton />
                </View>
            </View>
            {/* Nothing may come between a finger and the microphone. */}
            <View
                pointerEvents='box-none'
                style={[styles.notices, { height: room.y + (room.height - microphoneSize) / 2 }]}
            >
                <NotificationsContainer />
            </View>
        </ScreenContainer>
    );
}

/** As long as the screen is there, the camera is off and the phone stays upright. */
function useCarMode() {
    const dispatch = useDispatch();

    // Bound to mounting and unmounting, so car mode ends however the screen is left, be it by the
    // hangup button or by navigation.
    useEffect(() => {
        dispatch(setIsCarmode(true));
        lockToPortrait();

        // Undoes both steps in reverse order. Without it the next screen would stay locked to
        // portrait and in car mode.
        return () => {
            unlockOrientation();
            dispatch(setIsCarmode(false));
        };
    }, [dispatch]);
}

function Footer({ wide }: { wide: boolean }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const { bottom } = useSafeAreaInsets();
    // Height matters only when the footer is below the microphone. A window 500 high puts the
    // buttons in a row, but if it is also wide they stay stacked beside the microphone.
    const isRow = useSelector(getClientHeight) < ROOMY_HEIGHT && !wide;

    // In the roomy case the padding makes up what the safe area lacks to reach LIFT: with an inset
    // of 34 it is LIFT - 34. An inset larger than LIFT gives 0, as a padding must not be negative.
    return (
        <View
            pointerEvents='box-none'
            style={[
                styles.footer,
                wide ? styles.beside : isRow ? styles.belowClose : { paddingBottom: Math.max(LIFT - bottom, 0) }
            ]}
        >
            <Text style={styles.videoStopped}>{t('carmode.labels.videoStopped')}</Text>
            <View pointerEvents='box-none' style={isRow ? styles.row : styles.column}>
                <ThemedButton
                    icon={IconVolumeUp}
                    labelKey='carmode.actions.selectSoundDevice'
                    onClick={() => dispatch(openSheet('AudioRoutePicker'))}
                    style={isRow && styles.inRow}
                    type={BUTTON_TYPES.SECONDARY}
                />
                <ThemedButton
                    accessibilityLabel='toolbar.accessibilityLabel.leaveConference'
                    icon={IconHangup}
                    labelKey='toolbar.leaveConference'
                    onClick={() => dispatch(leaveMeeting())}
                    style={isRow && styles.inRow}
                    type={BUTTON_TYPES.DESTRUCTIVE}
                />
            </View>
        </View>
    );
}

const { palette, spacing, typography } = AppTheme;

/**
 * Defined below the components, which is fine because they read it only when they render. The row
 * may be twice as wide as the column's 240, so that each button keeps about the same width in both
 * arrangements.
 */
const styles = StyleSheet.create({
    belowClose: {
        gap: spacing[2],
        paddingBottom: spacing[2]
    },
    beside: {
        flex: 1,
        justifyContent: 'center'
    },
    column: {
        gap: spacing[3],
        maxWidth: '100%',
        width: 240
    },
    footer: {
        alignItems: 'center',
        gap: spacing[3],
        paddingHorizontal: spacing[3]
    },
    inRow: {
        flex: 1,
        paddingHorizontal: spacing[2]
    },
    microphone: {
        alignItems: 'center',
        flex: 1,
        justifyContent: 'center'
    },
    notices: {
        justifyContent: 'flex-end',
        left: 0,
        position: 'absolute',
        right: 0,
        top: 0
    },
    row: {
        flexDirection: 'row',
        gap: spacing[2],
        maxWidth: 2 * 240,
        width: '100%'
    },
    screen: {
        backgroundColor: palette.uiBackground
    },
    sideBySide: {
        flexDirection: 'row'
    },
    timer: {
        ...typography.bodyShortBold,
        color: palette.text01,
        textAlign: 'center'
    },
    videoStopped: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        textAlign: 'center'
    }
});
