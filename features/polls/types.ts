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

/** A poll that the user writes. */
export interface PollDraft {
    question: string;
    options: readonly { key: number; text: string }[];
}

export interface PollsState {
    draft?: PollDraft;
    /** The user sees the polls now. */
    isOpen: boolean;
    nbUnreadPolls: number;
    /** Oldest first. */
    polls: readonly Poll[];
    /** What the user asked last, until the room brings it back. */
    pollUnderway?: { draft?: PollDraft; pollId: string };
    /** The user's votes that the room has not brought back yet, by poll. */
    votesUnderway: Readonly<Record<string, readonly boolean[]>>;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/polls': PollsState;
    }
    interface Actions {
        /** Back to the form, or away from it with the old vote. */
        CHANGE_VOTE: { pollId: string; value: boolean };
        CLEAR_POLLS: {};
        /** The user's draft is on its way. */
        POLL_SENT: { pollId: string };
        RECEIVE_ANSWER: { answers: readonly boolean[]; pollId: string; voterId: string };
        RECEIVE_POLL: { poll: Poll };
        /** Without answers the user doesn't vote. */
        REGISTER_VOTE: { answers?: readonly boolean[]; pollId: string };
        SET_POLL_DRAFT: { draft?: PollDraft };
        SET_POLLS_OPEN: { isOpen: boolean };
        /** The room brought back the user's own vote. */
        VOTE_ARRIVED: { pollId: string };
    }
}
