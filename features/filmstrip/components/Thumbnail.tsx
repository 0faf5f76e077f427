/*
 * Draws one participant in small and handles touches on it. The participant's facts, GIF and name
 * come from the store by id; the facts decide borders, video and badges. The same component serves
 * filmstrip and tile grid, and `tileView` chooses between their sizes, taps and badges.
 */
import { memo, useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { IconMicSlash, IconModerator, IconPin, IconRaiseHand, IconScreenshare } from '../../base/icons/constants';
import { pinParticipant } from '../../base/participants/actions';
import { getParticipantDisplayName } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { Container } from '../../base/ui/components/Container';
import { BaseIndicator } from '../../connection-indicator/components/BaseIndicator';
import { ConnectionIndicator } from '../../connection-indicator/components/ConnectionIndicator';
import { DisplayNameLabel } from '../../display-name/components/DisplayNameLabel';
import { getGifForParticipant } from '../../gifs/functions';
import { ParticipantView } from '../../large-video/components/ParticipantView';
import { toggleToolboxVisible } from '../../toolbox/actions';
import { showParticipantMenu } from '../../video-menu/actions';
import { AVATAR_SIZE, SMALL_THUMBNAIL_SIZE, SQUARE_TILE_ASPECT_RATIO, THUMBNAIL_MARGIN } from '../constants';
import { getThumbnailFacts, type ThumbnailFacts } from '../thumbnail';

const { palette, shape } = AppTheme;

/**
 * All props are plain values, which lets `memo` skip a redraw when the parent draws with the same
 * ones.
 */
interface Props {
    /** Of a tile; a thumbnail in the filmstrip has its own size. */
    height?: number;
    /**
     * May change while the component stays mounted, so whatever belongs to one participant has to
     * follow it.
     */
    participantId: string;
    tileView?: boolean;
}

/** One participant in the filmstrip or the tile grid. It redraws when that participant changes, whoever else does. */
export const Thumbnail = memo(function Thumbnail({ height, participantId, tileView = false }: Props) {
    const dispatch = useDispatch();
    // Compared field by field, so an equal set of facts in a new object causes no redraw. A fact
    // that is itself a fresh object or array would undo this.
    const facts = useSelector(state => getThumbnailFacts(state, participantId, tileView), shallowEqual);
    const gifUrl = useSelector(state => getGifForParticipant(state, participantId));
    const name = useSelector(state => getParticipantDisplayName(state, participantId));
    /** Who was there when the finger went down: somebody else may come into the tile before a long press is one. */
    const touchedId = useRef(participantId);

    // A tap on a tile shows or hides the toolbox. In the filmstrip it pins the participant, and a
    // tap on the pinned one passes undefined, which unpins.
    const press = () => {
        if (tileView) {
            dispatch(toggleToolboxVisible());
        } else {
            dispatch(pinParticipant(facts.isPinned ? undefined : participantId));
        }
    };

    // Later styles win: somebody who speaks with a raised hand gets the speaking border, though
    // the hand's badge stays. A GIF takes the place of the video or avatar and hides the badges
    // too.
    return (
        <Container
            accessibilityLabel={name}
            accessibilityState={{ selected: facts.isPinned }}
            onClick={press}
            onLongPress={() => dispatch(showParticipantMenu(touchedId.current))}
            onStartShouldSetResponderCapture={() => {
                // The capture question is asked as the touch starts, before any press is
                // recognised, so the id is that of the participant then on screen.
                touchedId.current = participantId;

                // Declines the touch, which leaves it to the container's own press handling; true
                // would take tap and long press away from it.
                return false;
            }}
            style={[
                styles.thumbnail,
                tileView ? { aspectRatio: SQUARE_TILE_ASPECT_RATIO, height } : styles.small,
                facts.hasRaisedHand && styles.raisedHand,
                facts.isSpeaking && styles.speaking
            ]}
            testID={`thumbnail-${participantId}`}
            touchFeedback={false}
        >
            {gifUrl ? (
                <Image resizeMode='contain' source={{ uri: gifUrl }} style={styles.gif} />
            ) : (
                <ParticipantView
                    avatarSize={tileView ? 1.5 * AVATAR_SIZE : AVATAR_SIZE}
                    disableVideo={facts.isVideoDisabled}
                    participantId={participantId}
                    zOrder={1}
                />
            )}
            {facts.hasBadges && !gifUrl && <Badges facts={facts} participantId={participantId} tileView={tileView} />}
        </Container>
    );
});

/**
 * Lays the badges over the thumbnail in two groups, one at the top and one at the bottom left.
 * Neither takes touches, so a tap on a badge still reaches the thumbnail.
 */
function Badges({
    facts,
    participantId,
    tileView
}: {
    facts: ThumbnailFacts;
    participantId: string;
    tileView: boolean;
}) {
    // A fact that doesn't hold leaves false, which the filter removes. Somebody muted and sharing
    // gives microphone and screen icons in the filmstrip, but only the microphone in a tile, where
    // sharing is shown at the top.
    const icons = [
        facts.isAudioMuted && IconMicSlash,
        facts.isPinned && IconPin,
        facts.isModerator && IconModerator,
        !tileView && facts.isSharing && IconScreenshare
    ].filter(icon => icon !== false);

    // The connection indicator is keyed by participant, so it starts anew when somebody else comes
    // into the tile. The bottom group is always there in a tile, for the name; in the filmstrip it
    // needs at least one icon, or an empty dark box would show. Icons are keyed by `displayName`,
    // which must therefore differ among them.
    return (
        <>
            <View pointerEvents='none' style={styles.top}>
                {!facts.isSharedScreen && <ConnectionIndicator key={participantId} participantId={participantId} />}
                {facts.hasRaisedHand && (
                    <View style={[styles.badge, styles.handBadge]}>
                        <BaseIndicator icon={IconRaiseHand} iconStyle={styles.hand} />
                    </View>
                )}
                {tileView && facts.isSharing && (
                    <View style={styles.badge}>
                        <BaseIndicator icon={IconScreenshare} />
                    </View>
                )}
            </View>
            {(tileView || icons.length > 0) && (
                <View pointerEvents='none' style={[styles.badge, styles.bottom]}>
                    {icons.map(icon => (
                        <BaseIndicator icon={icon} key={icon.displayName} />
                    ))}
                    {tileView && <DisplayNameLabel contained participantId={participantId} />}
                </View>
            )}
        </>
    );
}

/**
 * `raisedHand` and `speaking` override the thin border of `thumbnail`, so they have to come after
 * it in the style list. Hidden overflow cuts video and GIF to the rounded corners, and keeps a
 * long name within 95% of the width.
 */
const styles = StyleSheet.create({
    badge: {
        alignItems: 'center',
        backgroundColor: 'rgba(0, 0, 0, 0.7)',
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        height: 24,
        margin: 2,
        padding: 2
    },
    bottom: {
        bottom: 3,
        left: 3,
        margin: 0,
        maxWidth: '95%',
        overflow: 'hidden',
        position: 'absolute'
    },
    gif: {
        flex: 1
    },
    hand: {
        color: palette.uiBackground
    },
    handBadge: {
        backgroundColor: palette.warning02
    },
    raisedHand: {
        borderColor: palette.warning02,
        borderWidth: 2
    },
    small: {
        height: SMALL_THUMBNAIL_SIZE,
        width: SMALL_THUMBNAIL_SIZE
    },
    speaking: {
        borderColor: palette.action01Hover,
        borderWidth: 2
    },
    thumbnail: {
        backgroundColor: palette.ui02,
        borderColor: palette.ui03,
        borderRadius: shape.borderRadius,
        borderWidth: 1,
        margin: THUMBNAIL_MARGIN,
        overflow: 'hidden'
    },
    top: {
        flexDirection: 'row',
        left: 0,
        position: 'absolute',
        top: 0
    }
});
