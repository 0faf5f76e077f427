import type { ConnectionStats, VirelConference } from 'lib-virel-meet';

import { VirelConnectionQualityEvents } from '../base/lib-virel-meet';

/** What is known of one participant's connection; each record may tell only a part. */
export interface ParticipantStats {
    /** Percent. */
    connectionQuality?: number;
    [key: string]: unknown;
}

type Subscriber = (stats: ParticipantStats) => void;

/** The measures that this device takes of everybody's streams. */
const MEASURES = ['framerate', 'resolution', 'codec'] as const;

const subscribers = new Map<string, Subscriber[]>();

function emit(id: string, stats: ParticipantStats = {}) {
    for (const subscriber of subscribers.get(id) ?? []) {
        subscriber(stats);
    }
}

/** Hands this device's own statistics to its subscribers and each measure of another's stream to that one's. */
function emitLocalStats(localId: string, stats: Partial<ConnectionStats>) {
    const byId = new Map<string, ParticipantStats>([[localId, { ...stats }]]);

    for (const measure of MEASURES) {
        byId.get(localId)![measure] = undefined;
        for (const [id, value] of Object.entries(stats[measure] ?? {})) {
            byId.set(id, { ...byId.get(id), [measure]: value });
        }
    }
    for (const [id, participantStats] of byId) {
        emit(id, participantStats);
    }
}

export const statsEmitter = {
    startListeningForStats(conference: VirelConference) {
        conference.on(VirelConnectionQualityEvents.LOCAL_STATS_UPDATED, (stats: ConnectionStats) =>
            emitLocalStats(conference.myUserId(), stats)
        );
        conference.on(VirelConnectionQualityEvents.REMOTE_STATS_UPDATED, emit);
    },

    subscribeToClientStats(id: string | undefined, subscriber: Subscriber) {
        if (id) {
            subscribers.set(id, [...(subscribers.get(id) ?? []), subscriber]);
        }
    },

    unsubscribeToClientStats(id: string | undefined, subscriber: Subscriber) {
        const others = subscribers.get(id ?? '')?.filter(each => each !== subscriber);

        if (others?.length) {
            subscribers.set(id!, others);
        } else {
            subscribers.delete(id ?? '');
        }
    }
};
