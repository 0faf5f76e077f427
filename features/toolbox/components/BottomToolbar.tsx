/*
 * Lays out the conference's toolbar from the state: the client's width decides which movable
 * buttons fit, and visitors get a reduced set. Buttons that don't fit are offered by the overflow
 * menu, which reads the same set of movable buttons. Each button handles its own clicks and may
 * still hide itself by a feature flag.
 */
import { StyleSheet, View } from 'react-native';
import { getCurrentConference, iAmVisitor } from '../../base/conference/functions';
import { useSelector } from '../../base/redux/hooks';
import { getClientWidth } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { TapShield } from '../../base/ui/components/TapShield';
import { ChatButton } from '../../chat/components/ChatButton';
import { ReactionsMenuButton } from '../../reactions/components/ReactionsMenuButton';
import { shouldDisplayReactionsButtons } from '../../reactions/functions';
import { getMovableButtons, isToolboxVisible } from '../functions';
import { backgroundToggle, buttonStylesBorderless, hangupButtonStyles } from '../styles';
import { AudioMuteButton } from './AudioMuteButton';
import { HangupButton } from './HangupButton';
import { HangupMenuButton } from './HangupMenuButton';
import { OverflowMenuButton } from './OverflowMenuButton';
import { RaiseHandButton } from './RaiseHandButton';
import { ScreenSharingButton } from './ScreenSharingButton';
import { TileViewButton } from './TileViewButton';
import { VideoMuteButton } from './VideoMuteButton';

const { palette, spacing } = AppTheme;

/** The bar of the conference screen. What has no room in it stands in the overflow sheet. */
export function BottomToolbar() {
    // Without a conference the optional call gives undefined, which Boolean turns into false, so
    // the plain hangup button is shown.
    const canEndMeeting = useSelector(state => Boolean(getCurrentConference(state)?.isEndConferenceSupported()));
    const visible = useSelector(isToolboxVisible);
    const visitor = useSelector(iAmVisitor);
    const movable = getMovableButtons(useSelector(getClientWidth));
    // Both components take the same props, so one place in the bar serves either. The capital
    // letter makes JSX treat the variable as a component.
    const HandButton = useSelector(shouldDisplayReactionsButtons) ? ReactionsMenuButton : RaiseHandButton;

    // The return must stay below the hooks, since React needs them to run in the same order on
    // every render.
    if (!visible) {
        return null;
    }

    // The box-none views let touches beside the buttons through to what lies beneath. Visitors
    // have no overflow button, so they get the hand button whatever the width.
    return (
        <View pointerEvents='box-none' style={styles.area}>
            <View
                accessibilityRole='toolbar'
                pointerEvents='box-none'
                style={[styles.bar, visitor && styles.centred]}
                testID='toolbar'
            >
                {!visitor && <AudioMuteButton styles={buttonStylesBorderless} />}
                {!visitor && <VideoMuteButton styles={buttonStylesBorderless} />}
                <ChatButton styles={buttonStylesBorderless} toggledStyles={backgroundToggle} />
                {!visitor && movable.has('screensharing') && <ScreenSharingButton styles={buttonStylesBorderless} />}
                {(visitor || movable.has('raisehand')) && (
                    <HandButton styles={buttonStylesBorderless} toggledStyles={backgroundToggle} />
                )}
                {movable.has('tileview') && <TileViewButton styles={buttonStylesBorderless} />}
                {!visitor && <OverflowMenuButton styles={buttonStylesBorderless} />}
                {canEndMeeting ? <HangupMenuButton /> : <HangupButton styles={hangupButtonStyles} />}
                <TapShield />
            </View>
        </View>
    );
}

/**
 * In the style array centred comes after bar, so for visitors its justifyContent replaces
 * space-evenly.
 */
const styles = StyleSheet.create({
    area: {
        alignItems: 'center',
        backgroundColor: palette.uiBackground,
        width: '100%'
    },
    bar: {
        alignItems: 'center',
        flexDirection: 'row',
        height: spacing[8],
        justifyContent: 'space-evenly',
        maxWidth: 580,
        width: '100%'
    },
    centred: {
        justifyContent: 'center'
    }
});
