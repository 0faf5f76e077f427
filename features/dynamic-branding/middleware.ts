import { changeLanguageBundle, resetLanguageBundles } from '../base/i18n/functions';
import { i18nInstance } from '../base/i18n/i18next';
import { logger } from '../base/i18n/logger';
import type { Middleware } from '../base/redux/types';
import { fetchCustomBrandingData } from './actions';
import type { BrandingData } from './types';

/** A deployment's own texts for the current language are fetched before its branding takes effect. */
export const middleware: Middleware = store => next => action => {
    switch (action.type) {
        case 'SET_CONFIG': {
            const result = next(action);

            store.dispatch(fetchCustomBrandingData());

            return result;
        }
        case 'SET_DYNAMIC_BRANDING_DATA': {
            const branding = store.getState()['features/dynamic-branding'];

            // A late answer must not bring another deployment's texts; icons follow with the same ones.
            if (action.address === branding.address && action.value.labels !== branding.labels) {
                return applyTexts(action.value).then(() => next(action));
            }
            break;
        }
        case 'UNSET_DYNAMIC_BRANDING':
            resetLanguageBundles();
            break;
    }

    return next(action);
};

async function applyTexts({ labels }: Partial<BrandingData>) {
    const { language } = i18nInstance;
    const address = labels?.[language];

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
