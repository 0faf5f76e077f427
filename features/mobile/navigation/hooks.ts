import { useIsFocused } from '@react-navigation/native';
import { useCallback } from 'react';

import { appNavigate } from '../../app/actions';
import { useDispatch } from '../../base/redux/hooks';
import { useBackKey } from '../../base/ui/hooks';

/** On the way into a meeting there is no screen to go back to: the back key, and what comes back, give the meeting up. */
export function useWayOut(): () => void {
    const dispatch = useDispatch();
    const leave = useCallback(() => {
        dispatch(appNavigate());
    }, [dispatch]);

    useBackKey(leave, useIsFocused());

    return leave;
}
