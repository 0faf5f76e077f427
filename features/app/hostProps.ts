import { Platform } from 'react-native';

import type { AppProps } from '../base/app/types';
import { updateFlags } from '../base/flags/actions';
import { CALL_INTEGRATION_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import type { Store } from '../base/redux/types';
import { updateSettings } from '../base/settings/actions';

/** Call integration on Android is only for hosts that ask for it. */
export function applyFlags({ dispatch }: Store, { flags }: AppProps) {
    const defaults = Platform.OS === 'android' ? { [CALL_INTEGRATION_ENABLED]: false } : {};

    dispatch(updateFlags({ ...defaults, ...flags }));
}

export function applyUserDetails(store: Store, { url, userInfo }: AppProps) {
    const callIntegration = getFeatureFlag(store, CALL_INTEGRATION_ENABLED);

    if (typeof url === 'object' && url?.serverURL) {
        store.dispatch(updateSettings({ serverURL: url.serverURL }));
    }
    store.dispatch(updateSettings(userInfo ?? {}));
    if (callIntegration !== undefined) {
        store.dispatch(updateSettings({ disableCallIntegration: !callIntegration }));
    }
}
