/*
 * Feeds the recent list from the life of a conference: setting a room stores the current location,
 * and leaving or failing writes the duration. On mount the hosts of stored meetings are added to
 * the known domains. The observer watches the newest entry and reports when the same meeting is
 * opened again.
 */
import { createRejoinedEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { isWayIn } from '../base/conference/outcome';
import { locationOf } from '../base/connection/locations';
import { addKnownDomains } from '../base/known-domains/actions';
import { observe } from '../base/redux/functions';
import type { Middleware } from '../base/redux/types';
import { parseURIString } from '../base/util/uri';
import { storeCurrentConference, updateConferenceDuration } from './actions';

/** Remembers which meetings were opened, and how long each lasted. */
export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        const { doNotStoreRoom } = getState()['features/base/config'];

        switch (action.type) {
            case 'APP_WILL_MOUNT': {
                // The reducers go first, so that the hosts are read from the state that this
                // action leaves.
                const result = next(action);
                const hosts = getState()['features/recent-list'].flatMap(
                    ({ conference }) => parseURIString(conference)?.host || []
                );

                if (hosts.length > 0) {
                    dispatch(addKnownDomains(hosts));
                }

                return result;
            }
            case 'CONFERENCE_FAILED':
            case 'CONFERENCE_WILL_LEAVE':
                // A failure that `isWayIn` accepts does not count as an end, so the duration stays
                // as it is.
                if (!doNotStoreRoom && !(action.type === 'CONFERENCE_FAILED' && isWayIn(action.outcome))) {
                    // If no location is known for the conference, the reducer gets undefined and
                    // keeps the list.
                    dispatch(updateConferenceDuration(action.conference && locationOf.get(action.conference)));
                }
                break;
            case 'SET_ROOM': {
                const { locationURL } = getState()['features/base/connection'];

                // Leaving also sets a room, an empty one, which must not be stored.
                if (action.room && locationURL && !doNotStoreRoom) {
                    dispatch(storeCurrentConference(locationURL));
                }
                break;
            }
        }

        return next(action);
    };

export const observers = [
    observe(
        state => state['features/recent-list'].at(-1),
        (newest, _, previous) => {
            // A duration of 0 tells a new opening from the update on leaving, which changes the
            // newest entry too. Opened at 0 s, left at 60 s and opened again at 90 s, a meeting
            // reports a last duration of 60 and 30 since it was left.
            if (newest && previous && newest.conference === previous.conference && newest.duration === 0) {
                sendAnalytics(
                    createRejoinedEvent({
                        lastConferenceDuration: previous.duration / 1000,
                        timeSinceLeft: (Date.now() - (previous.date + previous.duration)) / 1000,
                        url: previous.conference
                    })
                );
            }
        }
    )
];
