export interface PollAnswer {
    name: string;
    /** Ids of those who chose it. */
    voters: readonly string[];
}

export interface Poll {
    pollId: string;
    /** Whoever asked. */
    senderId: string;
    question: string;
    /** An answer's position is its identity in every vote. */
    answers: readonly PollAnswer[];
    /** The user sees how it stands, in place of the form for a vote. */
    showResults: boolean;
    /** The form is there for another vote. */
    changingVote: boolean;
    /** What the user chose last, for each answer. */
    lastVote?: readonly boolean[];
    /** It was cast under an id that the user has lost with the line: another one would count beside it. */
    isVoteFinal?: boolean;
}

export interface PollsState {
    /** The user sees the polls now. */
    isOpen: boolean;
    nbUnreadPolls: number;
    /** Oldest first. */
    polls: readonly Poll[];
}

declare module '../base/redux/types' {
    interface RootState {
        'features/polls': PollsState;
    }
    interface Actions {
        /** Back to the form, or away from it with the old vote. */
        CHANGE_VOTE: { pollId: string; value: boolean };
        CLEAR_POLLS: {};
        RECEIVE_ANSWER: { answers: readonly boolean[]; pollId: string; voterId: string };
        RECEIVE_POLL: { poll: Poll };
        /** Without answers the user doesn't vote. */
        REGISTER_VOTE: { answers?: readonly boolean[]; pollId: string };
        SET_POLLS_OPEN: { isOpen: boolean };
    }
}
