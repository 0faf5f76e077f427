/*
 * Settles what surrounds a meeting: the place the user lands in afterwards, and whether a screen
 * to get ready comes before it.
 */
import { getFeatureFlag } from '../base/flags/functions';
import type { Dispatch, RootState } from '../base/redux/types';
import { sendReadyToClose } from '../mobile/external-api/functions';
import { navigateRoot } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';
import { isPrejoinEnabledInConfig } from '../prejoin/functions';
import { isWelcomePageEnabled } from '../welcome/functions';

/** Where a meeting ends: on the welcome screen, or with the host closing the client. */
export function goBackToRoot(state: RootState, dispatch: Dispatch) {
    if (isWelcomePageEnabled(state)) {
        navigateRoot(screen.welcome.main);
    } else {
        sendReadyToClose(dispatch);
    }
}

/**
 * `appNavigate` asks this only after setting the meeting's configuration, because the
 * configuration's answer is passed into the flag lookup.
 */
export const isPrejoinPageEnabled = (state: RootState): boolean =>
    getFeatureFlag(state, 'prejoinpage.enabled', isPrejoinEnabledInConfig(state));
