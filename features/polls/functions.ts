import type { Payload } from '../base/conference/messages';
import type { RootState } from '../base/redux/types';
import { ANSWERS_LIMIT, CHAR_LIMIT } from './constants';
import type { Poll, PollAnswer } from './types';

export const getPolls = (state: RootState) => state['features/polls'];

export const getUnreadPollCount = (state: RootState): number => getPolls(state).nbUnreadPolls;

/** Votes and percent for each answer. Who chose several counts once among all, so there may be more than 100 of them. */
export function countVotes(answers: readonly PollAnswer[]): { count: number; percent: number }[] {
    const voters = new Set(answers.flatMap(answer => answer.voters)).size;

    return answers.map(answer => {
        const count = answer.voters.length;

        return { count, percent: voters > 0 ? Math.round((100 * count) / voters) : 0 };
    });
}

const isText = (value: unknown): value is string => typeof value === 'string';

/** A poll that somebody asks now. */
export function readPoll({ answers, pollId, question }: Payload): Omit<Poll, 'senderId'> | undefined {
    if (!isText(pollId) || !isText(question) || !Array.isArray(answers) || !answers.every(isText)) {
        return undefined;
    }

    return {
        answers: answers.slice(0, ANSWERS_LIMIT).map(name => ({ name: name.slice(0, CHAR_LIMIT), voters: [] })),
        changingVote: false,
        pollId,
        question: question.slice(0, CHAR_LIMIT),
        showResults: false
    };
}

/** One from before the user came, with its votes: voters come as a list, or as the keys of a record. */
export function readOldPoll(value: unknown): Poll | undefined {
    const { answers, id, question, senderId } = (value ?? {}) as Payload;
    const options = Array.isArray(answers) ? answers : undefined;
    const poll = readPoll({ answers: options?.map(option => option?.name), pollId: id, question });

    if (!poll || !options || !isText(senderId)) {
        return undefined;
    }

    return {
        ...poll,
        answers: poll.answers.map(({ name }, index) => {
            const voters = options[index].voters ?? [];
            const ids = (Array.isArray(voters) ? voters : Object.keys(voters)).filter(isText);

            return { name, voters: [...new Set(ids)] };
        }),
        senderId,
        showResults: true
    };
}

/** Finds the user's vote in a poll from before: after a lost line, or a while in another room, it still counts. */
export function recallVote(poll: Poll, ownIds: readonly string[]): Poll {
    const isChosenBy = (ids: readonly string[]) =>
        poll.answers.map(({ voters }) => voters.some(id => ids.includes(id)));
    const lastVote = isChosenBy(ownIds);

    return lastVote.includes(true)
        ? { ...poll, isVoteFinal: isChosenBy(ownIds.slice(0, -1)).includes(true), lastVote }
        : poll;
}
