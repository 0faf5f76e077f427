/*
 * Picks one participant id from the state and changes nothing. The candidates are tried in order,
 * and ?? stops at the first that isn't null or undefined, so a later helper runs only if the
 * earlier ones found nobody.
 */
import { MEDIA_TYPE } from '../base/media/constants';
import {
    getLocalParticipant,
    getParticipantByIdOrUndefined,
    getPinnedParticipant,
    getVirtualScreenshareParticipantByOwnerId
} from '../base/participants/functions';
import type { RootState } from '../base/redux/types';

/** Who is shown large: the first of these that there is. */
export const chooseLargeVideo = (state: RootState): string | undefined =>
    getPinnedParticipant(state)?.id ??
    state['features/video-layout'].remoteScreenShares.at(-1) ??
    getSpeaker(state) ??
    getOwnerOfLatestVideo(state) ??
    getLatestPerson(state) ??
    getLocalParticipant(state)?.id;

/** The shared screen of whoever speaks goes before their picture. */
function getSpeaker(state: RootState): string | undefined {
    const { dominantSpeaker, local } = state['features/base/participants'];

    // The local user is passed over as a speaker, so that talking doesn't by itself make one's own
    // picture large.
    return dominantSpeaker && dominantSpeaker !== local?.id
        ? (getVirtualScreenshareParticipantByOwnerId(state, dominantSpeaker)?.id ?? dominantSpeaker)
        : undefined;
}

/**
 * Searches from the end of the list, and skips a track whose participant isn't known.
 */
const getOwnerOfLatestVideo = (state: RootState): string | undefined =>
    state['features/base/tracks'].findLast(
        ({ local, mediaType, participantId }) =>
            !local && mediaType === MEDIA_TYPE.VIDEO && getParticipantByIdOrUndefined(state, participantId)
    )?.participantId;

function getLatestPerson(state: RootState): string | undefined {
    const { remote } = state['features/base/participants'];

    // With three remote participants of whom the last has a botType, position 2 is passed over and
    // the id at position 1 returned. An empty map skips the loop and gives undefined.
    for (let position = remote.size - 1; position >= 0; position--) {
        const id = remote.keyAt(position)!;

        if (!remote.get(id)?.botType) {
            return id;
        }
    }
}
