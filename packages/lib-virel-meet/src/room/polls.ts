import type { Occupant } from './room';

/** As much as the clients' forms take, in characters. */
const MAX_TEXT = 500;
const MAX_ANSWERS = 255;
/** In characters, of all polls together. */
const MAX_LENGTH = 2_000_000;
/** What an id takes in the list of voters. */
const VOTE_LENGTH = 11;

interface Poll {
    id: string;
    senderId: string;
    question: string;
    answers: { name: string; voters: string[] }[];
}

const isText = (value: unknown): value is string => typeof value === 'string';

/** Remembers the polls that pass by, for those who come later. */
export class Polls {
    private readonly polls = new Map<string, Poll & { length: number }>();
    /** A running total: reckoning all polls anew with each message would hold up every meeting. */
    private length = 0;

    watch({ id: from }: Occupant, data: any): void {
        const { type, pollId, question, answers } = data ?? {};
        if (!isText(pollId) || !Array.isArray(answers)) {
            return;
        }
        const known = this.polls.get(pollId);
        if (type === 'answer-poll' && known) {
            for (const [at, answer] of known.answers.entries()) {
                const others = answer.voters.filter(id => id !== from);
                const voters = answers[at] ? [...others, from] : others;
                const added = (voters.length - answer.voters.length) * VOTE_LENGTH;
                answer.voters = voters;
                known.length += added;
                this.length += added;
            }
        }
        // A poll is asked anew by whoever asked it first, as the clients see it.
        if (type === 'new-poll' && isText(question) && answers.every(isText) && (known?.senderId ?? from) === from) {
            const poll: Poll = {
                id: pollId,
                senderId: from,
                question: question.slice(0, MAX_TEXT),
                answers: answers.slice(0, MAX_ANSWERS).map(name => ({ name: name.slice(0, MAX_TEXT), voters: [] }))
            };
            const { length } = JSON.stringify(poll);
            this.length += length - (known?.length ?? 0);
            this.polls.set(pollId, { ...poll, length });
        }
        this.forgetOldest();
    }

    /** Whoever comes gets all polls, and with too many nobody could come any more. */
    private forgetOldest(): void {
        for (const { id, length } of this.polls.values()) {
            if (this.length <= MAX_LENGTH) {
                return;
            }
            this.polls.delete(id);
            this.length -= length;
        }
    }

    list(): Poll[] {
        return [...this.polls.values()].map(({ length: _, ...poll }) => poll);
    }
}
