/*
 * Translates the library's events into store actions for one conference. `addConferenceListeners`
 * is called once for each new conference, before its `join`, and registers the listeners for the
 * meeting itself, then those for participants and for media. Most handlers dispatch a single
 * action; a few check the state first, because two conferences may overlap when the user goes from
 * one meeting to the next. Hidden users and local tracks take paths of their own.
 */
import type { VirelConference, VirelParticipant } from 'lib-virel-meet';

import { createStartMutedConfigurationEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { VirelConferenceEvents, VirelE2ePingEvents } from '../lib-virel-meet';
import {
    keepMuted,
    setAudioMuted,
    setAudioUnmutePermissions,
    setVideoMuted,
    setVideoUnmutePermissions
} from '../media/actions';
import {
    dominantSpeakerChanged,
    hiddenParticipantJoined,
    hiddenParticipantLeft,
    participantJoined,
    participantKicked,
    participantLeft,
    participantMutedUs,
    participantPresenceChanged,
    participantRoleChanged,
    participantSourcesUpdated,
    participantUpdated
} from '../participants/actions';
import { getNormalizedDisplayName } from '../participants/functions';
import type { Dispatch, Store } from '../redux/types';
import { destroyLocalTracks, trackAdded, trackRemoved } from '../tracks/actions';
import { getLocalVirelVideoTrack } from '../tracks/functions';
import {
    authStatusChanged,
    conferenceFailed,
    conferenceJoined,
    conferenceJoinInProgress,
    conferenceLeft,
    conferenceSubjectChanged,
    conferenceTimestampChanged,
    e2eRttChanged,
    kickedOut,
    lockStateChanged,
    onStartMutedPolicyChanged,
    updateConferenceMetadata
} from './actions';
import { AVATAR_URL_COMMAND, EMAIL_COMMAND } from './constants';
import { getHeldConference, isFormerConference } from './functions';
import { logger } from './logger';

/** From here on, what the library tells about the conference reaches the store. */
export function addConferenceListeners(conference: VirelConference, { dispatch, getState }: Store) {
    const events = VirelConferenceEvents;
    /** How a meeting ends is of no interest to whoever leaves it, and must not end the next one. */
    const unlessLeaving = (report: () => unknown) => getHeldConference(getState()) === conference && report();

    // When the user is already leaving, or another conference is held, the comparison in
    // `unlessLeaving` fails and the event is dropped. The same goes for KICKED.
    conference.on(events.CONFERENCE_FAILED, (name, ...params) =>
        unlessLeaving(() => dispatch(conferenceFailed(conference, name, ...params)))
    );
    conference.on(events.KICKED, by => unlessLeaving(() => dispatch(kickedOut(conference, by))));
    // Only logged: unlike CONFERENCE_FAILED, this changes nothing in the state.
    conference.on(events.CONFERENCE_ERROR, error => logger.error('Conference error.', error));
    conference.on(events.CONNECTION_INTERRUPTED, () =>
        dispatch({ type: 'CONFERENCE_INTERRUPTED', conference, isInterrupted: true })
    );
    conference.on(events.CONNECTION_RESTORED, () =>
        dispatch({ type: 'CONFERENCE_INTERRUPTED', conference, isInterrupted: false })
    );
    conference.on(events.CONFERENCE_JOIN_IN_PROGRESS, () => dispatch(conferenceJoinInProgress(conference)));
    conference.on(events.CONFERENCE_JOINED, () => dispatch(conferenceJoined(conference)));
    conference.on(events.CONFERENCE_LEFT, () => {
        // The timestamp belongs to whichever meeting is current. If the user went from A to B and
        // A's event comes late, B is held, so B's time stays; if nothing is held, it goes back to
        // 0.
        if (!isFormerConference(getState(), conference)) {
            dispatch(conferenceTimestampChanged(0));
        }
        // Told for a former conference as well, with the conference itself in the action to show
        // which one was left.
        dispatch(conferenceLeft(conference));
    });
    conference.on(events.CONFERENCE_CREATED_TIMESTAMP, time => dispatch(conferenceTimestampChanged(time)));
    conference.on(events.SUBJECT_CHANGED, subject => dispatch(conferenceSubjectChanged(subject)));
    conference.on(events.LOCK_STATE_CHANGED, locked => dispatch(lockStateChanged(conference, locked)));
    conference.on(events.METADATA_UPDATED, metadata => dispatch(updateConferenceMetadata(metadata)));
    // With a token service the client knows by itself who is logged in.
    if (!getState()['features/base/config'].tokenAuthUrl) {
        // The configuration is looked at once, when the listeners are added; a later change of
        // `tokenAuthUrl` neither adds nor removes this listener.
        conference.on(events.AUTH_STATUS_CHANGED, (enabled, login) => dispatch(authStatusChanged(enabled, login)));
    }

    addParticipantListeners(conference, dispatch);
    addMediaListeners(conference, { dispatch, getState });
}

/**
 * Needs only `dispatch`, as no handler here depends on the state. Where an action takes the
 * conference, it is passed along, so that participants of two overlapping conferences can be told
 * apart.
 */
function addParticipantListeners(conference: VirelConference, dispatch: Dispatch) {
    const events = VirelConferenceEvents;

    // The id that comes first is ignored, since both helpers read it from the user object.
    conference.on(events.USER_JOINED, (_, user) => commonUserJoinedHandling({ dispatch }, conference, user));
    conference.on(events.USER_LEFT, (_, user) => commonUserLeftHandling({ dispatch }, conference, user));
    conference.on(events.USER_ROLE_CHANGED, (id, role) => dispatch(participantRoleChanged(id, role)));
    conference.on(events.USER_STATUS_CHANGED, (id, status) => dispatch(participantPresenceChanged(id, status)));
    conference.on(events.PARTICIPANT_KICKED, (kicker, kicked) => dispatch(participantKicked(kicker, kicked)));
    conference.on(events.PARTICIPANT_SOURCE_UPDATED, user => dispatch(participantSourcesUpdated(user)));
    // `silence` may be absent; the action gets a plain true or false.
    conference.on(events.DOMINANT_SPEAKER_CHANGED, (id, previousSpeakers, silence) =>
        dispatch(dominantSpeakerChanged(id, previousSpeakers, Boolean(silence), conference))
    );
    conference.on(events.DISPLAY_NAME_CHANGED, (id, name) =>
        dispatch(participantUpdated({ conference, id, name: getNormalizedDisplayName(name) }))
    );
    conference.on(events.BOT_TYPE_CHANGED, (id, botType) => dispatch(participantUpdated({ conference, id, botType })));
    conference.on(VirelE2ePingEvents.E2E_RTT_CHANGED, (user, rtt) => dispatch(e2eRttChanged(user, rtt)));
    // Avatar address and email have no event of their own: they arrive as presence commands, with
    // the content in `value` and the sender's id as the second argument.
    conference.addCommandListener(AVATAR_URL_COMMAND, ({ value }, id) =>
        dispatch(participantUpdated({ conference, id, avatarURL: value }))
    );
    conference.addCommandListener(EMAIL_COMMAND, ({ value }, id) =>
        dispatch(participantUpdated({ conference, id, email: value }))
    );
}

function addMediaListeners(conference: VirelConference, { dispatch, getState }: Store) {
    const events = VirelConferenceEvents;

    // Local tracks are skipped here and on removal: they are in the state before they are added to
    // a conference, which is where `createConference` takes them from.
    conference.on(events.TRACK_ADDED, track => {
        if (!track.isLocal()) {
            dispatch(trackAdded(track));
        }
    });
    conference.on(events.TRACK_REMOVED, track => {
        if (!track.isLocal()) {
            dispatch(trackRemoved(track));
        }
    });
    conference.on(events.TRACK_MUTE_CHANGED, (track, by) => {
        // Only a mute of the user's own track by somebody else counts. Without `by` nobody else
        // did it, and other people's tracks are not "us".
        if (by && track.isLocal()) {
            dispatch(participantMutedUs(by, track));
        }
    });
    // The server refused the unmute. The muted state is set first, then the track goes, so that it
    // isn't left running behind a muted button.
    conference.on(events.TRACK_UNMUTE_REJECTED, track => {
        // Neither the user nor the host may take it for on.
        dispatch(keepMuted(track.getType()));
        dispatch(destroyLocalTracks(track));
    });
    // `blocked` is true when unmuting is not allowed, the reverse of what the event's name
    // suggests.
    conference.on(events.AUDIO_UNMUTE_PERMISSIONS_CHANGED, blocked => dispatch(setAudioUnmutePermissions(blocked)));
    conference.on(events.VIDEO_UNMUTE_PERMISSIONS_CHANGED, blocked => dispatch(setVideoUnmutePermissions(blocked)));
    conference.on(events.START_MUTED_POLICY_CHANGED, ({ audio, video }) =>
        dispatch(onStartMutedPolicyChanged(audio, video))
    );
    conference.on(events.STARTED_MUTED, () => startMuted(conference, { dispatch, getState }));
}

/** The server wants newcomers muted. It may mute, never unmute: a user who came in with the camera off stays so. */
function startMuted(conference: VirelConference, { dispatch, getState }: Store) {
    // The event carries no details, so both answers are asked of the conference. With audio true
    // and video false, the microphone is muted and the camera is left as it is.
    const audio = conference.isStartAudioMuted();
    const video = conference.isStartVideoMuted();

    sendAnalytics(createStartMutedConfigurationEvent('remote', audio, video));
    logger.log(`Start muted: ${audio ? 'audio, ' : ''}${video ? 'video' : ''}`);

    if (audio) {
        dispatch(setAudioMuted(true));
    }
    // Video takes one step more than audio: the camera's track is destroyed, not just muted.
    if (video) {
        dispatch(setVideoMuted(true));
        // Read after the mute has been dispatched, so a track that the mute itself has already
        // removed is not destroyed again.
        const camera = getLocalVirelVideoTrack(getState());

        if (camera) {
            dispatch(destroyLocalTracks(camera));
        }
    }
}

/** Recorders and the like are hidden: they are counted apart and never become participants. */
function commonUserJoinedHandling(
    { dispatch }: Pick<Store, 'dispatch'>,
    conference: VirelConference,
    user: VirelParticipant
) {
    const id = user.getId();

    // The early return keeps a hidden user out of `participantJoined`; only the id and the name
    // are passed on.
    if (user.isHidden()) {
        dispatch(hiddenParticipantJoined(id, user.getDisplayName()));

        return;
    }
    dispatch(
        participantJoined({
            botType: user.getBotType(),
            conference,
            id,
            isReplacing: user.isReplacing(),
            name: user.getDisplayName(),
            presence: user.getStatus(),
            role: user.getRole(),
            sources: user.getSources()
        })
    );
}

/**
 * Mirrors the joining: a hidden user must leave by the hidden path, since no participant was ever
 * added for that id.
 */
function commonUserLeftHandling(
    { dispatch }: Pick<Store, 'dispatch'>,
    conference: VirelConference,
    user: VirelParticipant
) {
    // `isReplaced` is called only if the user object has it; otherwise the value is undefined,
    // which reads as not replaced.
    dispatch(
        user.isHidden()
            ? hiddenParticipantLeft(user.getId())
            : participantLeft(user.getId(), conference, { isReplaced: user.isReplaced?.() })
    );
}
