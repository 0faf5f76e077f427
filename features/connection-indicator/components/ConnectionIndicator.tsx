/*
 * Listens to one participant's records and turns the latest rating into a coloured badge around an
 * icon. The hook useQuality decides when there is something to show, and chooseColor then picks
 * the colour from the rating, the video's streaming status and the config. The status alone cannot
 * bring the badge up, because without a quality no colour is asked for.
 */
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { IconConnection } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { getTrackByMediaTypeAndParticipant } from '../../base/tracks/functions';
import { chooseColor, POOR_QUALITY } from '../quality';
import { type ParticipantStats, statsEmitter } from '../statsEmitter';
import { BaseIndicator } from './BaseIndicator';

/**
 * In milliseconds, used where the config has no autoHideTimeout; a configured 0 counts, since ??
 * passes it on.
 */
const AUTO_HIDE_TIMEOUT = 5000;

interface Props {
    iconStyle?: StyleProp<TextStyle>;
    participantId: string;
}

/** Comes up while a participant's connection is poor, and stays a moment after it recovered. */
export function ConnectionIndicator({ iconStyle, participantId }: Props) {
    const config = useSelector(state => state['features/base/config'].connectionIndicators);
    const streamingStatus = useSelector(
        state =>
            getTrackByMediaTypeAndParticipant(state['features/base/tracks'], MEDIA_TYPE.VIDEO, participantId)
                ?.streamingStatus
    );
    const quality = useQuality(participantId, config?.autoHideTimeout ?? AUTO_HIDE_TIMEOUT);
    // The check is against undefined because 0 is a real rating, the worst one, and must still get
    // its colour.
    const color = quality === undefined || config?.disabled ? undefined : chooseColor(quality, streamingStatus, config);

    return color ? (
        <View style={[styles.badge, { backgroundColor: color }]}>
            <BaseIndicator icon={IconConnection} iconStyle={iconStyle ?? styles.icon} />
        </View>
    ) : null;
}

/** The quality in percent while it is worth showing. */
function useQuality(participantId: string, hideAfter: number): number | undefined {
    const [quality, setQuality] = useState<number>();
    const [shown, setShown] = useState(false);

    useEffect(() => {
        // Unrated counts as poor: the first rating shows for a moment, even a good one.
        let latest = 0;
        // Holds the handle even after the timer has fired, so that further good ratings start no
        // second one; a poor rating empties it.
        let timer: ReturnType<typeof setTimeout> | undefined;
        const update = ({ connectionQuality }: ParticipantStats) => {
            // A record without a rating is judged by the last one, so a good connection does not
            // turn poor through a mere framerate.
            latest = connectionQuality ?? latest;
            setQuality(previous => connectionQuality ?? previous);
            if (latest < POOR_QUALITY) {
                clearTimeout(timer);
                timer = undefined;
                setShown(true);
            } else {
                // Counts from the first good rating: with 5000 ms, an 80 at 0 s and a 90 at 3 s
                // hide the badge at 5 s.
                timer ??= setTimeout(() => setShown(false), hideAfter);
            }
        };

        statsEmitter.subscribeToClientStats(participantId, update);

        // The emitter finds a subscriber by identity, so this must be the same update; the timer
        // goes too, or it could hide the next participant's badge.
        return () => {
            statsEmitter.unsubscribeToClientStats(participantId, update);
            clearTimeout(timer);
        };
    }, [hideAfter, participantId]);

    return shown ? quality : undefined;
}

const { shape } = AppTheme;

const styles = StyleSheet.create({
    badge: {
        alignItems: 'center',
        borderRadius: shape.borderRadius,
        height: 24,
        justifyContent: 'center',
        margin: 2,
        padding: 2
    },
    icon: {
        fontSize: 14
    }
});
