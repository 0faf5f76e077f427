/*
 * Draws a one-row bar for a meeting: a picture-in-picture button first, then the timer, name and
 * labels, then three more buttons. Selectors decide from the Redux state whether the bar, the
 * timer and the name are there. The name box reports its own width after layout, and that width is
 * kept in state to decide whether the text in it is drawn. Presses on the labels go to handlers
 * that the parent supplies.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { getConferenceName, getConferenceTimestamp } from '../../base/conference/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { AppTheme } from '../../base/theme/constants';
import { TapShield } from '../../base/ui/components/TapShield';
import { LABEL_ID_INSECURE_ROOM_NAME, LABEL_ID_QUALITY } from '../../labels/constants';
import { AudioRouteButton } from '../../mobile/audio-mode/components/AudioRouteButton';
import { ParticipantsTitleButton } from '../../participants-pane/components/ParticipantsTitleButton';
import { isRoomNameEnabled } from '../../prejoin/functions';
import { isToolboxVisible } from '../../toolbox/functions';
import { AudioOnlyLabel } from './AudioOnlyLabel';
import { ConferenceTimer } from './ConferenceTimer';
import { InsecureRoomNameLabel } from './InsecureRoomNameLabel';
import { PictureInPictureButton } from './PictureInPictureButton';
import { ToggleCameraButton } from './ToggleCameraButton';

/** Less would show a letter or two. */
const MIN_NAME_WIDTH = 40;

/**
 * TitleBar calls createOnPress while it renders, so the call itself must change nothing; only the
 * function it returns may.
 */
interface Props {
    /** Gives what a press on a label does: it opens or closes its explanation. */
    createOnPress: (labelId: string) => () => void;
}

/**
 * The config can hide the clock even where the flag is on, and a conference without a timestamp
 * shows none.
 */
const isTimerShown = (state: RootState): boolean =>
    getFeatureFlag(state, 'conference-timer.enabled', true) &&
    !state['features/base/config'].hideConferenceTimer &&
    Boolean(getConferenceTimestamp(state));

/** The meeting's name and clock, with a few buttons. It comes and goes with the toolbox. */
export function TitleBar({ createOnPress }: Props) {
    const visible = useSelector(isToolboxVisible);
    const hasTimer = useSelector(isTimerShown);
    const name = useSelector(state => (isRoomNameEnabled(state) ? getConferenceName(state) : ''));
    // Starting at the minimum lets the name be drawn before the first layout has measured
    // anything. A measured width of 39 then takes the text out, while 40 keeps it. The box stays
    // in either case and its width does not depend on the text, so hiding the name cannot make the
    // box wider and bring the name back in a loop.
    const [roomForName, setRoomForName] = useState(MIN_NAME_WIDTH);

    // With box-none, touches between the buttons pass through to what lies behind the bar.
    return visible ? (
        <View pointerEvents='box-none' style={styles.bar} testID='titleBar'>
            <PictureInPictureButton styles={titleBarButtonStyles} />
            <View pointerEvents='box-none' style={styles.middle}>
                {hasTimer && (
                    <View style={styles.timerBox}>
                        <ConferenceTimer textStyle={styles.timer} />
                    </View>
                )}
                {name !== '' && (
                    <View
                        onLayout={({ nativeEvent }) => setRoomForName(nativeEvent.layout.width)}
                        pointerEvents='none'
                        style={styles.nameBox}
                    >
                        {roomForName >= MIN_NAME_WIDTH && (
                            <Text numberOfLines={1} style={styles.name}>
                                {name}
                            </Text>
                        )}
                    </View>
                )}
                <InsecureRoomNameLabel onPress={createOnPress(LABEL_ID_INSECURE_ROOM_NAME)} />
                <AudioOnlyLabel onPress={createOnPress(LABEL_ID_QUALITY)} />
            </View>
            <ToggleCameraButton styles={titleBarButtonStyles} />
            <AudioRouteButton styles={titleBarButtonStyles} />
            <ParticipantsTitleButton styles={titleBarButtonStyles} />
            <TapShield />
        </View>
    ) : null;
}

/**
 * TitleBar reads these constants when it renders, after the module has run to its end, so they can
 * stand below it.
 */
const { palette, shape, spacing, typography } = AppTheme;

const titleBarButtonStyles = {
    iconStyle: { color: palette.icon01, fontSize: 24 },
    style: {
        alignItems: 'center',
        borderRadius: shape.borderRadius,
        height: spacing[7],
        justifyContent: 'center',
        width: spacing[7]
    },
    underlayColor: 'transparent'
} as const;

/**
 * The middle takes what the buttons leave, and the name box takes what the timer and the labels
 * leave of that. The box's negative margin cancels the gap after it, so a drawn name keeps its
 * distance from the next label through its own right margin.
 */
const styles = StyleSheet.create({
    bar: {
        alignItems: 'center',
        flexDirection: 'row',
        height: spacing[8],
        paddingHorizontal: spacing[1]
    },
    middle: {
        alignItems: 'center',
        flex: 1,
        flexDirection: 'row',
        // With all labels and a clock past an hour, a narrow phone has no more.
        gap: spacing[1],
        paddingLeft: spacing[1]
    },
    name: {
        ...typography.bodyShortBold,
        color: palette.text01,
        marginLeft: spacing[1],
        marginRight: spacing[2]
    },
    nameBox: {
        flex: 1,
        // Without a name, there is one gap instead of two.
        marginRight: -spacing[1]
    },
    timer: {
        ...typography.bodyShortBold,
        color: palette.text01,
        textAlign: 'center'
    },
    timerBox: {
        backgroundColor: palette.ui03,
        borderRadius: shape.borderRadius,
        height: 32,
        justifyContent: 'center',
        minWidth: 50,
        paddingHorizontal: spacing[1]
    }
});
