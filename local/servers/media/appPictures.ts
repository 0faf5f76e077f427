/** Icons and screenshots of the apps in the catalogue, drawn from the app's English name. */

import { numberOf } from './portrait';

/** Line drawings on a field of 24 by 24. */
const GLYPHS: Record<string, string> = {
    Calendar: 'M4 6h16v14H4zM4 10h16M8 3.5V7M16 3.5V7M8 14h2M14 14h2M8 17h2',
    Notices: 'M4 10v4h3l7 4V6l-7 4zM17.5 9a4 4 0 010 6M7 14l1.5 5',
    Meetingrooms: 'M3 20h18M6 20V4h9v16M15 8h4v12M12 12h.01',
    Drive: 'M7 18a4 4 0 01-.5-8 5.5 5.5 0 0110.6-1A4.5 4.5 0 0117 18z',
    Notes: 'M6 3h12v18H6zM9 8h6M9 12h6M9 16h3',
    Tasks: 'M4 6l1.5 1.5L8 5M4 12l1.5 1.5L8 11M4 18l1.5 1.5L8 17M11 6.5h9M11 12.5h9M11 18.5h9',
    Approvals: 'M9 11V8a3 3 0 116 0v3l3 3H6zM5 18h14M5 21h14',
    Surveys: 'M5 20V11M10 20V5M15 20v-7M20 20V8M3 20h19',
    Printing: 'M7 8V3h10v5M4 8h16v8h-3M7 16H4V8M7 13h10v8H7z',
    Attendance: 'M12 21a9 9 0 100-18 9 9 0 000 18zM12 7v5l3.5 2',
    Leave: 'M3 12a9 9 0 0118 0zM12 12v7a2 2 0 004 0M12 3V2',
    Recruiting: 'M10 12a4 4 0 100-8 4 4 0 000 8zM3 20a7 7 0 0112.5-4.3M18 14v6M15 17h6',
    Training: 'M2 9l10-5 10 5-10 5zM6 11.5V17c3 2.5 9 2.5 12 0v-5.5M22 9v6',
    Directory: 'M5 3h14v18H5zM3 8h3M3 16h3M12 11a2 2 0 100-4 2 2 0 000 4zM8.5 16a3.6 3.6 0 017 0',
    Reviews: 'M12 3.5l2.6 5.4 5.9.8-4.3 4.1 1 5.9-5.2-2.8-5.2 2.8 1-5.9L3.5 9.7l5.9-.8z',
    Shifts: 'M7 8h13l-3.5-3.5M17 16H4l3.5 3.5',
    Onboarding: 'M14 4h5v16h-5M4 12h11M11 8l4 4-4 4',
    Birthdays: 'M4 20h16v-8H4zM4 15c2.5 2 3.5 0 5.3 0s3 2 5.4 0S18 16.5 20 15M12 12V8M12 5.500V5',
    Expenses: 'M6 3h12v18l-3-2-3 2-3-2-3 2zM9 8h6M9 12h6',
    Payslips: 'M3 6h18v12H3zM12 15a3 3 0 100-6 3 3 0 000 6zM6 12h.01M18 12h.01',
    Invoices: 'M7 3h7l4 4v14H7zM14 3v4h4M10 12h5M10 16h5',
    Budgets: 'M12 3a9 9 0 109 9h-9zM15 3.500A9 9 0 0120.5 9H15z',
    Contracts: 'M5 3h10l4 4v14H5zM8 10h8M8 17c2-4 3 2 4.5-.500S15 17 16 16',
    Purchasing: 'M3 4h3l2.5 11h9L20 8H7M9.5 20h.01M16.5 20h.01',
    Assets: 'M4 8l8-4.500L20 8v8.500L12 21l-8-4.500zM4 8l8 4.500L20 8M12 12.500V21',
    Payments: 'M3 6h18v13H3zM3 10h18M6.5 15h4',
    Taxes: 'M6 18L18 6M8 9.500a2 2 0 100-4 2 2 0 000 4zM16 18.500a2 2 0 100-4 2 2 0 000 4z',
    Customers:
        'M9 12a3.5 3.5 0 100-7 3.5 3.5 0 000 7zM2.5 19a6.5 6.5 0 0113 0M16 5.200a3.5 3.5 0 010 6.600M18 14a6.3 6.3 0 013.5 5',
    Leads: 'M3 5h18l-7 8v6l-4-2v-4z',
    Tickets: 'M3 7h18v3a2 2 0 000 4v3H3v-3a2 2 0 000-4zM14 8v8',
    Visits: 'M12 21c-4-4.5-7-8-7-11a7 7 0 0114 0c0 3-3 6.5-7 11zM12 12.500a2.5 2.5 0 100-5 2.5 2.5 0 000 5z',
    Orders: 'M5 8h14l1 13H4zM9 8V6a3 3 0 016 0v2M9 12a3 3 0 006 0',
    Quotes: 'M4 12V4h8l8 8-8 8zM8 8h.01',
    Warehouse: 'M3 21V9l9-5 9 5v12M7 21v-8h10v8M7 17h10',
    Deliveries: 'M3 6h11v10H3zM14 10h4l3 3v3h-7zM7 18.500h.01M17.5 18.500h.01',
    Feedback: 'M4 5h16v11H10l-5 4v-4H4zM12 8v3M12 13.500h.01',
    Canteen: 'M7 3v6a2 2 0 004 0V3M9 3v18M17 3c-2.5 2-2.5 8 0 9zM17 3v18',
    Shuttlebus: 'M5 5h14v12H5zM5 12h14M8 17v3M16 17v3M8 14.500h.01M16 14.500h.01',
    Fitness: 'M4 9v6M7 7v10M17 7v10M20 9v6M7 12h10',
    Library: 'M12 6c-2-1.5-5-2-8-2v14c3 0 6 .5 8 2 2-1.5 5-2 8-2V4c-3 0-6 .5-8 2zM12 6v14',
    Parking: 'M5 3h14v18H5zM10 17V7h3a3 3 0 010 6h-3',
    Groupbuying: 'M4 9h16v12H4zM3 6h18v3H3zM12 6v15M12 6C9 6 7.5 2.5 10 2.500S12 6 12 6s-.5-3.5 2-3.500S15 6 12 6',
    'Check-ups':
        'M12 20s-8-4.5-8-10.500A4.5 4.5 0 0112 7a4.5 4.5 0 018 2.500C20 15.5 12 20 12 20zM6 12h3l1.5-3 2.5 5 1.5-2H18',
    Travel: 'M3 14l18-8-5 13-4-5zM12 14l9-8',
    Clubs: 'M9 18a3 3 0 11-3-3h3V5l10-2v12M19 15a3 3 0 11-3-3h3',
    Retail: 'M4 9l1.5-5h13L20 9M5 11v10h14V11M4 9a2.7 2.7 0 005.3 0 2.7 2.7 0 005.4 0A2.7 2.7 0 0020 9M10 21v-6h4v6',
    Manufacturing: 'M3 21V11l6 4v-4l6 4V4h5v17zM7 18h.01M11 18h.01M15 18h.01',
    Education: 'M2 9l10-5 10 5-10 5zM6 11.500V17c3 2.5 9 2.5 12 0v-5.5',
    Healthcare: 'M5 4h14v16H5zM12 8v8M8 12h8'
};
/**
 * Four small shapes, three squares and a plus, for each name that has no drawing in GLYPHS.
 */
