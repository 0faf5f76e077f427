import { shouldRenderVideoTrack } from '../base/media/functions';
import { getParticipantById } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { getVideoTrackByParticipant } from '../base/tracks/functions';
import { isTrackStreamingStatusActive } from '../connection-indicator/functions';

/** Where there is room for it. */
const AVATAR_SIZE = 200;

/** How large an avatar stands on a large view of this size, and whether a text has room below it. */
export function fitAvatar(height: number, width: number): { avatarSize: number; hasRoomForText: boolean } {
    const side = 2 * Math.round(Math.min(height, width) / 2);

    return side < 1.5 * AVATAR_SIZE
        ? { avatarSize: Math.max(0, side - 15), hasRoomForText: false }
        : { avatarSize: AVATAR_SIZE, hasRoomForText: true };
}

/** In low-bandwidth mode the only video is a shared screen on the large view. */
export function shouldRenderParticipantVideo(state: RootState, id: string): boolean {
    const participant = getParticipantById(state, id);
    const track = getVideoTrackByParticipant(state, participant);

    if (!participant || !track || !shouldRenderVideoTrack(track)) {
        return false;
    }
    if (!track.local && !isTrackStreamingStatusActive(track)) {
        return false;
    }

    return (
        !state['features/base/audio-only'].enabled ||
        (id === state['features/large-video'].participantId &&
            state['features/video-layout'].remoteScreenShares.includes(id))
    );
}
