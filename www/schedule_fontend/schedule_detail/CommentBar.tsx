import { useEffect, useRef } from 'preact/hooks';

import { useLayer } from '../../foundation/nav';
import { Button, GrowingText } from '../../foundation/ui';
import { Icon } from '../parts/Icon';

interface CommentBarProps {
    text: string;
    onChange(text: string): void;
    /** Whose comment is answered. */
    to?: string;
    onSend(): Promise<unknown>;
    onClose(): void;
}

export function CommentBar({ text, onChange, to, onSend, onClose }: CommentBarProps) {
    const field = useRef<HTMLTextAreaElement>(null);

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
                    onChange={onChange}
                    placeholder={to === undefined ? '' : `回复${to}`}
                />
                <Button
                    class={text.trim() ? '' : 'pale'}
                    onClick={() => (text.trim() ? onSend() : field.current?.focus())}
                >
                    发送
                </Button>
            </div>
        </>
    );
}
