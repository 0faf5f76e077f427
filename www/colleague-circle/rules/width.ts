/** A Chinese character is as wide as two letters. */
export const widthOf = (text: string) => text.split('').reduce((sum, unit) => sum + (unit > '\u00ff' ? 2 : 1), 0);
