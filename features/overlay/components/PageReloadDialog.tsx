/*
 * Draws the remaining seconds of a countdown that runs elsewhere. The clock here merely refreshes
 * the text: the reload itself comes from the timer in the overlay actions, so closing or replacing
 * the dialog does not depend on this interval.
 */
import { useEffect, useState } from 'react';

import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { appNavigate, reloadNow } from '../../meeting-entry/actions';
import { stopCountdown } from '../actions';

/** Shows how long it takes until the meeting is opened again; the user can do so before, or give up. */
export function PageReloadDialog({ reloadAt }: { reloadAt: number }) {
    const dispatch = useDispatch();
    const kind = useSelector(state => state['features/base/config'].error) ? 'Reload' : 'Disconnect';
    const [now, setNow] = useState(Date.now);
    // Rounded up, so 14200 ms left reads as 15, and held at 0 if the reload comes late.
    const seconds = Math.max(0, Math.ceil((reloadAt - now) / 1000));

    useEffect(() => {
        const timer = setInterval(() => setNow(Date.now()), 1000);

        return () => clearInterval(timer);
    }, []);

    return (
        <ConfirmationDialog
            cancelLabel='dialog.Cancel'
            confirmLabel='dialog.rejoinNow'
            descriptionKey={{ key: `dialog.conference${kind}Msg`, params: { seconds } }}
            onCancel={() => {
                dispatch(appNavigate());
            }}
            onSubmit={() => {
                // Stopped first, or the timer could start a second reload after this one.
                stopCountdown();

                return dispatch(reloadNow());
            }}
            title={`dialog.conference${kind}Title`}
        />
    );
}
