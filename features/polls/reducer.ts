import type { Reducer } from '../base/redux/types';
import type { Poll, PollsState } from './types';

const INITIAL_STATE: PollsState = { isOpen: false, nbUnreadPolls: 0, polls: [] };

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
        case 'CLEAR_POLLS':
            return { ...INITIAL_STATE, isOpen: state.isOpen };
        case 'RECEIVE_ANSWER':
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

            // One that is asked anew starts over in its old place.
            return state.polls.some(({ pollId }) => pollId === poll.pollId)
                ? {
                      ...change(poll.pollId, () => ({ ...poll, isVoteFinal: undefined, lastVote: undefined })),
                      nbUnreadPolls
                  }
                : { ...state, nbUnreadPolls, polls: [...state.polls, poll] };
        }
        case 'REGISTER_VOTE':
            return change(action.pollId, () => ({
                changingVote: false,
                lastVote: action.answers,
                showResults: true
            }));
        case 'SET_POLLS_OPEN':
            return { ...state, isOpen: action.isOpen, nbUnreadPolls: 0 };
        default:
            return state;
    }
};
