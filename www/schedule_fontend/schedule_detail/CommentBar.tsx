import { useEffect, useRef, useState } from 'preact/hooks';

import { useLayer } from '../../foundation/nav';
import { Button, GrowingText } from '../../foundation/ui';
import { Icon } from '../parts/Icon';

/** What was typed and not sent, by what it answers. */
const drafts = new Map<string, string>();

export const keepDraft = (subject: string, text: string) => drafts.set(subject, text);

interface CommentBarProps {
    /** The schedule or the comment that the text belongs to; a bar with another one is a new bar. */
    subject: string;
    /** Whose comment is answered. */
    to?: string;
    /** Tells whether the text was taken; else it stays, or is back when the bar opens again. */
    onSend(text: string): Promise<boolean>;
    onClose(): void;
}

export function CommentBar({ subject, to, onSend, onClose }: CommentBarProps) {
    const [text, setText] = useState(() => drafts.get(subject) ?? '');
    const field = useRef<HTMLTextAreaElement>(null);

    async function send() {
        // A bar that is opened anew meanwhile must not offer it a second time.
        drafts.delete(subject);
        if (!(await onSend(text)) && !drafts.get(subject)) {
            keepDraft(subject, text);
        }
    }

    useLayer(onClose);
    useEffect(() => field.current?.focus(), []);

    return (
        <>
            <button type='button' class='shade' aria-label='关闭评论' onClick={onClose} />
            <div class='comment-bar'>
                <button type='button' class='comment-close' aria-label='取消评论' onClick={onClose}>
                    <Icon name='close' />
                </button>
                <GrowingText
                    field={field}
                    value={text}
                    onChange={typed => {
                        setText(typed);
                        drafts.set(subject, typed);
                    }}
                    placeholder={to === undefined ? '' : `回复${to}`}
                />
                <Button
                    class={text.trim() ? '' : 'pale'}
                    onClick={() => (text.trim() ? send() : field.current?.focus())}
                >
                    发送
                </Button>
            </div>
        </>
    );
}
