import { matchPhone } from '../../foundation/kit/text';

/** Blanks alone name nothing. */
export const isDepartmentName = (text: string) => text.trim().length >= 2 && text.length <= 100;

export const isSortOrder = (text: string) => /^\d+$/.test(text) && Number(text) > 0;

/** Members need neither of these two. */
export const isMobileOrEmpty = (text: string) => text === '' || matchPhone(text);
export const isEmailOrEmpty = (text: string) => text === '' || /^[^\s@]+@[^\s@]+\.[^\s@.]+$/.test(text);
