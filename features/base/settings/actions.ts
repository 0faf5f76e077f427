/*
 * Wraps the given settings in an action, and changes nothing itself.
 */
import type { ActionOf } from '../redux/types';
import type { SettingsState } from './types';

export const updateSettings = (settings: Partial<SettingsState>): ActionOf<'SETTINGS_UPDATED'> => ({
    type: 'SETTINGS_UPDATED',
    settings
});
