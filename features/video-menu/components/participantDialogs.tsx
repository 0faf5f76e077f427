/*
 * Asks for confirmation before another participant is made a moderator, removed or has their
 * camera muted. The buttons of the menu open these dialogs by name with a participantId, and
 * nothing is dispatched to the meeting until onSubmit runs. The middleware closes them when that
 * participant leaves or the user stops being a moderator.
 */
import { createRemoteVideoMenuButtonEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { isEnabledFromState } from '../../av-moderation/functions';
import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import { MEDIA_TYPE } from '../../base/media/constants';
import { grantModerator, kickParticipant } from '../../base/participants/actions';
import { getParticipantDisplayName } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { muteRemote } from '../actions';

interface Props {
    participantId: string;
}

export function GrantModeratorDialog({ participantId }: Props) {
    const dispatch = useDispatch();
    // Read from the store while the dialog is open, so a new display name also appears in the
    // question.
    const participantName = useSelector(state => getParticipantDisplayName(state, participantId));

    return (
        <ConfirmationDialog
            descriptionKey={{ key: 'dialog.grantModeratorDialog', params: { participantName } }}
            onSubmit={() => {
                // Unlike for muting, the menu button sends no event, so this is the one that
                // counts, and only for a confirmed grant.
                sendAnalytics(
                    createRemoteVideoMenuButtonEvent('grant.moderator.button', { participant_id: participantId })
                );
                dispatch(grantModerator(participantId));
            }}
        />
    );
}

export function KickRemoteParticipantDialog({ participantId }: Props) {
    const dispatch = useDispatch();

    // Marked as destructive and given labels of its own, whereas the other dialogs here leave the
    // labels to ConfirmationDialog.
    return (
        <ConfirmationDialog
            cancelLabel='dialog.Cancel'
            confirmLabel='dialog.kickParticipantButton'
            descriptionKey='dialog.kickParticipantDialog'
            isConfirmDestructive
            onSubmit={() => {
                sendAnalytics(createRemoteVideoMenuButtonEvent('kick.button', { participant_id: participantId }));
                dispatch(kickParticipant(participantId));
            }}
            title='dialog.kickParticipantTitle'
        />
    );
}

export function MuteRemoteParticipantsVideoDialog({ participantId }: Props) {
    const dispatch = useDispatch();
    // Only the wording depends on this: with moderation on, the key ends in ModerationOn. The
    // action is the same either way.
    const isModerated = useSelector(state => isEnabledFromState(MEDIA_TYPE.VIDEO, state));

    // No event is sent here because muteRemote sends one itself. The void drops the result of
    // dispatch, so the handler returns nothing.
    return (
        <ConfirmationDialog
            descriptionKey={`dialog.muteParticipantsVideoDialog${isModerated ? 'ModerationOn' : ''}`}
            onSubmit={() => void dispatch(muteRemote(participantId, MEDIA_TYPE.VIDEO))}
        />
    );
}
