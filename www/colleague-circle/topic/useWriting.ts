import { useLayoutEffect, useState } from 'preact/hooks';

import { choose } from '../../foundation/ui';
import { me } from '../accounts';
import type { TopicReply } from '../api/records';
import { drafts } from '../parts/CommentBar';
import { t } from '../phrases';
import { removeReply, sendComment } from './changes';
import { topicOf, useListChanges } from './store';

/** What a comment is written for. */
export interface Subject {
    topicId: string;
    /** The comment that it answers. */
    answered?: TopicReply;
    /** Stays in sight meanwhile. */
    element?: Element;
}

export type Write = (to: Subject) => void;

/** One's own comment can be deleted, all others can be answered. */
export async function tapReply(topicId: string, reply: TopicReply, element: Element, write: Write) {
    if (reply.replier._id !== me()._id) {
        write({ topicId, answered: reply, element });
    } else if (await choose([{ text: t('home.actionSheet.deleteComment'), value: true, danger: true }])) {
        await removeReply(topicId, reply._id);
    }
}

/** Between what is written about and the field in which the user writes. */
const GAP = 12;

/** Keeps an element just above what takes room from its scroller: the comment bar, and then the keyboard. */
function useInSight(element?: Element) {
    useLayoutEffect(() => {
        const scroller = element?.closest('.scroller');

        if (!element || !scroller) {
            return;
        }
        const watcher = new ResizeObserver(() => {
            const hidden = element.getBoundingClientRect().bottom - scroller.getBoundingClientRect().bottom + GAP;

            if (hidden > 0) {
                scroller.scrollBy({ top: hidden, behavior: 'smooth' });
            }
        });

        watcher.observe(scroller);

        return () => watcher.disconnect();
    }, [element]);
}

const draftOf = (topicId: string, answered?: TopicReply) => `${topicId} ${answered?._id ?? ''}`;

/** What the user writes a comment for, and a comment bar's part in it. */
export function useWriting() {
    const [subject, setSubject] = useState<Subject>();

    useInSight(subject?.element);
    useListChanges(news => {
        if ('removed' in news && news.removed === subject?.topicId) {
            setSubject(undefined);
        }
    });

    return {
        subject,
        /** A comment that is tapped while the user writes only ends that. */
        write: (to: Subject) => setSubject(now => (now && to.answered ? undefined : to)),
        bar: (topicId: string) => {
            const answered = subject?.answered;

            return {
                subject: draftOf(topicId, answered),
                placeholder: answered
                    ? `${t('home.placeholder.reply')} ${answered.replier.nickname}: `
                    : t('home.placeholder.comment'),
                autofocus: Boolean(subject),
                onClose: subject && (() => setSubject(undefined)),
                async onSend(text: string) {
                    const sent = await sendComment(topicId, text, answered);

                    if (sent) {
                        // By now the user may write something else.
                        setSubject(now => (now === subject ? undefined : now));
                    } else if (answered && !topicOf(topicId)?.replies.some(({ _id }) => _id === answered._id)) {
                        // It was deleted. What was typed stays, as a comment of its own.
                        const own = draftOf(topicId);

                        drafts.set(own, [drafts.get(own), text].filter(Boolean).join('\n'));
                        setSubject(now => (now === subject ? { topicId } : now));
                    }

                    return sent;
                }
            };
        }
    };
}
