/** The width of a text: a Chinese or other wide character counts two. */
export const getStrLength = (text: string) =>
    [...text].reduce(
        (width, character) => width + (character < '\u0100' || /[\uff61-\uff9f]/.test(character) ? 1 : 2),
        0
    );

/** Only characters that a password may hold. */
export const matchPassword = (text: string) => /^[!-~]+$/.test(text);

export const mustHasWordAndNumber = (text: string) => [/[A-Z]/, /[a-z]/, /\d/].every(kind => kind.test(text));

export const cantInputChinese = (text: string) => /\p{Script=Han}/u.test(text);

/** A mobile phone number of the mainland, or any one with its country code. */
export const matchPhone = (text: string) => /^(1\d{10}|\+\d[\d\s-]{5,18}\d)$/.test(text);
