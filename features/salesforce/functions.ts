import type { RootState } from '../base/redux/types';
import { askService } from '../base/util/serviceClient';
import { isInBreakoutRoom } from '../breakout-rooms/functions';

/** A waiting user sees sooner that the service doesn't answer than others would. */
const TIMEOUT = 6000;

export const isSalesforceEnabled = (state: RootState): boolean =>
    Boolean(state['features/base/config'].salesforceUrl) && !isInBreakoutRoom(state);

/** Asks the service as the meeting's user. */
export function askSalesforce(state: RootState, path: string, request?: Parameters<typeof askService>[1]) {
    const { jwt = '' } = state['features/base/jwt'];

    return askService(`${state['features/base/config'].salesforceUrl}${path}`, {
        headers: { Authorization: `Bearer ${jwt}` },
        timeout: TIMEOUT,
        ...request
    });
}
