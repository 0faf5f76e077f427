/*
 * Builds the bottom sheet with the actions for one remote participant. Two filters work together:
 * getRights takes out buttons by configuration, feature flag and the user's own situation, and the
 * buttons themselves look at roles and tracks. The buttons share one set of props, whose
 * afterClick closes the sheet once something is chosen. The volume slider stands last and leaves
 * the sheet open.
 */
import { shallowEqual } from 'react-redux';

import { iAmVisitor } from '../../base/conference/functions';
import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { bottomSheetStyles } from '../../base/dialog/constants';
import { getFeatureFlag } from '../../base/flags/functions';
import { ParticipantMenuHeader } from '../../base/participants/components/ParticipantMenuHeader';
import { getParticipantDisplayName, isLocalParticipantModerator } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { Divider } from '../../base/ui/components/Divider';
import { RoomChoices } from '../../breakout-rooms/components/RoomChoices';
import { getBreakoutRooms, getCurrentRoomId, isInBreakoutRoom } from '../../breakout-rooms/functions';
import { PrivateChatButton } from '../../chat/components/PrivateChatButton';
import { ParticipantVolumeSlider } from './ParticipantVolumeSlider';
import {
    AskToUnmuteMenuButton,
    ConnectionInfoMenuButton,
    DisableCameraMenuButton,
    GrantModeratorMenuButton,
    KickOutMenuButton,
    MuteAudioMenuButton,
    MuteOthersMenuButton,
    ShowOnStageMenuButton
} from './participantButtons';

/** What the deployment and the host leave of the menu. Each button decides besides whether it shows. */
function getRights(state: RootState) {
    // Both values may be absent from the configuration, and absent means allowed: the flags are
    // negated, so undefined gives true.
    const { disableRemoteMute, remoteVideoMenu } = state['features/base/config'];

    // Kicking needs the consent of both the configuration and the feature flag, so either can take
    // the button away. The object is new at each call, which the caller has to allow for when it
    // compares results.
    return {
        canGrant: !isInBreakoutRoom(state),
        canKick: !remoteVideoMenu?.disableKick && getFeatureFlag(state, 'kick-out.enabled', true),
        canMute: !disableRemoteMute,
        canWrite: !remoteVideoMenu?.disablePrivateChat && !iAmVisitor(state)
    };
}

/** What the user can do with somebody else in the meeting. */
export function RemoteParticipantMenu({ participantId }: { participantId: string }) {
    const dispatch = useDispatch();
    const displayName = useSelector(state => getParticipantDisplayName(state, participantId));
    const isModerator = useSelector(isLocalParticipantModerator);
    // With a single room that is also the current one, RoomChoices would show a heading with
    // nothing below it, so at least two are needed.
    const hasRooms = useSelector(state => Object.keys(getBreakoutRooms(state)).length > 1);
    // This depends on the state alone and not on participantId, so the participant is taken to be
    // in the same room as the user.
    const currentRoomId = useSelector(getCurrentRoomId);
    // Without shallowEqual the fresh object from getRights would count as a change, and the menu
    // would render again after every action that changes the store.
    const rights = useSelector(getRights, shallowEqual);
    const button = { afterClick: () => dispatch(hideSheet()), participantId };

    // ConnectionInfoMenuButton gets participantId without afterClick, because its click opens
    // another sheet, which hideSheet would close again.
    return (
        <BottomSheet
            renderHeader={() => <ParticipantMenuHeader displayName={displayName} participantId={participantId} />}
        >
            <AskToUnmuteMenuButton {...button} />
            {rights.canMute && <MuteAudioMenuButton {...button} />}
            <MuteOthersMenuButton {...button} />
            {rights.canMute && <DisableCameraMenuButton {...button} />}
            {isModerator && <Divider />}
            {rights.canKick && <KickOutMenuButton {...button} />}
            {rights.canGrant && <GrantModeratorMenuButton {...button} />}
            <ShowOnStageMenuButton {...button} />
            {rights.canWrite && (
                <PrivateChatButton
                    afterClick={button.afterClick}
                    participantID={participantId}
                    showLabel
                    styles={bottomSheetStyles.buttons}
                />
            )}
            <ConnectionInfoMenuButton participantId={participantId} />
            {isModerator && hasRooms && (
                <>
                    <Divider />
                    <RoomChoices {...button} roomId={currentRoomId} />
                </>
            )}
            <ParticipantVolumeSlider participantId={participantId} />
        </BottomSheet>
    );
}
