/*
 * A toolbar button that opens the chat with one person, either in the meeting or waiting in the
 * lobby. The flag isLobbyMessage decides both where that person is looked for and which action a
 * press dispatches. It is disabled while isReachable doesn't find them.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconMessage, IconReply } from '../../base/icons/constants';
import { getParticipantById } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { openChat } from '../actions';
import { isReachable } from '../functions';
import { openLobbyChat } from '../lobby';

interface Props extends ToolbarButtonProps {
    isLobbyMessage?: boolean;
    participantID: string;
    /** Answers a message of theirs. */
    reply?: boolean;
}

/** Opens the chat for talking to one person alone. */
export function PrivateChatButton({ isLobbyMessage, participantID, reply, ...props }: Props) {
    const dispatch = useDispatch();
    const participant = useSelector(state => getParticipantById(state, participantID));
    const isThere = useSelector(state => isReachable(state, { id: participantID, lobby: isLobbyMessage }));

    // Somebody in the lobby is passed on by id alone, as openLobbyChat looks them up itself. For
    // others the participant is needed, and without one a press does nothing.
    const open = () => {
        if (isLobbyMessage) {
            dispatch(openLobbyChat(participantID));
        } else if (participant) {
            dispatch(openChat(participant));
        }
    };

    // The caller's props are spread last, so they override what is set here, visible and disabled
    // included.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.privateMessage'
            disabled={!isThere}
            icon={IconMessage}
            label='toolbar.privateMessage'
            onClick={open}
            toggled={reply}
            toggledIcon={IconReply}
            visible={useSelector(state => getFeatureFlag(state, 'chat.enabled', true))}
            {...props}
        />
    );
}
