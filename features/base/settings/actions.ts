import type { ActionOf } from '../redux/types';
import { SETTINGS_UPDATED } from './actionTypes';
import type { SettingsState } from './types';

export const updateSettings = (settings: Partial<SettingsState>): ActionOf<typeof SETTINGS_UPDATED> => ({
    type: SETTINGS_UPDATED,
    settings
});
