/** More marks on one letter than any language has take a browser minutes to draw. */
export const shortMarks = (text: string) => text.replace(/(\p{M}{12})\p{M}+/gu, '$1');
