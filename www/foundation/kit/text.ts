/** The width of a text: a Chinese or other wide character counts two. */
export const getStrLength = (text: string) =>
    [...text].reduce(
        (width, character) => width + (character < '\u0100' || /[\uff61-\uff9f]/.test(character) ? 1 : 2),
        0
    );
