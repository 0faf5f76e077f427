/*
 * Turns the height of a finger on a column of letters into a letter and hands it to the parent.
 * Presses and moves share one calculation, and a letter is reported only when it differs from the
 * last. Lifting the finger clears it, so pressing the same letter again jumps again.
 */
import { useRef, useState } from 'preact/hooks';

import { lineIcons } from '../../foundation/ui';

const Icon = lineIcons({ search: 'M11 4a7 7 0 1 0 0 14 7 7 0 0 0 0-14zM16 16l5 5' });

export const LETTERS = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'];

/** The letters at the side of a list; a finger on them, or sliding over them, jumps there. */
export function LetterIndex({ onLetter }: { onLetter(letter: string): void }) {
    const [letter, setLetter] = useState('');
    const list = useRef<HTMLDivElement>(null);

    function point(event: PointerEvent) {
        const { top, height } = list.current!.getBoundingClientRect();
        // On a column 270 px high, a finger 25 px below its top gives floor(2.5) = 2, so C. Above
        // or below the column there is no such index, and the last letter stays.
        const pointed = LETTERS[Math.floor(((event.clientY - top) / height) * LETTERS.length)];

        if (pointed && pointed !== letter) {
            setLetter(pointed);
            onLetter(pointed);
        }
    }

    return (
        <>
            <div class='letter-index' aria-hidden='true'>
                <Icon name='search' size={12} />
                <div
                    ref={list}
                    onPointerDown={event => {
                        // Keeps moves and the release coming here when the pointer slides off the
                        // column; a lost release would leave the letter set.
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
            </div>
            {letter && <div class='letter-popup'>{letter}</div>}
        </>
    );
}
