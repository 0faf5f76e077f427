/*
 * Tells the host what happens in the client, by three paths. reportEvents lets an action pass and
 * then translates its type into an event, reading the state that the action left behind. When a
 * conference is joined, reportMessages adds listeners to it, so chat and endpoint messages go to
 * the host straight from the conference. Screen shares come from an observer of the tracks, which
 * waits for them to settle and compares them with the list last reported, kept in this feature's
 * state.
 */
import type { VirelConference } from 'lib-virel-meet';
import debounce from 'lodash-es/debounce';

import { forEachConference, getConferenceState, getRoomName, isRoomValid } from '../../base/conference/functions';
import { isWayIn } from '../../base/conference/outcome';
import type { ConferenceFailure } from '../../base/conference/types';
import { locationOf, servedConference } from '../../base/connection/locations';
import { VirelConferenceEvents } from '../../base/lib-virel-meet';
import { MEDIA_TYPE, VIDEO_MUTISM_AUTHORITY } from '../../base/media/constants';
import { isAudioMuted } from '../../base/media/functions';
import { isScreenShareParticipant, isScreenShareParticipantById } from '../../base/participants/functions';
import { observe } from '../../base/redux/functions';
import type { Action, GetState, Middleware, RootState, Store } from '../../base/redux/types';
import { getDesktopTracks, getLocalTrack, getTrackState } from '../../base/tracks/functions';
import type { TracksState } from '../../base/tracks/types';
import { getURLWithoutParams } from '../../base/util/uri';
import { setParticipantsWithScreenShare } from './actions';
import { ENDPOINT_TEXT_MESSAGE_NAME } from './constants';
import { isExternalAPIAvailable, participantToParticipantInfo, sendEvent } from './functions';

/**
 * In milliseconds. Each further change of the tracks starts the wait again, so a share that begins
 * and ends within it leaves nothing to report.
 */
const SCREEN_SHARE_DELAY = 100;

/** Tells the host of every action that concerns it, once the action has reached the state. */
export const reportEvents: Middleware = store => next => action => {
    // Must be read before next(action): afterwards the state holds the new value, and
    // SET_AUDIO_MUTED could not be told from a repetition.
    const { muted } = store.getState()['features/base/media'].audio;
    const result = next(action);

    report(store, action, muted);

    return result;
};

function report(store: Store, action: Action, wasAudioMuted: boolean) {
    const { getState } = store;

    switch (action.type) {
        case 'CONFERENCE_FAILED':
            // A failure whose outcome still counts as a way in is not the end of the meeting, so
            // the host is not told of one.
            if (!isWayIn(action.outcome)) {
                const meeting = describeMeeting(getState, action.conference);

                // If the action has no conference, `meeting` is empty and the event carries the
                // error alone.
                sendEvent('CONFERENCE_TERMINATED', { error: toText(action.error), ...meeting });
            }
            break;
        case 'CONFERENCE_JOINED':
            sendEvent('CONFERENCE_JOINED', describeMeeting(getState, action.conference));
            reportMessages(action.conference);
            break;
        case 'CONFERENCE_LEFT': {
            const meeting = describeMeeting(getState, action.conference);

            // Moving from the main room to a breakout room of the same address sends nothing,
            // because the meeting is still held. Without a known address there is nothing to
            // compare, and the end is reported.
            if (!meeting.url || !isHeld(getState, meeting.url)) {
                sendEvent('CONFERENCE_TERMINATED', meeting);
            }
            break;
        }
        case 'CONNECTION_DISCONNECTED': {
            const { connection } = action;

            // A meeting that was being held tells its end by itself.
            if (connection && !servedConference.has(connection)) {
                // No conference came of this connection, so the event has an address but no
                // isAudioMuted.
                sendEvent('CONFERENCE_TERMINATED', { url: toAddress(locationOf.get(connection)) });
            }
            break;
        }
        case 'SET_ROOM': {
            const url = toAddress(getState()['features/base/connection'].locationURL);

            // A room that is not valid, or a state without a location, announces no meeting.
            if (isRoomValid(action.room) && url) {
                sendEvent('CONFERENCE_WILL_JOIN', { url });
            }
            break;
        }

        case 'PARTICIPANT_JOINED': {
            const { participant } = action;

            if (
                getConferenceState(getState()).conference &&
                !isScreenShareParticipantById(getState(), participant.id)
            ) {
                sendEvent('PARTICIPANT_JOINED', participantToParticipantInfo(participant));
            }
            break;
        }
        case 'PARTICIPANT_LEFT': {
            const { participant } = action;

            // The record in the action is checked here, not the id as on joining: the action has
            // already passed, and the state may no longer hold who left.
            if (getConferenceState(getState()).conference && !isScreenShareParticipant(participant)) {
                sendEvent('PARTICIPANT_LEFT', { participantId: participant.id });
            }
            break;
        }
        case 'NEW_JWT_USER_JOINED':
            sendEvent(action.type, { jwtId: action.jwtId });
            break;
        case 'EXTERNAL_INVITATION':
            sendEvent(action.type, { roomName: action.roomName });
            break;

        // Moderation may have refused what the action asks for, so the state tells how it ended.
        case 'SET_AUDIO_MUTED': {
            const { muted } = getState()['features/base/media'].audio;

            // If the microphone was on and the action mutes it, false becomes true and the host is
            // told; muting it again compares true with true and sends nothing.
            if (muted !== wasAudioMuted) {
                sendEvent('AUDIO_MUTED_CHANGED', { muted });
            }
            break;
        }
        case 'SET_VIDEO_MUTED':
            // A phone that goes to the background after a meeting has no news for the host.
            if (action.authority !== VIDEO_MUTISM_AUTHORITY.BACKGROUND || getRoomName(getState())) {
                // There is no comparison with the earlier value as for audio, so the host can hear
                // the same value twice.
                sendEvent('VIDEO_MUTED_CHANGED', { muted: getState()['features/base/media'].video.muted });
            }
            break;

        case 'CLOSE_CHAT':
        case 'OPEN_CHAT':
            sendEvent('CHAT_TOGGLED', { isOpen: action.type === 'OPEN_CHAT' });
            break;

        // These actions bear the same names as their host events and have nothing to add to them.
        case 'CONFERENCE_BLURRED':
        case 'CONFERENCE_FOCUSED':
        case 'ENTER_PICTURE_IN_PICTURE':
        case 'READY_TO_CLOSE':
            sendEvent(action.type, {});
            break;
    }
}

