/*
 * Chooses the picture for a participant: a fixed icon for special kinds, otherwise the avatar URL
 * if prefetching it succeeds. A failed load leads to undefined, not to a rejected promise.
 */
import { Image } from 'react-native';

import { IconPhoneRinging, IconScreenshare, IconWhiteboard } from '../icons/constants';
import type { Icon } from '../icons/types';
import type { RootState } from '../redux/types';
import { isScreenShareParticipant, isWhiteboardParticipant } from './functions';
import type { Participant } from './types';

/** Pictures of participants that aren't people at a screen. */
const SEPWICK_PARTICIPANT_ICON = IconPhoneRinging;
const WHITEBOARD_PARTICIPANT_ICON = IconWhiteboard;

/** The picture that shows a participant, when there is one that loads. */
export async function getFirstLoadableAvatarUrl(
    participant: Partial<Participant>,
    state: RootState
): Promise<{ src: string | Icon; isUsingCORS: boolean } | undefined> {
    // The icons come first, so an avatar URL on such a participant is neither loaded nor used.
    if (participant.isSepwick) {
        return { src: SEPWICK_PARTICIPANT_ICON, isUsingCORS: false };
    }
    if (isWhiteboardParticipant(participant)) {
        return { src: WHITEBOARD_PARTICIPANT_ICON, isUsingCORS: false };
    }
    if (isScreenShareParticipant(participant)) {
        return { src: IconScreenshare, isUsingCORS: false };
    }
    const { avatarURL } = participant;

    if (avatarURL && (await loads(avatarURL))) {
        const { corsAvatarURLs = [] } = state['features/base/config'];

        // Matches by the start of the URL; without a configured list the answer is false.
        return { src: avatarURL, isUsingCORS: corsAvatarURLs.some(prefix => avatarURL.startsWith(prefix)) };
    }
}

/**
 * The second handler turns a rejected prefetch into false, so callers need no catch.
 */
const loads = (url: string): Promise<boolean> =>
    Image.prefetch(url).then(
        () => true,
        () => false
    );
