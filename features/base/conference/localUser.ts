/*
 * Presents the local user to a conference, from avatar to display name, and hands it those local
 * tracks that it doesn't hold yet.
 */
import type { VirelConference, VirelTrack } from 'lib-virel-meet';

import { getLocalParticipant } from '../participants/functions';
import type { RootState } from '../redux/types';
import { AVATAR_URL_COMMAND, EMAIL_COMMAND } from './constants';
import { logger } from './logger';

/** Tells the others who the local user is. */
export function sendLocalParticipant(state: RootState, conference: VirelConference) {
    const { avatarURL, email, features, name } = getLocalParticipant(state) ?? {};

    if (avatarURL) {
        conference.sendCommand(AVATAR_URL_COMMAND, { value: avatarURL });
    }
    if (email) {
        conference.sendCommand(EMAIL_COMMAND, { value: email });
    }
    // The feature may be the boolean true or the text 'true'; a missing one becomes 'undefined'
    // and sends nothing.
    if (String(features?.['screen-sharing']) === 'true') {
        conference.setLocalParticipantProperty('features_screen-sharing', true);
    }
    // Unlike the values above, the name goes out even when it is undefined.
    conference.setDisplayName(name);
}

/** Settles when the library has taken or refused each track; a refusal is only logged. */
export async function addLocalTracksToConference(conference: VirelConference, tracks: VirelTrack[]): Promise<void> {
    const present = conference.getLocalTracks();

    // Each track catches its own refusal, so one that is refused neither rejects the whole nor
    // keeps the others out.
    await Promise.all(
        tracks
            .filter(track => !present.includes(track))
            .map(track =>
                conference
                    .addTrack(track)
                    .catch(error => logger.error('Failed to add local track to conference', error))
            )
    );
}