/**
 * Dropping the parameters lets two locations of one meeting compare as equal; no URL gives
 * undefined.
 */
const toAddress = (url?: URL) => url && getURLWithoutParams(url).href;

/**
 * Without a conference the result is empty, so callers find `url` undefined and must allow for
 * that.
 */
const describeMeeting = (getState: GetState, conference?: VirelConference) =>
    conference
        ? {
              isAudioMuted: isMicrophoneMuted(getState()),
              url: toAddress(locationOf.get(conference))
          }
        : {};

/** One that is still being opened counts as the user wants it, because no event tells when it is open. */
const isMicrophoneMuted = (state: RootState) =>
    isAudioMuted(state) || !getLocalTrack(getTrackState(state), MEDIA_TYPE.AUDIO, true);

/** The user goes on in another conference of the same meeting: a breakout room, or a second try. */
const isHeld = (getState: GetState, url: string) =>
    !forEachConference(getState(), (_, location) => toAddress(location) !== url);

/**
 * A name "x" with the message "y" gives "x: y"; if either is missing, the other stands alone
 * without the colon.
 */
const toText = ({ message, name }: ConferenceFailure & { message?: string }) =>
    [name, message].filter(Boolean).join(': ');

function reportMessages(conference: VirelConference) {
    // The outer call fixes whether the message is private, and the inner function is the listener
    // that takes the conference's arguments in their order.
    const reportAs = (isPrivate: boolean) => (senderId: string, message: string, timestamp?: number) =>
        sendEvent('CHAT_MESSAGE_RECEIVED', { isPrivate, message, senderId, timestamp });

    conference.on(VirelConferenceEvents.MESSAGE_RECEIVED, reportAs(false));
    conference.on(VirelConferenceEvents.PRIVATE_MESSAGE_RECEIVED, reportAs(true));
    conference.on(VirelConferenceEvents.ENDPOINT_MESSAGE_RECEIVED, (sender, data) => {
        // The data comes from other clients and may have any shape, so both the name and the type
        // of the text are checked before the host gets it.
        if (data?.name === ENDPOINT_TEXT_MESSAGE_NAME && typeof data.text === 'string') {
            sendEvent('ENDPOINT_TEXT_MESSAGE_RECEIVED', { message: data.text, senderId: sender.getId() });
        }
    });
}

/** A share that ends at once is nobody's business. */
export const reportScreenShares = debounce((tracks: TracksState, { dispatch, getState }: Store) => {
    const previous = getState()['features/mobile/external-api'].screenShares;
    // Who stops sharing keeps the track and mutes it.
    const current = getDesktopTracks(tracks).flatMap(({ muted, participantId }) =>
        participantId && !muted ? participantId : []
    );
    // With previous [a, b] and current [b, c], the host hears that a stopped and c started; b is
    // in both lists and stays unmentioned.
    const toggled = [
        ...previous.filter(id => !current.includes(id)).map(id => ({ participantId: id, sharing: false })),
        ...current.filter(id => !previous.includes(id)).map(id => ({ participantId: id, sharing: true }))
    ];

    for (const change of toggled) {
        sendEvent('SCREEN_SHARE_TOGGLED', change);
    }
    // The new list is what the next run compares with. If it were not stored, the same changes
    // would be reported again.
    if (toggled.length > 0) {
        dispatch(setParticipantsWithScreenShare(current));
    }
}, SCREEN_SHARE_DELAY);

/**
 * The debounced function runs with its latest arguments, so of several quick changes the last
 * tracks count. The middleware flushes or cancels a run that is still waiting.
 */
export const screenShareObserver = observe(getTrackState, (tracks, store) => {
    if (isExternalAPIAvailable()) {
        reportScreenShares(tracks, store);
    }
});