const PLAIN = 'M5 5h6v6H5zM13 5h6v6h-6zM5 13h6v6H5zM16 13.500v5M13.5 16h5';

/**
 * Pairs of a light and a dark shade of one colour. Adding or removing a pair changes the divisor
 * in coloursOf and so recolours most apps.
 */
const COLOURS: [string, string][] = [
    ['#5b9df9', '#2563d8'],
    ['#43c59e', '#12805c'],
    ['#ffb454', '#e27a0d'],
    ['#f58a8a', '#cc3d4d'],
    ['#a28bf0', '#6340c7'],
    ['#4ec5dc', '#1282a0'],
    ['#f48fc0', '#bf3d80'],
    ['#8fa3bd', '#4b6180']
];

/**
 * Depends on the name alone, so an app keeps its colours without anything being stored. For "A",
 * numberOf gives (7 * 31 + 65) % 9973 = 282, and 282 % 8 = 2 picks the third pair.
 */
const coloursOf = (name: string) => COLOURS[numberOf(name) % COLOURS.length];
/**
 * `place` is an SVG transform that moves and scales the 24 by 24 field, and the stroke grows with
 * it: 1.7 becomes 6.8 at scale 4. The round line ends matter, because strokes of length .01 in the
 * drawings show up as dots only through them.
 */
const glyph = (name: string, place: string, colour = '#fff') =>
    `<g transform="${place}"><path d="${GLYPHS[name] ?? PLAIN}" fill="none" stroke="${colour}" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"/></g>`;
/**
 * Defines the gradient under the id "g", which the rectangles in appIcon and appScreen refer to as
 * url(#g). Both have to include this piece, or those rectangles lose their fill.
 */
const shade = ([light, dark]: [string, string]) =>
    `<defs><linearGradient id="g" x2=".4" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs>`;

/**
 * At scale 4 the drawing is 96 wide, and the offset of 32 leaves 32 on each side of the 160, so it
 * sits in the middle. The pale circle runs over the top right corner and comes before the drawing,
 * so that it lies beneath it.
 */
export function appIcon(name: string) {
    return `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160" viewBox="0 0 160 160">
${shade(coloursOf(name))}<rect width="160" height="160" fill="url(#g)"/><circle cx="132" cy="24" r="62" fill="#fff" opacity=".12"/>
${glyph(name, 'translate(32 32) scale(4)')}</svg>`;
}

/**
 * The corner radius is half the height, which gives a bar round ends at any height. Bars stand in
 * for text throughout the pages.
 */
