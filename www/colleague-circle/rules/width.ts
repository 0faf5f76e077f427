/** So long may an alias' name and its words be. A Chinese character counts as two letters. */
export const NAME_LIMIT = 20;
export const WORDS_LIMIT = 50;

export const widthOf = (text: string) => text.split('').reduce((sum, unit) => sum + (unit > '\u00ff' ? 2 : 1), 0);
