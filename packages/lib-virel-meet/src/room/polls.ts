import type { Occupant } from './room';

export interface Poll {
    id: string;
    senderId: string;
    question: string;
    answers: { name: string; voters: Record<string, string> }[];
}

/** Remembers the polls that pass by, for those who come later. */
export class Polls {
    private readonly polls = new Map<string, Poll>();

    watch(from: Occupant, data: any): void {
        if (data?.type === 'new-poll' && Array.isArray(data.answers)) {
            const answers = data.answers.map((name: unknown) => ({ name: String(name), voters: {} }));
            const { pollId, question } = data;
            // A poll is asked anew by whoever asked it first, as the clients see it.
            if ((this.polls.get(pollId)?.senderId ?? from.id) !== from.id) {
                return;
            }
            this.polls.set(pollId, { id: pollId, senderId: from.id, question, answers });
        }
        const poll = data?.type === 'answer-poll' && this.polls.get(data.pollId);
        if (poll && Array.isArray(data.answers)) {
            for (const [at, answer] of poll.answers.entries()) {
                delete answer.voters[from.id];
                if (data.answers[at]) {
                    answer.voters[from.id] = from.name ?? '';
                }
            }
        }
    }

    list(): Poll[] {
        return [...this.polls.values()];
    }
}
