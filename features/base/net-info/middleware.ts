import NetInfo from '@react-native-community/netinfo';

import { onAppLifecycle } from '../app/lifecycle';
import { setNetworkInfo } from './actions';
import { logger } from './logger';

// Whether the deployment is reached shows soon enough; no outside service needs to be asked for it.
NetInfo.configure({ reachabilityShouldRun: () => false });

/** Follows the phone's network while the client runs. */
export const middleware = onAppLifecycle(({ dispatch }) =>
    NetInfo.addEventListener(({ details, isConnected, type }) => {
        const info = {
            // Not yet known counts as online.
            isOnline: isConnected !== false,
            details: (details as Record<string, unknown> | null) ?? undefined,
            networkType: type
        };

        logger.info('Network changed', JSON.stringify(info));
        dispatch(setNetworkInfo(info));
    })
);
