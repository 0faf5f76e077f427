/** Landscapes, towns and desks for posts: "1200x800-3" is as wide and high as it says, and looks as its last number. */

type Palette = [top: string, bottom: string, far: string, near: string, light: string];

/**
 * Chosen by the look modulo 6, while the kind of scene goes by modulo 5. As 5 and 6 share no
 * factor, 30 looks pass before a pair of palette and kind comes back.
 */
const PALETTES: Palette[] = [
    ['#8ec5fc', '#f7e9cf', '#7ba58d', '#37614f', '#fff6d8'],
    ['#37306b', '#f2a65a', '#6b4470', '#2c2143', '#ffe8b0'],
    ['#bfe3ec', '#eef7f2', '#5e9bb0', '#1f5a73', '#ffffff'],
    ['#fbd786', '#f7797d', '#c96f4a', '#7c3a2a', '#fff4d6'],
    ['#0f2027', '#3a6a80', '#1d3d4b', '#0b181f', '#e8eef2'],
    ['#d7e8c8', '#f8f5e6', '#8fb16a', '#47702f', '#fffbe0']
];

/**
 * Returns only the shapes; scene() puts the svg element and the sky around them, and what is drawn
 * covers that sky.
 */
type Draw = (width: number, height: number, palette: Palette) => string;

/** Numbers that look random, and are the same each time. */
function dice(seed: number) {
    // The 17 keeps a seed of 0 from starting at state 0, where each further product would be 0
    // too.
    let state = seed * 7919 + 17;

    return () => {
        // The state stays below 2147483647 after a step, so the product is at most about 1.04e14
        // and is exact in a double. Each call moves the state on, so adding or reordering calls
        // changes everything drawn after them.
        state = (state * 48271) % 2147483647;

        return state / 2147483647;
    };
}

/**
 * `base` and `swing` are shares of the height, measured from the top. The path starts at the lower
 * left corner, follows 25 points across the width and closes along the bottom, so that it can be
 * filled.
 */
function ridge(width: number, height: number, base: number, swing: number, phase: number) {
    const points = Array.from({ length: 25 }, (_, step) => {
        const x = step / 24;
        // Two waves of different length keep the line from looking regular. Together they move it
        // by at most 1.3 times the swing: base 0.56 with swing 0.06 stays between 0.482 and 0.638.
        const y = base - Math.sin(x * 7 + phase) * swing - Math.sin(x * 17 + phase * 2) * swing * 0.3;

        return `${Math.round(x * width)} ${Math.round(y * height)}`;
    });

    return `M0 ${height}L${points.join('L')}L${width} ${height}z`;
}

/**
 * Drawn from back to front: each ridge lies lower than the last and covers its foot, and the sun
 * comes first so that hills can hide it.
 */
const hills: Draw = (width, height, [, , far, near, light]) => `
<circle cx="${width * 0.7}" cy="${height * 0.3}" r="${Math.min(width, height) * 0.09}" fill="${light}"/>
<path d="${ridge(width, height, 0.56, 0.06, 1)}" fill="${far}" opacity=".55"/>
<path d="${ridge(width, height, 0.68, 0.05, 3)}" fill="${far}"/>
<path d="${ridge(width, height, 0.83, 0.06, 5)}" fill="${near}"/>`;

const sea: Draw = (width, height, [top, , far, near, light]) => {
    // The horizon. The sun is centred on it and drawn before the water, which then covers its
    // lower half.
    const middle = height * 0.55;
    const mast = Math.min(width, height) * 0.2;

    return `
<circle cx="${width * 0.4}" cy="${middle}" r="${Math.min(width, height) * 0.14}" fill="${light}"/>
<rect y="${middle}" width="${width}" height="${height - middle}" fill="${far}"/>
${[0.62, 0.72, 0.84].map((y, row) => `<rect x="${width * (0.3 - row * 0.06)}" y="${height * y}" width="${width * (0.2 + row * 0.12)}" height="${height * 0.008}" fill="${light}" opacity=".5"/>`).join('')}
<path d="M${width * 0.7} ${middle + mast * 0.2}v${-mast}l${mast * 0.6} ${mast * 0.8}z" fill="${light}"/>
<path d="M${width * 0.7 - mast * 0.4} ${middle + mast * 0.25}h${mast * 1.1}l${-mast * 0.2} ${mast * 0.25}h${-mast * 0.7}z" fill="${near}"/>
<rect width="${width}" height="${height * 0.04}" fill="${top}"/>`;
};

