/*
 * Builds the meeting from layers: background, stage, overlay for a call, connecting indicator and
 * controls. Later siblings are drawn over earlier ones, so their order matters. Controls measures
 * its row of labels and reports the size to ConferenceScreen, which hands it to the stage and back
 * to Controls, so that pictures and notices can keep clear of the labels. Both parts read toolbox,
 * tile view and window shape from the store themselves. With the reduced UI the stage is a plain
 * large video, and Standing takes the place of the controls.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';

import { isConnecting, shouldDisplayNotifications } from '../../base/conference/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { LoadingIndicator } from '../../base/ui/components/LoadingIndicator';
import { TapShield } from '../../base/ui/components/TapShield';
import { TintedView } from '../../base/ui/components/TintedView';
import { TITLE_BAR_HEIGHT } from '../../base/ui/constants';
import { DisplayNameLabel } from '../../display-name/components/DisplayNameLabel';
import { BrandingImageBackground } from '../../dynamic-branding/components/BrandingImageBackground';
import { Filmstrip } from '../../filmstrip/components/Filmstrip';
import { TileView } from '../../filmstrip/components/TileView';
import { BAR_HEIGHT, FILMSTRIP_SIZE } from '../../filmstrip/constants';
import { getFilmstrip, isFilmstripVisible } from '../../filmstrip/functions';
import type { Size } from '../../filmstrip/types';
import { CalleeOverlayHost } from '../../invite/components/CalleeOverlay';
import { AlwaysOnLabelsRow } from '../../labels/components/AlwaysOnLabelsRow';
import { ExpandedLabelOverlay } from '../../labels/components/ExpandedLabelOverlay';
import { LargeVideo } from '../../large-video/components/LargeVideo';
import { NotificationsContainer } from '../../notifications/components/NotificationsContainer';
import { Standing } from '../../overlay/components/Standing';
import { SubtitlesOverlay } from '../../subtitles/components/SubtitlesOverlay';
import { SUBTITLES_HEIGHT } from '../../subtitles/constants';
import { areSubtitlesShown } from '../../subtitles/functions';
import { ConnectionTestHints } from '../../testing/components/ConnectionTestHints';
import { setToolboxVisible } from '../../toolbox/actions';
import { BottomToolbar } from '../../toolbox/components/BottomToolbar';
import { isToolboxVisible } from '../../toolbox/functions';
import { shouldDisplayTileView } from '../../video-layout/functions';
import { useConferenceFocus, useExpandedLabel, useStandIns } from '../hooks';
import { ALONE_PANEL_WIDTH, AloneInMeetingPanel, isAloneInMeeting } from './AloneInMeetingPanel';
import { TitleBar } from './TitleBar';

const { palette, shape, spacing } = AppTheme;

/**
 * Used twice, as the margin of the labels' row and in the height reported for it. A layout height
 * leaves margins out, so the two uses have to stay the same.
 */
const LABELS_MARGIN = spacing[3];
/** Takes the name of whoever is shown large. */
const NAME_HEIGHT = 52;

/** The meeting, from connecting to its end. */
export function ConferenceScreen() {
    // An empty colour becomes undefined too, and then the theme's background from the styles
    // holds.
    const backgroundColor = useSelector(state => state['features/dynamic-branding'].backgroundColor || undefined);
    const connecting = useSelector(isConnecting);
    const fullscreen = useSelector(state => getFeatureFlag(state, 'fullscreen.enabled', true));
    const reduced = useSelector(state => state['features/base/responsive-ui'].reducedUI);
    // Zero until the first layout of the labels. It is kept here because Stage, a sibling of
    // Controls, needs it as well. In the reduced UI the last size stays, but Stage doesn't look at
    // it then.
    const [labels, setLabels] = useState({ height: 0, width: 0 });

    useConferenceFocus();
    useStandIns();

    // The reduced UI unmounts Controls. State kept there, such as the measured explanation, starts
    // anew when the full size returns.
    return (
        <View style={[styles.screen, backgroundColor ? { backgroundColor } : undefined]}>
            <BrandingImageBackground />
            <StatusBar barStyle='light-content' hidden={fullscreen} translucent={fullscreen} />
            <Stage labels={labels} />
            {!reduced && <CalleeOverlayHost />}
            {connecting && (
                <TintedView>
                    <LoadingIndicator />
                </TintedView>
            )}
            {reduced ? <Standing /> : <Controls labels={labels} onLabelsResized={setLabels} />}
            <ConnectionTestHints />
            {/* Whoever closes a screen with two taps does nothing here. */}
            <TapShield shows={useIsFocused()} />
        </View>
    );
}

