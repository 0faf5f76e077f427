import { useEffect } from 'react';

import { hideSheet } from '../base/dialog/actions';
import { useDispatch } from '../base/redux/hooks';

/** The open sheet goes with what it is about. */
export function useSheetWhile(isThere: boolean) {
    const dispatch = useDispatch();

    useEffect(() => {
        if (!isThere) {
            dispatch(hideSheet());
        }
    }, [dispatch, isThere]);
}
