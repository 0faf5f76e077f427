import { safeDecodeURIComponent } from './uri';

const UUID = /^[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;
const NIL_UUID = /^[0-]+$/;
const LONG_ENOUGH = 200;

/** Whether strangers could guess a room's name, as typed or as an address has it, and walk in. */
export default function isInsecureRoomName(room = ''): boolean {
    const name = safeDecodeURIComponent(room);

    const isRandom = UUID.test(name) && !NIL_UUID.test(name);

    return !isRandom && name.length < LONG_ENOUGH && score(name) < 3;
}

/**
 * From 0 (guessed at once) to 4, by how many tries a guesser needs who knows words and dates. A run of letters counts as
 * common words of about eight letters, unless its letters are mixed as no word has them.
 */
function score(name: string): number {
    const pieces = leaveForeseeable(name).match(/\p{Lu}?\p{Ll}+|\p{Lu}+|\p{L}+|\d+|[^\p{L}\d]/gu) ?? [];
    const tries = [...new Set(pieces.map(piece => piece.toLowerCase()))].reduce(
        (sum, piece) => sum + magnitude(piece),
        0
    );

    return [3, 6, 8, 10].filter(limit => tries >= limit).length;
}

/** Rows of keyboards, and what else fingers and tongues run along. */
const ROWS =
    'qwertyuiop qwertzuiop azertyuiop asdfghjkl qsdfghjklm zxcvbnm yxcvbnm 1234567890 abcdefghijklmnopqrstuvwxyz';
const RUNS = `${ROWS} ${[...ROWS].reverse().join('')}`;

/** Whoever has guessed the beginning of a repetition or of a row knows the rest. */
function leaveForeseeable(name: string): string {
    const text = name.replace(/(.{2,}?)\1+/giu, '$1');
    const ends = (at: number) => at >= 3 && RUNS.includes(text.slice(at - 3, at + 1).toLowerCase());

    return text.replace(/[a-z\d]/gi, (character, at) => (ends(at) ? '' : character));
}

const YEAR = /^(19|20)\d\d$/;
const DATE = /^([0-3]\d){2}(19|20)?\d\d$|^(19|20)?\d\d([0-3]\d){2}$/;

function magnitude(piece: string) {
    if (/^\d+$/.test(piece)) {
        return YEAR.test(piece) ? 1.5 : DATE.test(piece) ? 3 : piece.length;
    }
    if (!/\p{L}/u.test(piece)) {
        return 0.5;
    }
    const asLetters = piece.length * Math.log10(26);
    const asWords = Math.max(1, piece.length / 8) * 3.5;
    const isWordlike = /[aeiouy]|(?![a-z])\p{Ll}/u.test(piece) && !/[bcdfghjklmnpqrstvwxz]{5}/.test(piece);

    return isWordlike ? Math.min(asLetters, asWords) : asLetters;
}
