import escapeRegExp from 'lodash-es/escapeRegExp';
import names from 'markdown-it-emoji/lib/data/full.mjs';
import smileys from 'markdown-it-emoji/lib/data/shortcuts.mjs';

import { REACTIONS } from '../reactions/constants';

/** Other clients write reactions by names of their own. */
const codes = new Map<string, string>([
    ...Object.entries(names).map(([name, emoji]) => [`:${name}:`, emoji] as const),
    ...Object.values(REACTIONS).map(({ emoji, message }) => [message, emoji] as const)
]);
const faces = new Map(
    Object.entries(smileys).flatMap(([name, texts]) => texts.map(text => [text, names[name]] as const))
);

const CODE = /(?<!\w):[\w+-]+:(?!\w)/g;

/** Longer ones first, for one may begin another. A letter at an end of a smiley is none within a word. */
const SMILEY = new RegExp(
    [...faces.keys()]
        .sort((a, b) => b.length - a.length)
        .map(text => `${/^\w/.test(text) ? '(?<!\\w)' : ''}${escapeRegExp(text)}${/\w$/.test(text) ? '(?!\\w)' : ''}`)
        // What follows the scheme of an address is no face.
        .map(pattern => (pattern === ':/' ? ':/(?!/)' : pattern))
        .join('|'),
    'g'
);

/** Puts emoji in the place of codes such as :heart: and of smileys. */
export const replaceNonUnicodeEmojis = (text: string): string =>
    text.replace(CODE, code => codes.get(code) ?? code).replace(SMILEY, smiley => faces.get(smiley) ?? smiley);
