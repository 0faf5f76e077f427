import { randomInt } from '../base/util/helpers';

/** After so many, the path of the first comes again. */
const ROUND = 21;

/** Where a flying reaction rests, and where it goes out, in points from the middle of the bottom edge. */
export interface Path {
    topX: number;
    topY: number;
    bottomX: number;
    bottomY: number;
}

/** Every path is another one, except for the first, which everybody knows. Heights go by the screen's. */
export function drawPath(index: number, screenHeight: number): Path {
    const percent = screenHeight / 100;
    const [topX, topY, bottomX, bottomY] =
        index % ROUND === 0
            ? [40, -70, 140, -50]
            : [randomInt(-100, 100), randomInt(-74, -66), randomInt(150, 200), randomInt(-49, -41)];

    return {
        topX,
        topY: topY * percent,
        bottomX: topX < 0 ? -bottomX : bottomX,
        bottomY: bottomY * percent
    };
}
