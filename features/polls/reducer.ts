/*
 * Holds the polls of a meeting together with what the user has begun: the draft, the poll just
 * sent, and votes on their way. A draft moves to pollUnderway when it is sent; the poll's return
 * drops it, and a failed conference puts it back into the form. A vote stays in votesUnderway
 * until it arrives, which lets it outlive the clearing of the polls. State is replaced, not
 * changed in place.
 */
import omit from 'lodash-es/omit';
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { Poll, PollsState } from './types';

const INITIAL_STATE: PollsState = { isOpen: false, nbUnreadPolls: 0, polls: [], votesUnderway: {} };

export const reducer: Reducer<PollsState> = (state = INITIAL_STATE, action) => {
    /** Does nothing for a poll that went with its meeting. */
    const change = (pollId: string, changes: (poll: Poll) => Partial<Poll>) =>
        state.polls.some(poll => poll.pollId === pollId)
            ? {
                  ...state,
                  polls: state.polls.map(poll => (poll.pollId === pollId ? { ...poll, ...changes(poll) } : poll))
              }
            : state;

    switch (action.type) {
        case 'CHANGE_VOTE':
            return change(action.pollId, () => ({ changingVote: action.value, showResults: !action.value }));
        case 'CLEAR_CHAT_DRAFTS':
            return { ...state, draft: undefined, pollUnderway: undefined, votesUnderway: INITIAL_STATE.votesUnderway };
        case 'CLEAR_POLLS':
            // Pending votes and the draft must outlast this, as the polls are also cleared when
            // the line is lost. A draft still in pollUnderway goes, unless CONFERENCE_FAILED has
            // moved it back before.
            return {
                ...INITIAL_STATE,
                draft: state.draft,
                isOpen: state.isOpen,
                votesUnderway: state.votesUnderway
            };
        // A draft written since the sending wins over the one that was sent.
        case 'CONFERENCE_FAILED':
            // What went down with the line stands in the form again.
            return { ...state, draft: state.draft ?? state.pollUnderway?.draft, pollUnderway: undefined };
        case 'POLL_SENT':
            return { ...state, draft: undefined, pollUnderway: { draft: state.draft, pollId: action.pollId } };
        case 'RECEIVE_ANSWER':
            // Takes the vote as a whole, in place of the voter's former one. If Ben stands at both
            // answers and sends [true, false], the Set keeps him once at the first and the filter
            // removes him from the second.
            return change(action.pollId, ({ answers }) => ({
                answers: answers.map(({ name, voters }, index) => ({
                    name,
                    voters: action.answers[index]
                        ? [...new Set([...voters, action.voterId])]
                        : voters.filter(id => id !== action.voterId)
                }))
            }));
        case 'RECEIVE_POLL': {
            const { poll } = action;
            const nbUnreadPolls = state.isOpen ? 0 : state.nbUnreadPolls + 1;
            // Other people's polls may arrive first; only the return of the same id shows that the
            // user's own got through.
            const pollUnderway = state.pollUnderway?.pollId === poll.pollId ? undefined : state.pollUnderway;

            // One that is asked anew starts over in its old place.
            return state.polls.some(({ pollId }) => pollId === poll.pollId)
                ? {
                      ...change(poll.pollId, () => ({ ...poll, isVoteFinal: undefined, lastVote: undefined })),
                      nbUnreadPolls,
                      pollUnderway
                  }
                : { ...state, nbUnreadPolls, pollUnderway, polls: [...state.polls, poll] };
        }
        case 'REGISTER_VOTE':
            // The vote is noted as underway even if its poll is gone from the list. Without
            // answers, an earlier vote underway is left as it is.
            return {
                ...change(action.pollId, () => ({
                    changingVote: false,
                    lastVote: action.answers,
                    showResults: true
                })),
                votesUnderway: action.answers
                    ? { ...state.votesUnderway, [action.pollId]: action.answers }
                    : state.votesUnderway
            };
        case 'SET_POLL_DRAFT':
            return set(state, 'draft', action.draft);
        case 'SET_POLLS_OPEN':
            // The count starts over on closing as well as on opening.
            return { ...state, isOpen: action.isOpen, nbUnreadPolls: 0 };
        case 'VOTE_ARRIVED':
            return set(state, 'votesUnderway', omit(state.votesUnderway, action.pollId));
        default:
            return state;
    }
};
