import { useRef, useState } from 'preact/hooks';

/** So far a finger moves before it is no tap any more. */
const SLACK = 8;

const within = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most));

/** For something small over the screens, which must cover nothing for ever: a finger moves it over the whole screen. */
export function useMoving(onTap: () => void) {
    const [[x, y], place] = useState([0, 0]);
    const grip = useRef<{ move(event: PointerEvent): void; moves: boolean } | undefined>(undefined);

    function take({ clientX, clientY, currentTarget, pointerId }: PointerEvent) {
        const handle = currentTarget as HTMLElement;
        const box = handle.getBoundingClientRect();
        const screen = handle.closest('.screen')!.getBoundingClientRect();
        const taken = {
            moves: false,
            move(event: PointerEvent) {
                const right = event.clientX - clientX;
                const down = event.clientY - clientY;

                taken.moves ||= Math.hypot(right, down) > SLACK;
                if (taken.moves) {
                    place([
                        x + within(screen.left - box.left, right, screen.right - box.right),
                        y + within(screen.top - box.top, down, screen.bottom - box.bottom)
                    ]);
                }
            }
        };

        handle.setPointerCapture(pointerId);
        grip.current = taken;
    }

    return {
        style: { translate: `${x}px ${y}px` },
        handle: {
            onPointerDown: take,
            onPointerMove: (event: PointerEvent) => void (event.buttons && grip.current?.move(event)),
            onClick: () => void (grip.current?.moves || onTap())
        }
    };
}
