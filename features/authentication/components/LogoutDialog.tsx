/*
 * Asks for confirmation and then logs the user out in one of two ways, depending on whether the
 * deployment uses a token service. Either way ends in a navigation without a target.
 */
import type { VirelConference } from 'lib-virel-meet';

import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { appNavigate } from '../../meeting-entry/actions';
import { openTokenAuthUrl } from '../actions';
import { isTokenAuthEnabled } from '../functions';

/** Logging out also leaves the meeting. */
export function LogoutDialog({ conference }: { conference?: VirelConference }) {
    const dispatch = useDispatch();
    const config = useSelector(state => state['features/base/config']);

    const logOut = () => {
        if (isTokenAuthEnabled(config)) {
            // The logout page is optional: without one, logging out here consists of leaving the
            // meeting.
            if (config.tokenLogoutUrl) {
                dispatch(openTokenAuthUrl(config.tokenLogoutUrl));
            }
            dispatch(appNavigate());
        } else {
            // The navigation is a callback, so it waits for the moderator module to report back
            // instead of leaving at once.
            conference?.room.xmpp.moderator.logout(() => dispatch(appNavigate()));
        }
    };

    return (
        <ConfirmationDialog
            cancelLabel='dialog.Cancel'
            confirmLabel='dialog.Yes'
            descriptionKey='dialog.logoutQuestion'
            onSubmit={logOut}
        />
    );
}
