/*
 * Looks up the account behind the stored token and offers a sign-in. A sign-in stores a new token,
 * that change runs the effect again, and the effect either validates the token or, if it has
 * expired, may sign in anew.
 */
import { useCallback, useEffect, useRef, useState } from 'react';

import { useDispatch, useSelector } from '../base/redux/hooks';
import { authorizeDropbox } from './actions';
import { getDropboxData, isEnabled } from './functions';
import type { DropboxAccountData } from './types';

interface Account {
    account?: DropboxAccountData;
    isValidating: boolean;
}

/** The account that the stored token opens, looked up whenever the token is another one. */
export function useDropboxAccount() {
    const dispatch = useDispatch();
    const enabled = useSelector(isEnabled);
    const { expireDate, token } = useSelector(state => state['features/dropbox']);
    const [state, setState] = useState<Account>({ isValidating: false });
    // A count and not a flag, so that isSigningIn holds until the last of several overlapping
    // sign-ins has ended.
    const [signIns, setSignIns] = useState(0);
    const hasRenewed = useRef(false);

    const signIn = useCallback(async () => {
        setSignIns(count => count + 1);
        await dispatch(authorizeDropbox());
        // Is reached after a cancelled sign-in too, because authorizeDropbox catches the error
        // itself.
        setSignIns(count => count - 1);
    }, [dispatch]);

    useEffect(() => {
        let isCurrent = true;

        if (!enabled || !token) {
            setState({ isValidating: false });
        } else if (expireDate && Date.now() > expireDate) {
            setState({ isValidating: false });
            // Once: a phone with a wrong clock finds the next one expired too.
            if (!hasRenewed.current) {
                // Set before signIn, and in a ref, so that it outlasts the new token and the
                // renders in between.
                hasRenewed.current = true;
                signIn();
            }
        } else {
            setState({ isValidating: true });
            // An answer for a token that has been replaced meanwhile is dropped; a failed lookup
            // gives undefined and ends the validating all the same.
            getDropboxData(token).then(account => isCurrent && setState({ account, isValidating: false }));
        }

        return () => {
            isCurrent = false;
        };
    }, [enabled, expireDate, signIn, token]);

    return { ...state, isSigningIn: signIns > 0, signIn };
}
