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
    const pieces = name.match(/\p{Lu}?\p{Ll}+|\p{Lu}+|\p{L}+|\d+|[^\p{L}\d]/gu) ?? [];
    const tries = [...new Set(pieces.map(piece => piece.toLowerCase()))].reduce(
        (sum, piece) => sum + magnitude(piece),
        0
    );

    return [3, 6, 8, 10].filter(limit => tries >= limit).length;
}

function magnitude(piece: string) {
    if (/^\d+$/.test(piece)) {
        // A year or a date is tried early.
        return /^(19|20)\d\d$|^(.)\2+$|^0?123/.test(piece) ? 1.5 : piece.length;
    }
    if (!/\p{L}/u.test(piece)) {
        return 0.5;
    }
    const asLetters = piece.length * Math.log10(26);
    const asWords = Math.max(1, piece.length / 8) * 3.5;
    const isWordlike = /[aeiouy]/.test(piece) && !/[bcdfghjklmnpqrstvwxz]{5}/.test(piece);

    return isWordlike ? Math.min(asLetters, asWords) : asLetters;
}
