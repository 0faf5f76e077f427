import type { Thunk } from '../base/redux/types';
import { askService } from '../base/util/serviceClient';
import { fetchCustomIcons, getDynamicBrandingUrl, toBrandingData } from './functions';
import { logger } from './logger';

/**
 * Dresses the client as the deployment wants it. Branding from the same address as before stays until the new one is
 * here, and where that fails.
 */
export function fetchCustomBrandingData(): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const address = getDynamicBrandingUrl(getState());

        if (!address || address !== getState()['features/dynamic-branding'].address) {
            dispatch({ type: 'UNSET_DYNAMIC_BRANDING', address });
        }
        if (!address) {
            dispatch({ type: 'SET_DYNAMIC_BRANDING_READY' });

            return;
        }
        try {
            const record = await askService(address);
            const value = toBrandingData(record);

            await dispatch({ type: 'SET_DYNAMIC_BRANDING_DATA', address, value });
            // One by one these take their time, which colours and texts need not wait for.
            if (record.customIcons) {
                const brandedIcons = await fetchCustomIcons(record.customIcons);

                await dispatch({ type: 'SET_DYNAMIC_BRANDING_DATA', address, value: { ...value, brandedIcons } });
            }
        } catch (error) {
            logger.error('Error fetching branding data', error);
            dispatch({ type: 'SET_DYNAMIC_BRANDING_FAILED', address });
        }
    };
}
