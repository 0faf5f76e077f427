/** The host's icons: outlines in a square of 24. */
const outlines = {
    back: 'M15 5l-7 7 7 7',
    close: 'M6 6l12 12M18 6L6 18',
    more: 'M5 12h.01M12 12h.01M19 12h.01',
    plus: 'M12 5v14M5 12h14',
    search: 'M11 18a7 7 0 100-14 7 7 0 000 14zM20 20l-4-4',
    check: 'M5 13l4.5 4.5L19 7',
    camera: 'M4 8h3.5L9 5.5h6L16.5 8H20v11H4zM12 16.5a3.2 3.2 0 100-6.4 3.2 3.2 0 000 6.4z',
    picture: 'M4 5h16v14H4zM4 16l5-5 4 4 3-3 4 4M15.5 9h.01',
    person: 'M12 12a4 4 0 100-8 4 4 0 000 8zM4.5 20a7.5 7.5 0 0115 0',
    people: 'M9 12a3.5 3.5 0 100-7 3.5 3.5 0 000 7zM2.5 19a6.5 6.5 0 0113 0M16 5.2a3.5 3.5 0 010 6.6M18 14a6.3 6.3 0 013.5 5',
    share: 'M12 15V4M8 7.5L12 4l4 3.5M6 12v8h12v-8',
    link: 'M10 14a4 4 0 005.7 0l3-3A4 4 0 0013 5.3l-1 1M14 10a4 4 0 00-5.7 0l-3 3A4 4 0 0011 18.7l1-1',
    qrcode: 'M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM14 14h2.5v2.5H14zM18 18h2v2h-2zM14 20h.01M20 14h.01',
    scan: 'M4 8V4h4M16 4h4v4M20 16v4h-4M8 20H4v-4M4 12h16',
    file: 'M6 3h8l4 4v14H6zM14 3v4h4',
    gear: 'M12 15a3 3 0 100-6 3 3 0 000 6zM12 3v3M12 18v3M3 12h3M18 12h3M5.6 5.6l2.2 2.2M16.2 16.2l2.2 2.2M18.4 5.6l-2.2 2.2M7.8 16.2l-2.2 2.2',
    globe: 'M12 21a9 9 0 100-18 9 9 0 000 18zM3 12h18M12 3c3 3 3 15 0 18M12 3c-3 3-3 15 0 18',
    video: 'M3 7h12v10H3zM15 11l6-3.5v9L15 13z',
    calendar: 'M4 6h16v14H4zM4 10h16M8 3.5V7M16 3.5V7',
    building: 'M5 21V4h9v17M14 9h5v12M3 21h18M8 8h3M8 12h3M8 16h3',
    grid: 'M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM14 14h6v6h-6z',
    flag: 'M5 21V4M5 5h12l-2.5 4L17 13H5',
    door: 'M6 21V3h12v18M3 21h18M14 12h.01',
    ring: 'M12 20a8 8 0 100-16 8 8 0 000 16zM8.5 14a4.5 4.5 0 007 0M9 9.5h.01M15 9.5h.01',
    chat: 'M4 5h16v11H10l-5 4v-4H4z',
    flask: 'M9 3h6M10 3v6l-5.5 10a1.4 1.4 0 001.2 2h12.6a1.4 1.4 0 001.2-2L14 9V3M7.5 15h9',
    layers: 'M12 3l9 5-9 5-9-5zM3 13l9 5 9-5',
    trash: 'M5 7h14M9 7V4h6v3M7 7l1 13h8l1-13',
    edit: 'M4 20l1-4L16 5l3 3L8 19z',
    bell: 'M6 16V11a6 6 0 0112 0v5l1.5 2h-15zM10 21h4',
    panel: 'M4 5h16v14H4zM14 5v14M7 9h4M7 12h4'
};

/**
 * Taken from the keys of `outlines`, so a new outline is a valid name at once, and a name without
 * an outline in the tables below fails the type check.
 */
export type IconName = keyof typeof outlines;

/**
 * Hidden from screen readers, so a button that shows only an icon needs an `aria-label` of its
 * own. The view box stays 24 whatever the `size`, which scales the outline instead of cutting it.
 */
export const Icon = ({ name, size = 24, color }: { name: IconName; size?: number; color?: string }) => (
    <svg class='icon' width={size} height={size} viewBox='0 0 24 24' style={{ color }} aria-hidden='true'>
        <path d={outlines[name]} />
    </svg>
);

/** The numbers that pages send for an icon. */
const NUMBERS: Record<string, IconName> = {
    1: 'more',
    2: 'plus',
    3: 'camera',
    4: 'layers',
    5: 'picture',
    6: 'search',
    7: 'share',
    8: 'qrcode',
    9: 'back',
    10: 'gear'
};

/** The names in use end in "_icf_" and what they show; words that we know are found anywhere in them. */
const WORDS: [RegExp, IconName][] = [
    [/search/, 'search'],
    [/qr/, 'qrcode'],
    [/scan/, 'scan'],
    [/add|plus|new|create/, 'plus'],
    [/back|left/, 'back'],
    [/close|cancel/, 'close'],
    [/share/, 'share'],
    [/set/, 'gear'],
    [/edit|write/, 'edit'],
    [/delete|trash/, 'trash'],
    [/message|chat/, 'chat'],
    [/notice|bell/, 'bell'],
    [/person|user|contact/, 'person'],
    [/camera|photo/, 'camera'],
    [/check|ok|done/, 'check'],
    [/calendar|schedule/, 'calendar'],
    [/more|menu/, 'more']
];

/** Nothing for "-1", which asks for the title instead. */
export function iconFor(icon: string): IconName | undefined {
    if (icon.startsWith('iconfont://')) {
        return WORDS.find(([word]) => word.test(icon))?.[1] ?? 'ring';
    }

    // "5" gives "picture" and "42", which is not in the table, gives "ring". Callers take
    // undefined as the sign to draw no icon.
    return icon === '-1' || icon === '' ? undefined : (NUMBERS[icon] ?? 'ring');
}

/**
 * Searched from the top like `WORDS`: a name with both "primary" and "red" in it gets the accent
 * colour.
 */
const THEME: [RegExp, string][] = [
    [/primary/, 'var(--accent)'],
    [/danger|error|red/, '#c4314b'],
    [/secondary|grey|gray/, '#5f6b7a'],
    [/white/, '#fff']
];

export const themeColor = (name = '') =>
    name.startsWith('theme://') ? THEME.find(([word]) => word.test(name))?.[1] : name || undefined;
