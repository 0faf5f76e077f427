/*
 * Predicates for typed form text, which judge the raw string and change nothing.
 */
import { matchPhone } from '../../foundation/kit/text';
import { LIMITS } from '../limits';

/** Blanks alone name nothing. */
export const isDepartmentName = (text: string) =>
    text.trim().length >= LIMITS.departmentName.least && text.length <= LIMITS.departmentName.most;

/**
 * The digit test shuts out "-3", "2.5" and "1e3"; "007" passes as 7, while "00" fails as 0.
 */
export const isSortOrder = (text: string) => /^\d+$/.test(text) && Number(text) > 0;

/** Members need neither of these two. */
export const isMobileOrEmpty = (text: string) => text === '' || matchPhone(text);
export const isEmailOrEmpty = (text: string) => text === '' || /^[^\s@]+@[^\s@]+\.[^\s@.]+$/.test(text);
