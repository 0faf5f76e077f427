import type { ActionOf } from '../base/redux/types';
import { LANGUAGE_KEY_PREFIX } from './constants';

export const setRequestingSubtitles = (
    enabled: boolean,
    displaySubtitles = true,
    language: string | null = `${LANGUAGE_KEY_PREFIX}en`
): ActionOf<'SET_REQUESTING_SUBTITLES'> => ({
    type: 'SET_REQUESTING_SUBTITLES',
    displaySubtitles,
    enabled,
    language
});
