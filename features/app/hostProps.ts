/*
 * Carries what the host passes in its props into the store: feature flags in one function, the
 * server address and user details in the other. The second reads the call integration flag back
 * from the state, so the flags have to be applied before the user details.
 */
import mapValues from 'lodash-es/mapValues';

import type { AppProps } from '../base/app/types';
import { updateFlags } from '../base/flags/actions';
import { getFeatureFlag } from '../base/flags/functions';
import type { Store } from '../base/redux/types';
import { updateSettings } from '../base/settings/actions';
import { isUsable } from '../base/settings/reducer';
import type { SettingsState } from '../base/settings/types';

/** Call integration is only for hosts that ask for it. */
export function applyFlags({ dispatch }: Store, { flags }: AppProps) {
    dispatch(updateFlags({ ...flags, 'call-integration.enabled': flags?.['call-integration.enabled'] ?? false }));
}

export function applyUserDetails(store: Store, { url, userInfo }: AppProps) {
    // Later entries win: a serverURL within userInfo would replace the one from url, while
    // disableCallIntegration follows the flag whatever userInfo holds.
    const details = {
        ...(typeof url === 'object' && url?.serverURL && { serverURL: url.serverURL }),
        ...userInfo,
        disableCallIntegration: !getFeatureFlag(store.getState(), 'call-integration.enabled')
    };

    store.dispatch(
        updateSettings(
            mapValues(details, (value, field) => (isUsable(value, field) ? value : undefined)) as SettingsState
        )
    );
}
