/** The width of a text: a Chinese or other wide character counts two. */
export const getStrLength = (text: string) =>
    [...text].reduce(
        (width, character) => width + (character < '\u0100' || /[\uff61-\uff9f]/.test(character) ? 1 : 2),
        0
    );

/** A mobile phone number of the mainland, or any one with its country code. */
export const matchPhone = (text: string) => /^(1\d{10}|\+\d[\d\s-]{5,18}\d)$/.test(text);
