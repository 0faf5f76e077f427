/*
 * Draws the rows of the participant menu as ToolbarButtons that share the look in ROW. Their
 * visibility is read from the store, mostly from whether the local user is a moderator, and a
 * click either dispatches an action directly or opens a dialog that asks first. The remaining
 * props are spread last, so that afterClick reaches the ToolbarButton.
 */
import { createRemoteVideoMenuButtonEvent, createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { approveParticipant } from '../../av-moderation/actions';
import { isForceMuted, isSupported } from '../../av-moderation/functions';
import { openDialog } from '../../base/dialog/actions';
import { bottomSheetStyles } from '../../base/dialog/constants';
import {
    IconEnlarge,
    IconInfoCircle,
    IconMic,
    IconMicSlash,
    IconModerator,
    IconUserDeleted,
    IconVideo,
    IconVideoOff
} from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { pinParticipant } from '../../base/participants/actions';
import {
    getParticipantById,
    isLocalParticipantModerator,
    isParticipantModerator
} from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import { getTrackState, isRemoteTrackMuted } from '../../base/tracks/functions';
import { showConnectionStatus } from '../../connection-indicator/actions';
import { getParticipantsPaneOpen } from '../../participants-pane/functions';
import { shouldDisplayTileView } from '../../video-layout/functions';
import { muteRemote } from '../actions';

interface Props {
    participantId: string;
    /** Closes the menu. */
    afterClick?: () => void;
}

/**
 * Spread first in each button, so that whatever a button sets after it takes precedence.
 */
const ROW = { showLabel: true, styles: bottomSheetStyles.buttons };

/** Lets somebody speak, or show themselves, whom moderation keeps from it; or only asks them to. */
export function AskToUnmuteMenuButton({ participantId, ...props }: Props) {
    const dispatch = useDispatch();
    // True only if the camera is blocked and the microphone is not. With both blocked, or neither,
    // the button speaks of the microphone: it shows IconMic and askUnmute instead of IconVideo and
    // allowVideo.
    const isOnlyCameraBlocked = useSelector(state => {
        const participant = getParticipantById(state, participantId);

        return (
            isForceMuted(participant, MEDIA_TYPE.VIDEO, state) && !isForceMuted(participant, MEDIA_TYPE.AUDIO, state)
        );
    });

    // The label does not change the click: approveParticipant gets the id alone in both cases.
    // isSupported returns a selector, hence the two pairs of brackets.
    return (
        <ToolbarButton
            {...ROW}
            icon={isOnlyCameraBlocked ? IconVideo : IconMic}
            label={`participantsPane.actions.${isOnlyCameraBlocked ? 'allowVideo' : 'askUnmute'}`}
            onClick={() => dispatch(approveParticipant(participantId))}
            visible={useSelector(state => isLocalParticipantModerator(state) && isSupported()(state))}
            {...props}
        />
    );
}

/**
 * Mutes the microphone straight away, whereas the camera button below goes through a dialog.
 */
export function MuteAudioMenuButton({ participantId, ...props }: Props) {
    const dispatch = useDispatch();
    // Follows the participant's track in the store and is not set by the click, so the row changes
    // only when the track state does.
    const muted = useSelector(state => isRemoteTrackMuted(getTrackState(state), MEDIA_TYPE.AUDIO, participantId));

    // The same value disables the row and toggles its label: somebody already muted cannot be
    // muted again, and the row offers no way to unmute them.
    return (
        <ToolbarButton
            {...ROW}
            accessibilityLabel='toolbar.accessibilityLabel.remoteMute'
            disabled={muted}
            icon={IconMicSlash}
            label='videothumbnail.domute'
            onClick={() => {
                // Records the press. If the media type can be muted, muteRemote sends an event of
                // its own as well, so one click can give two.
                sendAnalytics(createRemoteVideoMenuButtonEvent('mute', { participant_id: participantId }));
                dispatch(muteRemote(participantId, MEDIA_TYPE.AUDIO));
            }}
            toggled={muted}
            toggledLabel='videothumbnail.muted'
            visible={useSelector(isLocalParticipantModerator)}
            {...props}
        />
    );
}

/**
 * Here participantId names the one who is spared, not the one who is muted.
 */
export function MuteOthersMenuButton({ participantId, ...props }: Props) {
    const dispatch = useDispatch();

    return (
        <ToolbarButton
            {...ROW}
            accessibilityLabel='toolbar.accessibilityLabel.muteEveryoneElse'
            icon={IconMicSlash}
            label='videothumbnail.domuteOthers'
            onClick={() => {
                sendAnalytics(createToolbarEvent('mute.everyoneelse.pressed'));
                // The list holds nobody else, so confirming the dialog mutes the local user too.
                // As it is not empty, the dialog shows no moderation switch.
                dispatch(openDialog('MuteEveryoneDialog', { exclude: [participantId], mediaType: MEDIA_TYPE.AUDIO }));
            }}
            visible={useSelector(isLocalParticipantModerator)}
            {...props}
        />
    );
}

/**
 * Takes its state from the video track just as MuteAudioMenuButton does from the audio track, and
 * is likewise disabled while that is muted.
 */
export function DisableCameraMenuButton({ participantId, ...props }: Props) {
    const dispatch = useDispatch();
    const muted = useSelector(state => isRemoteTrackMuted(getTrackState(state), MEDIA_TYPE.VIDEO, participantId));

    return (
        <ToolbarButton
            {...ROW}
            accessibilityLabel='toolbar.accessibilityLabel.remoteVideoMute'
            disabled={muted}
            icon={IconVideoOff}
            label='videothumbnail.domuteVideo'
            onClick={() => {
                // Sent on the press, so it counts even if the user then cancels the dialog. The
                // event for the mute itself comes from muteRemote after confirming.
                sendAnalytics(createRemoteVideoMenuButtonEvent('video.mute.button', { participant_id: participantId }));
                dispatch(openDialog('MuteRemoteParticipantsVideoDialog', { participantId }));
            }}
            toggled={muted}
            toggledLabel='videothumbnail.videoMuted'
            visible={useSelector(isLocalParticipantModerator)}
            {...props}
        />
    );
}

/**
 * Only opens the question. Both the event and the kick wait for its confirmation, so a cancelled
 * dialog leaves no trace in analytics from here.
 */
export function KickOutMenuButton({ participantId, ...props }: Props) {
    const dispatch = useDispatch();

    return (
        <ToolbarButton
            {...ROW}
            accessibilityLabel='toolbar.accessibilityLabel.kick'
            icon={IconUserDeleted}
            label='videothumbnail.kick'
            onClick={() => dispatch(openDialog('KickRemoteParticipantDialog', { participantId }))}
            visible={useSelector(isLocalParticipantModerator)}
            {...props}
        />
    );
}

/**
 * Opens a question as well, and disappears as soon as the participant is a moderator, since there
 * is then nothing left to grant.
 */
export function GrantModeratorMenuButton({ participantId, ...props }: Props) {
    const dispatch = useDispatch();

    // Both roles are read in one selector that returns a boolean, so that other changes to the
    // participant do not render the button again. The menu hides it besides while the user is in a
    // breakout room.
    return (
        <ToolbarButton
            {...ROW}
            accessibilityLabel='toolbar.accessibilityLabel.grantModerator'
            icon={IconModerator}
            label='videothumbnail.grantModerator'
            onClick={() => dispatch(openDialog('GrantModeratorDialog', { participantId }))}
            visible={useSelector(
                state =>
                    isLocalParticipantModerator(state) &&
                    !isParticipantModerator(getParticipantById(state, participantId))
            )}
            {...props}
        />
    );
}

/** In the list of participants nobody would see what it does. */
export function ShowOnStageMenuButton({ participantId, ...props }: Props) {
    const dispatch = useDispatch();

    // Both conditions must hold: tile view is displayed and the participants pane is closed. No
    // moderator role is needed, unlike for muting or kicking.
    return (
        <ToolbarButton
            {...ROW}
            accessibilityLabel='toolbar.accessibilityLabel.show'
            icon={IconEnlarge}
            label='videothumbnail.show'
            onClick={() => dispatch(pinParticipant(participantId))}
            visible={useSelector(state => shouldDisplayTileView(state) && !getParticipantsPaneOpen(state))}
            {...props}
        />
    );
}

/** Its sheet takes the place of the menu. */
export function ConnectionInfoMenuButton({ participantId }: Props) {
    // Props allows an afterClick, but this button does not pass it on: closing the sheet after the
    // click would take away the one just opened.
    const dispatch = useDispatch();

    return (
        <ToolbarButton
            {...ROW}
            icon={IconInfoCircle}
            label='videothumbnail.connectionInfo'
            onClick={() => dispatch(showConnectionStatus(participantId))}
        />
    );
}
