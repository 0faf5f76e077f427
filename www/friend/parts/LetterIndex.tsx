import { useRef, useState } from 'preact/hooks';

export const LETTERS = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'];

/** The letters at the side of a list; a finger on them, or sliding over them, jumps there. */
export function LetterIndex({ onLetter }: { onLetter(letter: string): void }) {
    const [letter, setLetter] = useState('');
    const list = useRef<HTMLDivElement>(null);

    function point(event: PointerEvent) {
        const { top, height } = list.current!.getBoundingClientRect();
        const pointed = LETTERS[Math.floor(((event.clientY - top) / height) * LETTERS.length)];

        if (pointed && pointed !== letter) {
            setLetter(pointed);
            onLetter(pointed);
        }
    }

    return (
        <>
            <div
                ref={list}
                class='letter-index'
                aria-hidden='true'
                onPointerDown={event => {
                    event.currentTarget.setPointerCapture(event.pointerId);
                    point(event);
                }}
                onPointerMove={event => letter && point(event)}
                onPointerUp={() => setLetter('')}
                onPointerCancel={() => setLetter('')}
            >
                {LETTERS.map(each => (
                    <span key={each}>{each}</span>
                ))}
            </div>
            {letter && <div class='letter-popup'>{letter}</div>}
        </>
    );
}
