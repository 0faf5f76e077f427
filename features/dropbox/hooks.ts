import { useEffect, useRef, useState } from 'react';

import { useDispatch, useSelector } from '../base/redux/hooks';
import { authorizeDropbox } from './actions';
import { getDropboxData, isEnabled } from './functions';
import type { DropboxAccountData } from './types';

/** The account that the stored token opens, looked up whenever the token is another one. */
export function useDropboxAccount(): { account?: DropboxAccountData; isValidating: boolean } {
    const dispatch = useDispatch();
    const enabled = useSelector(isEnabled);
    const { expireDate, token } = useSelector(state => state['features/dropbox']);
    const [state, setState] = useState<ReturnType<typeof useDropboxAccount>>({ isValidating: false });
    const hasRenewed = useRef(false);

    useEffect(() => {
        let isCurrent = true;

        if (!enabled || !token) {
            setState({ isValidating: false });
        } else if (expireDate && Date.now() > expireDate) {
            setState({ isValidating: false });
            // Once: a phone with a wrong clock finds the next one expired too.
            if (!hasRenewed.current) {
                hasRenewed.current = true;
                dispatch(authorizeDropbox());
            }
        } else {
            setState({ isValidating: true });
            getDropboxData(token).then(account => isCurrent && setState({ account, isValidating: false }));
        }

        return () => {
            isCurrent = false;
        };
    }, [dispatch, enabled, expireDate, token]);

    return state;
}
