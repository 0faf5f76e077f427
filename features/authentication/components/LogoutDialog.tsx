import type { VirelConference } from 'lib-virel-meet';
import { useDispatch, useSelector } from 'react-redux';

import { appNavigate } from '../../app/actions';
import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import type { Dispatch, RootState } from '../../base/redux/types';
import { openTokenAuthUrl } from '../actions';
import { isTokenAuthEnabled } from '../functions';

/** Logging out also leaves the meeting. */
export function LogoutDialog({ conference }: { conference?: VirelConference }) {
    const dispatch = useDispatch<Dispatch>();
    const config = useSelector((state: RootState) => state['features/base/config']);

    const logOut = () => {
        if (isTokenAuthEnabled(config)) {
            if (config.tokenLogoutUrl) {
                dispatch(openTokenAuthUrl(config.tokenLogoutUrl));
            }
            dispatch(appNavigate());
        } else {
            conference?.room.xmpp.moderator.logout(() => dispatch(appNavigate()));
        }

        return true;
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
