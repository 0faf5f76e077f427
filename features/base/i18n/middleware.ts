/*
 * Puts a deployment's own texts in place, or takes them away, as actions pass. When the texts are
 * ready, the language changes or branding arrives, it looks up the address for the current
 * language and holds the action back until that is dealt with. Other actions go on at once.
 */
import { SET_DYNAMIC_BRANDING_DATA, UNSET_DYNAMIC_BRANDING } from '../../dynamic-branding/actionTypes';
import type { Middleware } from '../redux/types';
import { I18N_INITIALIZED, LANGUAGE_CHANGED } from './actionTypes';
import { changeLanguageBundle, resetLanguageBundles } from './functions';
import { i18nInstance } from './i18next';
import { logger } from './logger';

/** Fetches a deployment's own texts for the current language before its branding takes effect. */
export const middleware: Middleware = store => next => action => {
    switch (action.type) {
        case I18N_INITIALIZED:
        case LANGUAGE_CHANGED:
        case SET_DYNAMIC_BRANDING_DATA: {
            // Branding that is just arriving isn't in the store yet, because its action hasn't
            // been passed on; it has to come from the action.
            const branding =
                action.type === SET_DYNAMIC_BRANDING_DATA
                    ? action.value
                    : store.getState()['features/dynamic-branding'];
            const address = branding?.labels?.[i18nInstance.language];

            // Dispatching one of these three gives a promise. A failed fetch is caught in
            // applyTexts, so the action still goes on.
            return applyTexts(i18nInstance.language, address).then(() => next(action));
        }
        case UNSET_DYNAMIC_BRANDING:
            resetLanguageBundles();
            break;
    }

    return next(action);
};

async function applyTexts(language: string, address?: string) {
    if (!address) {
        resetLanguageBundles();

        return;
    }
    try {
        await changeLanguageBundle(language, address);
    } catch (error) {
        logger.log('Error setting dynamic language bundle', error);
    }
}
