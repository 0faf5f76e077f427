/*
 * Renders, in test mode, a set of labelled text views from which a test can read the connection
 * state, whether the conference is joined, the local role and the bitrate. Most values come
 * straight from the store; the bitrate comes from the stats emitter and is held in component
 * state.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getIsConferenceJoined } from '../../base/conference/functions';
import { getLocalParticipant } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { type ParticipantStats, statsEmitter } from '../../connection-indicator/statsEmitter';
import { isTestModeEnabled } from '../functions';
import { TestHintView } from './TestHintView';

const PREFIX = 'org.virel.meet';

/** In test mode, what tests want to know of the meeting's line. */
export function ConnectionTestHints() {
    // Hints is mounted only in test mode, so its selectors and the stats subscription cost nothing
    // otherwise.
    return useSelector(isTestModeEnabled) ? <Hints /> : null;
}

function Hints() {
    const connectionState = useSelector(state => state['features/testing'].connectionState);
    const joined = useSelector(getIsConferenceJoined);
    const id = useSelector(state => getLocalParticipant(state)?.id);
    const role = useSelector(state => getLocalParticipant(state)?.role);
    const bitrate = useBitrate(id);

    return (
        <View pointerEvents='none' style={styles.hints}>
            <TestHintView id={`${PREFIX}.conference.connectionState`} value={connectionState} />
            <TestHintView id={`${PREFIX}.conference.joinedState`} value={String(joined)} />
            <TestHintView id={`${PREFIX}.conference.grantModeratorAvailable`} value='true' />
            <TestHintView id={`${PREFIX}.conference.localParticipantRole`} value={role ?? ''} />
            <TestHintView id={`${PREFIX}.stats.rtp`} value={JSON.stringify({ bitrate })} />
        </View>
    );
}

function useBitrate(participantId?: string) {
    const [bitrate, setBitrate] = useState({ download: 0, upload: 0 });

    useEffect(() => {
        const update = (stats: ParticipantStats) => {
            // Stats without a bitrate, or with one direction missing, count as 0, so the JSON
            // always holds two numbers.
            const { download = 0, upload = 0 } = (stats.bitrate ?? {}) as { download?: number; upload?: number };

            setBitrate({ download, upload });
        };

        statsEmitter.subscribeToClientStats(participantId, update);

        // Unsubscribing needs the same id and the same function as subscribing, so both are
        // captured by this run of the effect.
        return () => statsEmitter.unsubscribeToClientStats(participantId, update);
    }, [participantId]);

    return bitrate;
}

const styles = StyleSheet.create({ hints: { position: 'absolute' } });
