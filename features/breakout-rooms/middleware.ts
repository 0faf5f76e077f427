/*
 * Keeps the stored rooms in step with the conference and closes dialogs and sheets whose subject
 * has vanished. One observer clears the rooms when the conference ends, and another turns events
 * of the joined conference into actions. Their effect on the store wakes the third, which compares
 * what is open with the rooms that remain.
 */
import { getCurrentConference, observeCurrentConference, observeJoinedConference } from '../base/conference/functions';
import { hideDialog, hideSheet } from '../base/dialog/actions';
import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { observe } from '../base/redux/functions';
import { moveToRoom } from './actions';
import { getBreakoutRooms } from './functions';
import type { BreakoutRooms } from './types';

export const observers = [
    observeCurrentConference((conference, { dispatch }, previous) => {
        // A change from one conference straight to another does not reset the rooms here.
        if (previous && !conference) {
            dispatch({ type: '_RESET_BREAKOUT_ROOMS' });
        }
    }),
    observeJoinedConference((conference, { dispatch, getState }) => {
        // Who is on the way out of a room already must not be moved from there once more.
        const unlessLeaving = (report: () => unknown) => getCurrentConference(getState()) === conference && report();

        conference?.on(VirelConferenceEvents.BREAKOUT_ROOMS_UPDATED, ({ rooms, roomCounter }) =>
            unlessLeaving(() => dispatch({ type: 'UPDATE_BREAKOUT_ROOMS', roomCounter, rooms }))
        );
        conference?.on(VirelConferenceEvents.BREAKOUT_ROOMS_MOVE_TO_ROOM, room =>
            unlessLeaving(() => dispatch(moveToRoom(room)))
        );
    }),
    observe(getBreakoutRooms, (rooms, { dispatch, getState }) => {
        // A dialog and a sheet can be open together, so each is checked on its own.
        const { componentProps, sheetProps } = getState()['features/base/dialog'];

        if (isAboutGone(componentProps, rooms)) {
            dispatch(hideDialog());
        }
        if (isAboutGone(sheetProps, rooms)) {
            dispatch(hideSheet());
        }
    })
];

/** A question or a menu about a room goes with it, and one about somebody there when they leave it. */
function isAboutGone(props: { participantJid?: string; roomId?: string } = {}, rooms: BreakoutRooms): boolean {
    const { participantJid, roomId } = props;

    if (roomId === undefined) {
        return false;
    }
    // A missing room yields no participants, and every is true for an empty list, so a sheet about
    // a person closes with the room too.
    const { participants = {} } = rooms[roomId] ?? {};

    return participantJid ? Object.values(participants).every(({ jid }) => jid !== participantJid) : !rooms[roomId];
}
