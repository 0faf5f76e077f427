import type { ComponentChildren } from 'preact';
import { useRef } from 'preact/hooks';

interface SliderProps {
    /** The number of the panel in view; panels exist without end in both directions. */
    at: number;
    onSlide(to: number): void;
    children(at: number): ComponentChildren;
}

/** So far a finger moves before it is clear that it slides the panels. */
const SLACK = 8;
/** A panel gives way after this part of its width, or to a quick flick (pixels per millisecond). */
const FAR = 0.25;
const QUICK = 0.4;

/**
 * Panels side by side, of which only the one in view and its neighbours are drawn. A moving finger changes one style
 * property and draws nothing anew, so however much a panel holds, it follows.
 */
export function Slider({ at, onSlide, children }: SliderProps) {
    const frame = useRef<HTMLDivElement>(null);
    /** Panels lie near the first one: at great distances browsers draw nothing while they move. */
    const first = useRef(at);
    const before = useRef(at);
    const touch = useRef<{ x: number; y: number; time: number; slides: boolean } | undefined>(undefined);
    const jumps = Math.abs(at - before.current) > 1;

    before.current = at;
    if (jumps) {
        first.current = at;
    }

    function move({ clientX, clientY, pointerId, buttons }: PointerEvent) {
        const begun = touch.current;

        if (!begun || !buttons) {
            return;
        }
        const x = clientX - begun.x;

        if (!begun.slides && Math.abs(x) > SLACK && Math.abs(x) > Math.abs(clientY - begun.y)) {
            begun.slides = true;
            // From here on the panel below the finger gets no tap.
            frame.current!.setPointerCapture(pointerId);
            frame.current!.classList.add('held');
        }
        if (begun.slides) {
            frame.current!.style.setProperty('--moved', `${x}px`);
        }
    }

    function release({ clientX, type }: PointerEvent) {
        const begun = touch.current;

        touch.current = undefined;
        if (!begun?.slides) {
            return;
        }
        const x = clientX - begun.x;
        const isFar = Math.abs(x) > frame.current!.clientWidth * FAR;
        const isQuick = Math.abs(x) / (Date.now() - begun.time) > QUICK;

        frame.current!.classList.remove('held');
        frame.current!.style.setProperty('--moved', '0px');
        if (type === 'pointerup' && (isFar || isQuick)) {
            onSlide(at - Math.sign(x));
        }
    }

    return (
        <div
            ref={frame}
            class='slider'
            onPointerDown={({ clientX, clientY }) => {
                touch.current = { x: clientX, y: clientY, time: Date.now(), slides: false };
            }}
            onPointerMove={move}
            onPointerUp={release}
            onPointerCancel={release}
        >
            <div class={`panels ${jumps ? 'jumping' : ''}`} style={{ '--at': at - first.current }}>
                {[at - 1, at, at + 1].map(each => (
                    <div
                        class='panel'
                        key={each}
                        style={{ left: `${(each - first.current) * 100}%` }}
                        inert={each !== at}
                    >
                        {children(each)}
                    </div>
                ))}
            </div>
        </div>
    );
}
