import type { AppProps } from '../base/app/types';
import { updateFlags } from '../base/flags/actions';
import { getFeatureFlag } from '../base/flags/functions';
import type { Store } from '../base/redux/types';
import { updateSettings } from '../base/settings/actions';

/** Call integration is only for hosts that ask for it. */
export function applyFlags({ dispatch }: Store, { flags }: AppProps) {
    dispatch(updateFlags({ ...flags, 'call-integration.enabled': flags?.['call-integration.enabled'] ?? false }));
}

export function applyUserDetails(store: Store, { url, userInfo }: AppProps) {
    if (typeof url === 'object' && url?.serverURL) {
        store.dispatch(updateSettings({ serverURL: url.serverURL }));
    }
    store.dispatch(
        updateSettings({
            ...userInfo,
            disableCallIntegration: !getFeatureFlag(store.getState(), 'call-integration.enabled')
        })
    );
}
