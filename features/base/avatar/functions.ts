import { splitGraphemes } from 'unicode-segmenter/grapheme';

import type { Icon } from '../icons/types';

const AVATAR_COLORS = [
    '#6A50D3',
    '#FF9B42',
    '#DF486F',
    '#73348C',
    '#B23683',
    '#F96E57',
    '#4380E2',
    '#238561',
    '#00A8B3'
];

const WORD_BREAKS = /[\s._;\-,|/\\"'()#&]+/;

/** The same text always has the same colour. A deployment may give a palette, or anything in its place. */
export function getAvatarColor(text = '', customPalette?: unknown): string {
    const palette = Array.isArray(customPalette) && customPalette.length > 0 ? customPalette : AVATAR_COLORS;
    const sum = [...text].reduce((total, character) => total + character.codePointAt(0)!, 0);

    return palette[sum % palette.length];
}

/** The first characters, as people see them, of a name's first two words. Of an address, the part before the "@". */
export function getInitials(name = ''): string {
    return name
        .split('@', 1)[0]
        .split(WORD_BREAKS)
        .filter(Boolean)
        .slice(0, 2)
        .map(word => [...splitGraphemes(word)][0].toUpperCase())
        .join('');
}

/** Tells an icon from the address of a picture. */
export const isIcon = (value?: Icon | string): value is Icon => Boolean(value) && typeof value !== 'string';
