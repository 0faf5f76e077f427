/*
 * Holds analytics and statistics as module state, shared by everything that imports it. Analytics
 * events go straight to the handlers set at that time and are lost without one, while statistics
 * entries are kept in memory for `getEntries`.
 */
import type { RTCStatsEventMap } from '../events';
import type { AnalyticsHandler, VirelMeetLibrary } from '../library';
import { Emitter } from './emitter';

const KEPT_ENTRIES = 500;

let permanentProperties: Record<string, unknown> = {};
let handlers: AnalyticsHandler[] = [];

export const analytics: VirelMeetLibrary['analytics'] = {
    addPermanentProperties(properties) {
        permanentProperties = { ...permanentProperties, ...properties };
        for (const handler of handlers) {
            handler.setUserProperties?.(permanentProperties);
        }
    },
    // Replaces the earlier handlers and gives the new ones the properties gathered so far, so
    // either can be set first.
    setAnalyticsHandlers(next) {
        handlers = next;
        for (const handler of handlers) {
            handler.setUserProperties?.(permanentProperties);
        }
    },
    sendEvent(event) {
        for (const handler of handlers) {
            // A field of the event wins over a permanent property of the same name.
            handler.sendEvent({ ...permanentProperties, ...event });
        }
    },
    reset() {
        handlers = [];
        permanentProperties = {};
    }
};

export const peerEvents = new Emitter<RTCStatsEventMap>();
const entries: { type: string; data: unknown; time: number }[] = [];

function addEntry(type: string, data: unknown) {
    entries.push({ type, data, time: Date.now() });
    // Entry 501 pushes out the oldest one.
    if (entries.length > KEPT_ENTRIES) {
        entries.shift();
    }
}

export const rtcstats: VirelMeetLibrary['rtcstats'] = {
    on: (event, handler) => peerEvents.on(event, handler),
    off: (event, handler) => peerEvents.off(event, handler),
    sendStatsEntry: addEntry,
    sendIdentityEntry: identity => addEntry('identity', identity),
    getEntries: () => [...entries]
};
