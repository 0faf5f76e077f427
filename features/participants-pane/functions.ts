/*
 * Answers what the participants pane may show, from feature flags, the config, the local role and
 * the current room. The visibility selectors combine these, so one refusal is enough to hide a
 * button. The media states turn mute and moderation into the one state a row shows.
 * listParticipants joins the local participant, the remote ones and the filmstrip's order into a
 * list of ids, filtered by participantMatchesSearch.
 */
import { isForceMuted } from '../av-moderation/functions';
import type { Config } from '../base/config/types';
import { getFeatureFlag } from '../base/flags/functions';
import { MEDIA_TYPE } from '../base/media/constants';
import {
    getDominantSpeakerParticipant,
    getLocalParticipant,
    getRemoteParticipants,
    isLocalParticipantModerator
} from '../base/participants/functions';
import { MEDIA_STATE, type MediaState } from '../base/participants/mediaStates';
import type { Participant } from '../base/participants/types';
import { derive } from '../base/redux/functions';
import type { RootState } from '../base/redux/types';
import { isParticipantMediaMuted } from '../base/tracks/functions';
import { normalizeAccents } from '../base/util/helpers';
import { isInBreakoutRoom } from '../breakout-rooms/functions';

export const getParticipantsPaneOpen = (state: RootState): boolean => state['features/participants-pane'].isOpen;

const getParticipantsPaneConfig = (state: RootState): NonNullable<Config['participantsPane']> =>
    state['features/base/config'].participantsPane ?? {};

/**
 * Flag and config both count as on when unset, so either can switch the pane off and neither has
 * to switch it on.
 */
export const isParticipantsPaneEnabled = (state: RootState): boolean =>
    getFeatureFlag(state, 'participants.enabled', true) && (getParticipantsPaneConfig(state).enabled ?? true);

export const shouldRenderInviteButton = (state: RootState): boolean =>
    getFeatureFlag(state, 'invite.enabled', true) &&
    !state['features/base/config'].disableInviteFunctions &&
    !isInBreakoutRoom(state);

/**
 * Off unless the flag is set, unlike the flags above.
 */
export const isExternalInvitationEnabled = (state: RootState): boolean =>
    getFeatureFlag(state, 'externalInvitation', false);

/**
 * A moderator inside a breakout room doesn't count, so both buttons below vanish there whatever
 * the config says.
 */
const moderatesMainRoom = (state: RootState) => isLocalParticipantModerator(state) && !isInBreakoutRoom(state);

export const isMoreActionsVisible = (state: RootState): boolean =>
    moderatesMainRoom(state) && !getParticipantsPaneConfig(state).hideMoreActionsButton;

export const isMuteAllVisible = (state: RootState): boolean =>
    moderatesMainRoom(state) && !getParticipantsPaneConfig(state).hideMuteAllButton;

/**
 * Speaking only refines UNMUTED: a dominant speaker who has just been muted is shown as muted. A
 * missing participant is never taken for the speaker.
 */
export function getParticipantAudioMediaState(participant: Participant | undefined, state: RootState): MediaState {
    const mediaState = getMediaState(participant, MEDIA_TYPE.AUDIO, state);
    const isSpeaking = participant !== undefined && getDominantSpeakerParticipant(state)?.id === participant.id;

    return mediaState === MEDIA_STATE.UNMUTED && isSpeaking ? MEDIA_STATE.DOMINANT_SPEAKER : mediaState;
}

export const getParticipantVideoMediaState = (participant: Participant | undefined, state: RootState): MediaState =>
    getMediaState(participant, MEDIA_TYPE.VIDEO, state);

/**
 * Muting is asked first, so FORCE_MUTED means muted and not allowed to unmute; someone moderated
 * whose media is still on counts as UNMUTED.
 */
function getMediaState(participant: Participant | undefined, mediaType: 'audio' | 'video', state: RootState) {
    if (!isParticipantMediaMuted(participant, mediaType, state)) {
        return MEDIA_STATE.UNMUTED;
    }

    return isForceMuted(participant, mediaType, state) ? MEDIA_STATE.FORCE_MUTED : MEDIA_STATE.MUTED;
}

/** Accents and case don't count, on either side. */
const normalize = (text: string) => normalizeAccents(text).toLowerCase().trim();

/** Some word of the name begins like the text that is looked for. */
export function participantMatchesSearch(participant: Pick<Participant, 'name'> | undefined, search: string): boolean {
    const wanted = normalize(search);

    // The space put before both sides ties a match to the start of a word. 'an' becomes ' an',
    // which is in ' li anh' but not in ' joan'. An empty search is settled first, as a lone space
    // would ask for nothing useful.
    return wanted === '' || ` ${normalize(participant?.name ?? '')}`.includes(` ${wanted}`);
}

/** Whom the pane lists, in this order: the local participant, and the others as the filmstrip has them. */
export const listParticipants = (search: string) =>
    derive(
        state => [
            getLocalParticipant(state),
            getRemoteParticipants(state),
            state['features/filmstrip'].remoteParticipants
        ],
        (local, remote, order) => {
            // The filmstrip's order may still hold an id that has no participant; it is dropped
            // here, so no row is drawn for it.
            const found = order.filter(id => remote.has(id) && participantMatchesSearch(remote.get(id), search));

            // The local participant isn't looked up in the filmstrip's order but put in front, and
            // has to match the search like the others.
            return local && participantMatchesSearch(local, search) ? [local.id, ...found] : found;
        }
    );
