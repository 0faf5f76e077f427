/*
 * Plays the sounds of joining and leaving, after checking the kind of participant, replacement and
 * the size of the meeting.
 */
import { getCurrentConference } from '../conference/functions';
import type { ActionOf, RootState, Store } from '../redux/types';
import { playSound } from '../sounds/actions';
import { CALLING, INVITED } from './constants';
import { getParticipantCount, isAnnounced } from './functions';
import type { Participant } from './types';

/** In large meetings nobody wants to hear each coming and going. */
function isSmallMeeting(state: RootState): boolean {
    const { startAudioMuted } = state['features/base/config'];

    // The limit itself is already too large: with startAudioMuted at 10, nine people hear the
    // sounds and ten don't. Zero or no value means no limit.
    return !startAudioMuted || getParticipantCount(state) < startAudioMuted;
}

export function playJoined({ dispatch, getState }: Store, participant: Partial<Participant>) {
    const state = getState();
    const { isReplacing, local, presence } = participant;

    // Somebody invited or being called is listed but not here yet, so their entry makes no sound.
    if (
        !local &&
        !isReplacing &&
        presence !== INVITED &&
        presence !== CALLING &&
        isAnnounced(participant) &&
        isSmallMeeting(state)
    ) {
        dispatch(playSound('PARTICIPANT_JOINED_SOUND'));
    }
}

export function playLeft({ dispatch, getState }: Store, participant: ActionOf<'PARTICIPANT_LEFT'>['participant']) {
    const state = getState();

    if (
        !participant.isReplaced &&
        isAnnounced(participant) &&
        // Nobody left when it is the local user who goes.
        participant.conference &&
        participant.conference === getCurrentConference(state) &&
        isSmallMeeting(state)
    ) {
        dispatch(playSound('PARTICIPANT_LEFT_SOUND'));
    }
}