const town: Draw = (width, height, [, , far, near, light]) => {
    // The seed is the size alone, so two towns of the same size have the same houses and differ
    // only in colour.
    const roll = dice(width + height);
    // A ninth of the shorter side. At 1200x800 it is about 88.9, which makes 14 houses, the last
    // one cut off by the right edge.
    const unit = Math.min(width, height) / 9;
    const houses = Array.from({ length: Math.ceil(width / unit) }, (_, index) => {
        // Between 0.25 and 0.65 of the height. As the height is at least nine units, a house is at
        // least 2.25 units tall, which keeps the number of window rows below above zero.
        const tall = height * (0.25 + roll() * 0.4);
        const x = index * unit;
        const windows = Array.from({ length: Math.floor(tall / unit / 0.45) - 1 }, (_, row) =>
            [0.22, 0.58]
                .filter(() => roll() > 0.35)
                .map(
                    place =>
                        `<rect x="${x + unit * place}" y="${height - tall + unit * (0.25 + row * 0.45)}" width="${unit * 0.18}" height="${unit * 0.22}" fill="${light}" opacity=".75"/>`
                )
                .join('')
        );

        return `<rect x="${x}" y="${height - tall}" width="${unit * 0.96}" height="${tall}" fill="${index % 2 ? near : far}"/>${windows.join('')}`;
    });

    return houses.join('');
};

const table: Draw = (width, height, [top, bottom, far, near, light]) => {
    const size = Math.min(width, height);
    const cup = (x: number, y: number, r: number, drink: string) =>
        `<circle cx="${x + r * 0.1}" cy="${y + r * 0.14}" r="${r * 1.35}" fill="#000" opacity=".12"/><circle cx="${x}" cy="${y}" r="${r * 1.35}" fill="${light}"/><circle cx="${x}" cy="${y}" r="${r}" fill="#fff" stroke="${bottom}" stroke-width="${r * 0.08}"/><circle cx="${x}" cy="${y}" r="${r * 0.8}" fill="${drink}"/>`;

    return `
<rect width="${width}" height="${height}" fill="${near}" opacity=".35"/>
${cup(width * 0.34, height * 0.38, size * 0.14, '#7a4a2b')}
${cup(width * 0.68, height * 0.66, size * 0.18, far)}
<rect x="${width * 0.6}" y="${height * 0.14}" width="${size * 0.26}" height="${size * 0.18}" rx="${size * 0.02}" fill="${top}" transform="rotate(14 ${width * 0.7} ${height * 0.2})"/>`;
};

const notes: Draw = (width, height, [, , far, near]) => {
    const roll = dice(width);
    const lines = Array.from(
        { length: 13 },
        (_, line) =>
            `<rect x="${width * 0.2}" y="${height * (0.17 + line * 0.055)}" width="${width * (line % 5 === 4 ? 0.25 : 0.42 + roll() * 0.18)}" height="${height * 0.014}" rx="${height * 0.007}" fill="${line ? '#a9b3bf' : near}"/>`
    );

    return `
<rect x="${width * 0.12}" y="${height * 0.08}" width="${width * 0.76}" height="${height * 0.84}" fill="#fff"/>${lines.join('')}
<circle cx="${width * 0.78}" cy="${height * 0.84}" r="${Math.min(width, height) * 0.05}" fill="${far}"/>`;
};

/**
 * The order is part of what an id means: moving an entry changes the picture behind existing ids.
 */
const KINDS = [hills, sea, town, table, notes];

export function scene(name: string) {
    // "1200x800-3" splits into 1200, 800 and 3, which gives the fourth palette and the table. All
    // three numbers are needed, as a look that is not a number finds no palette and throws; the
    // pattern in MediaStore.find asks for this form.
    const [width, height, look] = name.split(/[x-]/).map(Number);
    const palette = PALETTES[look % PALETTES.length];

    return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${palette[0]}"/><stop offset="1" stop-color="${palette[1]}"/></linearGradient>
<rect width="${width}" height="${height}" fill="url(#sky)"/>${KINDS[look % KINDS.length](width, height, palette)}
</svg>`;
}
