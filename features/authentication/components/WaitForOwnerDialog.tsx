/*
 * Offers a waiting user the choice between logging in as host and giving up the wait. Which
 * meeting state applies, a required login or a lobby, decides the cancel label and whether
 * cancelling leaves.
 */
import { HOSTED_SERVICE_DOMAIN } from '../../base/config/build';
import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { appNavigate } from '../../meeting-entry/actions';
import { login, stopWaitForOwner } from '../actions';

export function WaitForOwnerDialog() {
    const dispatch = useDispatch();
    const { authRequired, lobbyWaitingForHost, membersOnly } = useSelector(state => state['features/base/conference']);
    const hostname = useSelector(state => state['features/base/connection'].locationURL?.hostname);

    return (
        <ConfirmationDialog
            // In the lobby one goes on waiting without this dialog.
            cancelLabel={membersOnly && lobbyWaitingForHost ? 'dialog.WaitingForHostButton' : 'dialog.Cancel'}
            confirmLabel='dialog.IamHost'
            descriptionKey='dialog.WaitForHostMsg'
            isConfirmHidden={hostname?.includes(HOSTED_SERVICE_DOMAIN)}
            onCancel={() => {
                // Ends the wait first, which clears the timer and hides this dialog.
                dispatch(stopWaitForOwner());
                // Someone waiting in the lobby has no authRequired conference and so stays there.
                if (authRequired) {
                    dispatch(appNavigate());
                }
            }}
            onSubmit={() => {
                // The wait is not stopped here, so cancelling the login can lead back to it.
                dispatch(login());

                return false;
            }}
        />
    );
}
