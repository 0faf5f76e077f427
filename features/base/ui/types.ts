/*
 * Derives both unions from the constants' values, so a new entry there widens them.
 */
import type { BUTTON_MODES, BUTTON_TYPES } from './constants';

export type ButtonType = (typeof BUTTON_TYPES)[keyof typeof BUTTON_TYPES];
export type ButtonMode = (typeof BUTTON_MODES)[keyof typeof BUTTON_MODES];
