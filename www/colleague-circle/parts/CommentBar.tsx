import { useEffect, useRef, useState } from 'preact/hooks';

import { Button, GrowingText } from '../../foundation/ui';
import { FacePanel } from '../faces/FacePanel';
import { t } from '../phrases';
import { Closing } from './Closing';
import { Icon } from './Icon';

/** What was typed and not sent, by what it answers. */
export const drafts = new Map<string, string>();

interface CommentBarProps {
    /** Names what the text belongs to; a bar with another one is a new bar. */
    subject: string;
    placeholder: string;
    autofocus?: boolean;
    /** Tells whether the text was taken; else it stays, or is back when the bar opens again. */
    onSend(text: string): Promise<boolean>;
    /** A bar that always stands has nothing to close but its faces. */
    onClose?(): void;
    /** What the back key does, if it doesn't close the bar. */
    onBack?(): void;
}

export function CommentBar({ subject, placeholder, autofocus, onSend, onClose, onBack }: CommentBarProps) {
    const [text, setText] = useState(() => drafts.get(subject) ?? '');
    const [faces, showFaces] = useState(false);
    const bar = useRef<HTMLDivElement>(null);
    const field = useRef<HTMLTextAreaElement>(null);

    function change(typed: string) {
        setText(typed);
        drafts.set(subject, typed);
    }

    async function send() {
        // A bar that is opened anew meanwhile must not offer it a second time.
        drafts.delete(subject);
        if (await onSend(text)) {
            setText(now => (now === text ? '' : now));
            showFaces(false);
        } else if (!drafts.get(subject)) {
            drafts.set(subject, text);
        }
    }

    function toggleFaces() {
        showFaces(!faces);
        faces ? field.current?.focus() : field.current?.blur();
    }

    useEffect(() => {
        if (autofocus) {
            field.current?.focus();
        }
    }, [autofocus]);

    return (
        <div ref={bar} class='comment-bar'>
            {onClose && <Closing bar={bar} onClose={onClose} onBack={onBack} />}
            {faces && <Closing bar={bar} onClose={() => showFaces(false)} />}
            <div class='comment-row'>
                <button type='button' class='round' aria-label='☺' aria-expanded={faces} onClick={toggleFaces}>
                    <Icon name={faces ? 'keyboard' : 'face'} size={26} />
                </button>
                <GrowingText
                    field={field}
                    value={text}
                    onChange={change}
                    placeholder={placeholder}
                    onFocus={() => showFaces(false)}
                />
                <Button disabled={!text} onClick={send}>
                    {t('component.comment.send')}
                </Button>
            </div>
            {faces && <FacePanel text={text} onChange={change} />}
        </div>
    );
}
