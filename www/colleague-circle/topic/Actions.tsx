import type { ComponentChildren, RefObject } from 'preact';
import { useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';

import { useBackKey } from '../../foundation/nav';
import { shieldPage } from '../../foundation/page/taps';
import type { CircleTopic } from '../api/records';
import { Icon } from '../parts/Icon';
import { t } from '../phrases';
import { isLiked, setLike } from './changes';

/** The time that the heart needs, and a moment to see it. */
const LIKED_MS = 800;

interface GroupProps {
    /** Holds the group and its button. */
    box: RefObject<HTMLElement | null>;
    onClose(): void;
    children: ComponentChildren;
}

/** A tap elsewhere closes it, and so does the back key. */
function Group({ box, onClose, children }: GroupProps) {
    useBackKey(onClose);
    // Only as it comes. Once it closes by itself, the user is at something else.
    useLayoutEffect(shieldPage, []);
    useEffect(() => {
        const press = (event: Event) => !box.current?.contains(event.target as Node) && onClose();

        document.body.addEventListener('click', press, true);

        return () => document.body.removeEventListener('click', press, true);
    });

    return <div class='action-group'>{children}</div>;
}

interface ActionsProps {
    topic: CircleTopic;
    /** Gets the element that belongs in sight while the user writes. */
    onComment(element: Element): void;
}

/** The way to like and to comment, which slides out of its button. */
export function Actions({ topic, onComment }: ActionsProps) {
    const box = useRef<HTMLDivElement>(null);
    const [open, setOpen] = useState(false);
    const liked = isLiked(topic);

    const closing = useRef(0);

    function like() {
        setLike(topic._id);
        closing.current = window.setTimeout(() => setOpen(false), LIKED_MS);
    }

    function toggle() {
        clearTimeout(closing.current);
        setOpen(!open);
    }

    function comment() {
        setOpen(false);
        onComment(box.current!);
    }

    return (
        <div ref={box} class='actions'>
            {open && (
                <Group box={box} onClose={() => setOpen(false)}>
                    <button type='button' onClick={like}>
                        {/* Drawn anew, so that it beats at each change. */}
                        <span key={String(liked)} class={`heart ${liked ? 'liked' : ''}`}>
                            <Icon name='heart' size={18} />
                        </span>
                        {t(liked ? 'home.button.unLike' : 'home.button.like')}
                    </button>
                    <button type='button' onClick={comment}>
                        <Icon name='comment' size={18} />
                        {t('home.button.comment')}
                    </button>
                </Group>
            )}
            <button
                type='button'
                class='show-more'
                aria-label={`${t('home.button.like')}, ${t('home.button.comment')}`}
                aria-expanded={open}
                onClick={toggle}
            >
                <Icon name='more' size={20} />
            </button>
        </div>
    );
}
