import { useEffect, useState } from 'react';

import { appNavigate, reloadNow } from '../../app/actions';
import { isFatalVirelConnectionError } from '../../base/connection/functions';
import { hideDialog } from '../../base/dialog/actions';
import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { randomInt } from '../../base/util/helpers';
import { logger } from '../logger';

const isNetworkFailure = (state: RootState) => {
    const connectionError = state['features/base/connection'].error;

    return (
        !state['features/base/config'].error || Boolean(connectionError && isFatalVirelConnectionError(connectionError))
    );
};

/** Counts down and opens the meeting again, unless the user does so before or gives up. */
export function PageReloadDialog() {
    const dispatch = useDispatch();
    const kind = useSelector(isNetworkFailure) ? 'Disconnect' : 'Reload';
    // Chosen at random, or everybody would come back at the same moment.
    const [start] = useState(() => randomInt(10, 30));
    const [timeLeft, setTimeLeft] = useState(start);

    useEffect(() => logger.info(`The conference will be reloaded after ${start} seconds.`), [start]);

    useEffect(() => {
        const timer = setTimeout(() => {
            if (timeLeft > 0) {
                setTimeLeft(timeLeft - 1);
            } else {
                dispatch(hideDialog('PageReloadDialog'));
                dispatch(reloadNow());
            }
        }, 1000);

        return () => clearTimeout(timer);
    }, [dispatch, timeLeft]);

    return (
        <ConfirmationDialog
            cancelLabel='dialog.Cancel'
            confirmLabel='dialog.rejoinNow'
            descriptionKey={{ key: `dialog.conference${kind}Msg`, params: { seconds: timeLeft } }}
            onCancel={() => {
                dispatch(appNavigate());
            }}
            onSubmit={() => {
                dispatch(reloadNow());

                return true;
            }}
            title={`dialog.conference${kind}Title`}
        />
    );
}