/** Who is seen: everybody in tiles, or one in large. A tap shows and hides the controls. */
function Stage({ labels }: { labels: Size }) {
    const dispatch = useDispatch();
    const isToolboxShown = useSelector(isToolboxVisible);
    const reduced = useSelector(state => state['features/base/responsive-ui'].reducedUI);
    const subtitlesHeight = useSelector(areSubtitlesShown) ? SUBTITLES_HEIGHT : 0;
    const tileView = useSelector(shouldDisplayTileView);
    const wide = useSelector(isWide);
    // Asks for the opposite of what was rendered last, so a tap changes what the user sees at that
    // moment.
    const toggleControls = () => dispatch(setToolboxVisible(!isToolboxShown));

    // Has to come after the hooks, or their number would change when the window shrinks. No
    // controls lie over the small picture, so no covered heights are passed.
    if (reduced) {
        return <LargeVideo onClick={toggleControls} />;
    }

    // With subtitles in a wide window, SUBTITLES_HEIGHT + 52 is covered below. A narrow window
    // adds FILMSTRIP_SIZE, since the filmstrip is below the picture there and not beside it. Tiles
    // get no height for the name, because that is drawn only without them.
    return tileView ? (
        <TileView coveredBelow={subtitlesHeight} labels={labels} onClick={toggleControls} />
    ) : (
        <LargeVideo
            barHeight={isToolboxShown ? BAR_HEIGHT : 0}
            coveredAbove={labels.height}
            coveredBelow={subtitlesHeight + NAME_HEIGHT + (wide ? 0 : FILMSTRIP_SIZE)}
            onClick={toggleControls}
        />
    );
}

interface ControlsProps {
    /** What the labels below the title bar take: none are there most of the time. */
    labels: Size;
    /**
     * Gets the size with the margins around the row. An empty row reports 0 and not the bare
     * margin, so nothing is kept free for labels that aren't there.
     */
    onLabelsResized: (size: Size) => void;
}

