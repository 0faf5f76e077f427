import type { ComponentChildren } from 'preact';
import { useRef } from 'preact/hooks';

interface SwipeRowProps {
    /** The button at the right end is out. */
    open: boolean;
    leaving: boolean;
    button: string;
    onOpen(open: boolean): void;
    onButton(): void;
    children: ComponentChildren;
}

/** So far a finger goes to the left before the button comes out. */
const FAR = 40;

/** A row that a swipe to the left moves aside, so that a button shows behind it. */
export function SwipeRow({ open, leaving, button, onOpen, onButton, children }: SwipeRowProps) {
    const start = useRef<number>(undefined);
    /** The touch moved the row, so it is no tap on what the row holds. */
    const moved = useRef(false);

    return (
        <li class={`swipe ${open ? 'open' : ''} ${leaving ? 'leaving' : ''}`}>
            <div
                class='swipe-row'
                onPointerDown={event => {
                    moved.current = open;
                    start.current = open ? undefined : event.clientX;
                    if (open) {
                        onOpen(false);
                    }
                }}
                onPointerMove={event => {
                    if (start.current !== undefined && start.current - event.clientX > FAR) {
                        start.current = undefined;
                        moved.current = true;
                        onOpen(true);
                    }
                }}
                onPointerUp={() => (start.current = undefined)}
                onPointerCancel={() => (start.current = undefined)}
                onClickCapture={event => {
                    if (moved.current) {
                        moved.current = false;
                        event.stopPropagation();
                    }
                }}
            >
                {children}
            </div>
            <button type='button' class='swipe-button' tabIndex={open ? 0 : -1} aria-hidden={!open} onClick={onButton}>
                {button}
            </button>
        </li>
    );
}
