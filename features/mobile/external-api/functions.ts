import { debounce } from 'lodash-es';

import type { Dispatch } from '../../base/redux/types';
import { READY_TO_CLOSE } from './actionTypes';

/** Lets the host close the client, once for several requests in a row. */
export const _sendReadyToClose = debounce((dispatch: Dispatch) => dispatch({ type: READY_TO_CLOSE }), 2500, {
    leading: true
});
