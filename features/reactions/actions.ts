import type { Action, Thunk } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { areReactionSoundsOn, getReactionSounds, getReactionsQueue } from './functions';
import type { Reaction } from './types';

/** What flies at once. With more of them on the screen nobody sees more, and the pictures of the meeting would halt. */
const MOST_IN_FLIGHT = 60;

let lastUid = 0;

/** Lets reactions fly and sound, be they the user's own or others'. */
export function pushReactions(reactions: readonly Reaction[]): Thunk {
    return (dispatch, getState) => {
        const room = MOST_IN_FLIGHT - getReactionsQueue(getState()).length;

        if (areReactionSoundsOn(getState())) {
            for (const sound of getReactionSounds(reactions)) {
                dispatch(playSound(sound));
            }
        }
        if (room > 0) {
            const items = reactions.slice(0, room).map(reaction => ({ reaction, uid: ++lastUid }));

            dispatch({ type: 'PUSH_REACTIONS', items });
        }
    };
}

export const removeReaction = (uid: number): Action => ({ type: 'REMOVE_REACTION', uid });

export const addReactionToBuffer = (reaction: Reaction): Action => ({ type: 'ADD_REACTION_BUFFER', reaction });
