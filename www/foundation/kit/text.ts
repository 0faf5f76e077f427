/** Chinese, Japanese and Korean with their punctuation, and emoji. */
const WIDE =
    /[\u1100-\u115f\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\ufe30-\ufe4f\uff01-\uff60\uffe0-\uffe6\u{1f000}-\u{3ffff}]/u;

/** The width of a text: a wide character counts two. */
export const getStrLength = (text: string) =>
    [...text].reduce((width, character) => width + (WIDE.test(character) ? 2 : 1), 0);

/** Whether a person's name fits, of 40 letters or 20 wide characters at most. */
export const isNameLength = (name: string) => getStrLength(name.trim()) <= 40;

/** Only characters that a password may hold. */
export const matchPassword = (text: string) => /^[!-~]+$/.test(text);

export const mustHasWordAndNumber = (text: string) => [/[A-Z]/, /[a-z]/, /\d/].every(kind => kind.test(text));

export const cantInputChinese = (text: string) => /\p{Script=Han}/u.test(text);

/** A mobile phone number of the mainland, or any one with its country code. */
export const matchPhone = (text: string) => /^(1\d{10}|\+\d[\d\s-]{5,18}\d)$/.test(text);
