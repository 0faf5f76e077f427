/** Characters of a code, and of the text in a picture. */
export const CODE_LENGTH = 6;