/** Everything that lies over the stage. */
function Controls({ labels, onLabelsResized }: ControlsProps) {
    const dispatch = useDispatch();
    const insets = useSafeAreaInsets();
    const isToolboxShown = useSelector(isToolboxVisible);
    const tileView = useSelector(shouldDisplayTileView);
    const wide = useSelector(isWide);
    // Decides the margins on the right below. Tile view leaves the filmstrip out, whatever its own
    // settings say, so no room may be kept for it there.
    const hasFilmstrip = useSelector(state => getFilmstrip(state).enabled && isFilmstripVisible(state)) && !tileView;
    const hasNotifications = useSelector(shouldDisplayNotifications);
    // The panel is not rendered in tile view either, so being alone counts only without tiles.
    const hasAlonePanel = useSelector(isAloneInMeeting) && !tileView;
    // One state serves the title bar and the labels' row: both get createOnPress, and the one
    // explanation shows for a label of either.
    const [expandedLabel, createOnPress] = useExpandedLabel();
    // Where the explanation ends, counted from `top`. It is used only while a label is expanded,
    // because the last value remains after that.
    const [explanationBottom, setExplanationBottom] = useState(0);
    // The line below which labels and notices begin. It moves up by the title bar's height when
    // the toolbox hides.
    const top = insets.top + (isToolboxShown ? TITLE_BAR_HEIGHT : 0);
    // A low window has no room for a notice below the labels.
    const isBesideLabels = wide && !hasAlonePanel;

    // Three layers with box-none, so that taps on free places reach the stage. In the lower column
    // the notices take the height that the rest leaves. Their top margin uses the larger of labels
    // and explanation, not the sum: with top 80, labels 44 and an explanation down to 120 it is 80
    // + 120 = 200, and 124 once the explanation is closed. Beside the labels, 0 stands for the 44,
    // and the labels' width goes into the right padding instead.
    return (
        <>
            <View pointerEvents='box-none' style={styles.bottom}>
                <View
                    pointerEvents='box-none'
                    style={[
                        styles.notices,
                        // The names of tiles stand at their lower ends.
                        (tileView || !isToolboxShown) && styles.atTop,
                        {
                            marginTop:
                                top +
                                Math.max(isBesideLabels ? 0 : labels.height, expandedLabel ? explanationBottom : 0),
                            paddingLeft: insets.left,
                            paddingRight: insets.right + (isBesideLabels ? labels.width : 0)
                        },
                        wide && hasFilmstrip && styles.besideFilmstrip,
                        wide && hasAlonePanel && styles.besideAlonePanel
                    ]}
                >
                    {hasNotifications && <NotificationsContainer />}
                </View>
                <SubtitlesOverlay
                    onPress={() => dispatch(setToolboxVisible(!isToolboxShown))}
                    style={hasFilmstrip && wide && styles.besideFilmstrip}
                />
                {!tileView && (
                    <>
                        <View
                            pointerEvents='none'
                            style={[styles.name, hasFilmstrip && wide && styles.nameBesideFilmstrip]}
                        >
                            <LargeVideoName />
                        </View>
                        <AloneInMeetingPanel />
                        <Filmstrip />
                    </>
                )}
                <SafeAreaView edges={['bottom']} pointerEvents='box-none' style={isToolboxShown && styles.opaque}>
                    <BottomToolbar />
                </SafeAreaView>
            </View>
            <SafeAreaView
                edges={['left', 'right', 'top']}
                pointerEvents='box-none'
                style={[styles.top, isToolboxShown && styles.opaque]}
            >
                <TitleBar createOnPress={createOnPress} />
            </SafeAreaView>
            <View
                pointerEvents='box-none'
                style={[
                    styles.top,
                    {
                        left: insets.left,
                        right: insets.right,
                        top
                    }
                ]}
            >
                <ExpandedLabelOverlay onResized={setExplanationBottom} visibleExpandedLabel={expandedLabel} />
                <View
                    onLayout={({ nativeEvent: { layout } }) =>
                        onLabelsResized({
                            height: layout.height && LABELS_MARGIN + layout.height,
                            width: layout.width && spacing[2] + layout.width
                        })
                    }
                    pointerEvents='box-none'
                    style={[styles.labels, hasFilmstrip && wide && styles.besideFilmstrip]}
                >
                    <AlwaysOnLabelsRow createOnPress={createOnPress} />
                </View>
            </View>
        </>
    );
}

/**
 * Selects the participant in a component of its own, so a change of speaker doesn't render all the
 * controls again. With nobody in large, the id is empty.
 */
const LargeVideoName = () => (
    <DisplayNameLabel participantId={useSelector(state => state['features/large-video'].participantId ?? '')} />
);

/**
 * Later entries of a style array win. Notices with both besideFilmstrip and besideAlonePanel get
 * the panel's margin, as each sets marginRight; atTop likewise replaces the justifyContent of
 * notices, and besideFilmstrip the right margin of the labels. Changing the order in those arrays
 * changes the layout.
 */
const styles = StyleSheet.create({
    atTop: {
        justifyContent: 'flex-start'
    },
    besideAlonePanel: {
        marginRight: ALONE_PANEL_WIDTH
    },
    besideFilmstrip: {
        marginRight: spacing[12]
    },
    bottom: {
        inset: 0,
        justifyContent: 'flex-end',
        position: 'absolute'
    },
    labels: {
        alignSelf: 'flex-end',
        backgroundColor: 'rgba(0, 0, 0, .5)',
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        gap: spacing[2],
        marginRight: spacing[2],
        marginTop: LABELS_MARGIN
    },
    name: {
        margin: 10
    },
    /** The same on both sides, or the name would not be in the middle of the picture. */
    nameBesideFilmstrip: {
        marginHorizontal: spacing[12]
    },
    notices: {
        flex: 1,
        justifyContent: 'flex-end'
    },
    opaque: {
        backgroundColor: palette.uiBackground
    },
    screen: {
        backgroundColor: palette.uiBackground,
        flex: 1
    },
    top: {
        left: 0,
        position: 'absolute',
        right: 0,
        top: 0
    }
});