const bar = (x: number, y: number, width: number, height = 8, fill = '#d5dae2') =>
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${height / 2}" fill="${fill}"/>`;
const card = (x: number, y: number, width: number, height: number, fill = '#fff') =>
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="14" fill="${fill}"/>`;
/**
 * Joins the pieces without a separator, so the result can go straight into a template; `draw` gets
 * indexes from 0 to count - 1.
 */
const each = (count: number, draw: (index: number) => string) =>
    Array.from({ length: count }, (_, at) => draw(at)).join('');

/** The pages that an app may have: each takes its light and its dark colour, and a number to differ by. */
const PAGES: ((light: string, dark: string, seed: number) => string)[] = [
    (light, dark, seed) =>
        each(6, row => {
            // Cards are 68 high and start 80 apart, which leaves gaps of 12. The first starts at
            // 136, below the header of 120, and the sixth ends at 604, within the 640 of the
            // screen.
            const y = 136 + row * 80;

            // One row of six, chosen by seed % 6, gets the dark colour at full strength. The
            // remainders keep the upper bar between 110 and 199 wide and the lower between 70 and
            // 179, so neither leaves the card. With seed 282, row 0 is marked and its upper bar is
            // 110 + 846 % 90 = 146 wide.
            return `${card(16, y, 328, 68)}<circle cx="52" cy="${y + 34}" r="18" fill="${row === seed % 6 ? dark : light}" opacity="${row === seed % 6 ? 1 : 0.4}"/>${bar(84, y + 20, 110 + ((seed * (row + 3)) % 90), 10, '#aeb7c4')}${bar(84, y + 40, 70 + ((seed * (row + 7)) % 110))}`;
        }),
    (light, dark, seed) =>
        `${card(16, 136, 328, 220)}${each(7, at => {
            const height = 40 + ((seed * (at + 5)) % 120);

            return `<rect x="${42 + at * 41}" y="${330 - height}" width="24" height="${height}" rx="6" fill="${at === seed % 7 ? dark : light}"/>`;
        })}${each(2, at => `${card(16 + at * 170, 372, 158, 110)}${bar(34 + at * 170, 394, 60)}${bar(34 + at * 170, 424, 96, 20, dark)}`)}${card(16, 498, 328, 110)}${each(3, at => bar(34, 524 + at * 24, 280 - ((seed * (at + 2)) % 130)))}`,
    (light, dark, seed) =>
        `${card(16, 136, 328, 300)}${each(35, at => {
            const marked = at === seed % 35;
            const [x, y] = [44 + (at % 7) * 45, 172 + Math.floor(at / 7) * 56];

            return `<circle cx="${x}" cy="${y}" r="17" fill="${marked ? dark : '#f1f3f7'}"/>${(at * seed) % 5 === 1 ? `<circle cx="${x}" cy="${y + 24}" r="3" fill="${light}"/>` : ''}`;
        })}${each(2, row => `${card(16, 452 + row * 82, 328, 70)}<rect x="16" y="${466 + row * 82}" width="5" height="42" rx="2" fill="${dark}"/>${bar(40, 474 + row * 82, 150, 10, '#aeb7c4')}${bar(40, 494 + row * 82, 90)}`)}`,
    (light, dark, seed) =>
        each(6, at => {
            // Fills two columns row by row: tile 3 has column 1 and row 1, so it starts at x = 186
            // and y = 296.
            const [x, y] = [16 + (at % 2) * 170, 136 + Math.floor(at / 2) * 160];

            // Among six neighbouring numbers exactly two divide by 3, so two tiles are dark and
            // solid and the other four light and half transparent, whatever the seed.
            return `${card(x, y, 158, 148)}<rect x="${x + 12}" y="${y + 12}" width="134" height="76" rx="10" fill="${(at + seed) % 3 ? light : dark}" opacity="${(at + seed) % 3 ? 0.5 : 1}"/>${bar(x + 14, y + 102, 100, 10, '#aeb7c4')}${bar(x + 14, y + 122, 64)}`;
        })
];

/** "Calendar2" is the second page of the calendar. */
export function appScreen(name: string) {
    // The first group is lazy, so all digits at the end go to the second: "Calendar2" gives
    // "Calendar" and "2". A name without digits at its end counts as page 0.
    const [, app, page] = /^(.*?)(\d*)$/.exec(name)!;
    // Colours come from the name without its number, so the pages of one app match. The seed comes
    // from the whole name, so that their contents can differ.
    const colours = coloursOf(app);
    const seed = numberOf(name);

    // The page number is added to the app's own number before the remainder, so following pages
    // take following layouts and begin again after four. For "A", with 282, page 1 gets layout 283
    // % 4 = 3, the tiles, and page 2 gets layout 0, the rows.
    return `<svg xmlns="http://www.w3.org/2000/svg" width="360" height="640" viewBox="0 0 360 640">
${shade(colours)}<rect width="360" height="640" fill="#eef1f6"/><rect width="360" height="120" fill="url(#g)"/>
${glyph(app, 'translate(20 48) scale(1.8)')}${bar(78, 62, 120, 14, '#fff')}${bar(78, 86, 70, 8, 'rgb(255 255 255 / 60%)')}
${PAGES[(numberOf(app) + Number(page)) % PAGES.length](...colours, seed)}</svg>`;
}
