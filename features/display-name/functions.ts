/**
 * False for undefined, '' and blanks alone, since trim leaves nothing of them.
 */
export const hasDisplayName = (text?: string): boolean => Boolean(text?.trim());
