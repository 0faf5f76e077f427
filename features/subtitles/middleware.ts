import { getCurrentConference } from '../base/conference/functions';
import type { Middleware } from '../base/redux/types';
import { LANGUAGE_KEY_PREFIX } from './constants';

/** Tells whoever writes the meeting down that this participant wants to read it, and in which language. */
export const middleware: Middleware =
    ({ getState }) =>
    next =>
    action => {
        if (action.type === 'SET_REQUESTING_SUBTITLES') {
            const { enabled, language } = action;
            const conference = getCurrentConference(getState());

            conference?.setLocalParticipantProperty('requestingTranscription', enabled);
            if (enabled && language) {
                conference?.setLocalParticipantProperty(
                    'translation_language',
                    language.replace(LANGUAGE_KEY_PREFIX, '')
                );
            }
        }

        return next(action);
    };
