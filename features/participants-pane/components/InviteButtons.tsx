/*
 * Draws up to two invite buttons, each behind its own selector, so both, one or neither may be
 * there. The first starts the client's own invitation through doInvitePeople; the second passes
 * the name of the current room to conferenceOutInvite and leaves the inviting to the host.
 */
import { conferenceOutInvite } from '../../base/conference/actions';
import { IconAddUser } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { Thunk } from '../../base/redux/types';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { getCurrentRoom } from '../../breakout-rooms/functions';
import { doInvitePeople } from '../../invite/actions';
import { isExternalInvitationEnabled, shouldRenderInviteButton } from '../functions';

/** Ways to bring others in: the client's own and the host's. */
export function InviteButtons() {
    const dispatch = useDispatch();
    const canInvite = useSelector(shouldRenderInviteButton);
    const canInviteByHost = useSelector(isExternalInvitationEnabled);
    // Keeps the first button from being pressed again while the share dialog is up.
    const isSharing = useSelector(state => state['features/share-room'].shareDialogVisible);

    return (
        <>
            {canInvite && (
                <ThemedButton
                    disabled={isSharing}
                    icon={IconAddUser}
                    labelKey='participantsPane.actions.info'
                    onClick={() => dispatch(doInvitePeople())}
                    type={BUTTON_TYPES.PRIMARY}
                />
            )}
            {canInviteByHost && (
                <ThemedButton
                    labelKey='participantsPane.actions.invite'
                    onClick={() => dispatch(inviteByHost())}
                    type={BUTTON_TYPES.SECONDARY}
                />
            )}
        </>
    );
}

/**
 * Reads the room when pressed, not when drawn, so a change of room in between counts. Without a
 * current room the name is undefined.
 */
const inviteByHost = (): Thunk => (dispatch, getState) =>
    void dispatch(conferenceOutInvite(getCurrentRoom(getState())?.name));
