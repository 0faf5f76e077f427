import { createPollEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { getConferenceState } from '../base/conference/functions';
import { openDialog } from '../base/dialog/actions';
import type { Action, Thunk } from '../base/redux/types';
import { COMMAND_ANSWER_POLL, COMMAND_NEW_POLL } from './constants';
import type { Poll, PollDraft } from './types';

export const receivePoll = (poll: Poll): Action => ({ type: 'RECEIVE_POLL', poll });

export const setPollDraft = (draft?: PollDraft): Action => ({ type: 'SET_POLL_DRAFT', draft });

export const setPollsOpen = (isOpen: boolean): Action => ({ type: 'SET_POLLS_OPEN', isOpen });

export const setVoteChanging = (pollId: string, value: boolean): Action => ({ type: 'CHANGE_VOTE', pollId, value });

/** Asks everybody, if there is a meeting. The poll shows when the room brings it back, as it does for all. */
export function askPoll(question: string, answers: string[]): Thunk<boolean> {
    return (dispatch, getState) => {
        const { conference, isInterrupted } = getConferenceState(getState());
        const pollId = Math.floor(Math.random() * Number.MAX_SAFE_INTEGER).toString(36);

        if (!conference || isInterrupted) {
            // It would be lost with the line.
            dispatch(openDialog('MessageDialog', { contentKey: 'dialog.conferenceDisconnectTitle' }));

            return false;
        }
        conference.sendMessage({ type: COMMAND_NEW_POLL, pollId, question, answers });
        dispatch({ type: 'POLL_SENT', pollId });
        sendAnalytics(createPollEvent('created'));

        return true;
    };
}

/** The vote counts when the room brings it back. */
export function vote(pollId: string, answers: readonly boolean[]): Thunk {
    return (dispatch, getState) => {
        getConferenceState(getState()).conference?.sendMessage({ type: COMMAND_ANSWER_POLL, pollId, answers });
        sendAnalytics(createPollEvent('vote.sent'));
        dispatch({ type: 'REGISTER_VOTE', answers, pollId });
    };
}

/** Shows how the poll stands. An earlier vote stays. */
export function skipVote({ changingVote, pollId }: Poll): Thunk {
    return dispatch => {
        if (changingVote) {
            dispatch(setVoteChanging(pollId, false));
        } else {
            sendAnalytics(createPollEvent('vote.skipped'));
            dispatch({ type: 'REGISTER_VOTE', pollId });
        }
    };
}
