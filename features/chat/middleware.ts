/*
 * Ties the chat in the store to the life of a conference. A joined conference gets its listeners
 * through hearChat, a change of the current one empties the messages, and the observer of breakout
 * rooms passes on new names for senders.
 */
import { observeCurrentConference, observeJoinedConference, observeMeeting } from '../base/conference/functions';
import { getNormalizedDisplayName, getOccupantId, getParticipantById } from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import { getBreakoutRooms } from '../breakout-rooms/functions';
import { setChatVisible } from './actions';
import { hearChat } from './receive';

export const observers = [
    observeJoinedConference((conference, store) => {
        // A client configured as recorder never listens, so no messages reach its chat this way.
        if (conference && !store.getState()['features/base/config'].iAmRecorder) {
            hearChat(conference, store);
        }
    }),

    // They outlast a lost line.
    observeMeeting((_, { dispatch }) => dispatch({ type: 'CLEAR_CHAT_DRAFTS' })),

    observeCurrentConference((conference, { dispatch }) => {
        // What was said in a meeting isn't for the next one.
        dispatch({ type: 'CLEAR_MESSAGES' });
        if (!conference) {
            dispatch(setChatVisible(false));
        }
    }),

    // Whoever went to a breakout room may have another name there.
    observe(getBreakoutRooms, (rooms, { dispatch, getState }) => {
        // Pairs each occupant id with a name. Left out are entries without a usable name and
        // people the store still knows as participants.
        const names = Object.values(rooms)
            .flatMap(({ participants = {} }) => Object.entries(participants))
            .map(
                ([address, { displayName }]) => [getOccupantId(address), getNormalizedDisplayName(displayName)] as const
            )
            .filter((entry): entry is [string, string] =>
                Boolean(entry[1] && !getParticipantById(getState(), entry[0]))
            );

        // Without this check, a change of rooms that yields no names would still dispatch an empty
        // map.
        if (names.length > 0) {
            dispatch({ type: 'RENAME_SENDERS', names: new Map(names) });
        }
    })
];
