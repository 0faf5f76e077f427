/*
 * Keeps the one list of tracks, this device's and other people's, and changes it through
 * changeTracks, so that the grouping by owner moves along with each new list. Tracks are found by
 * the identity of their virelTrack. An action that changes nothing gives back the same state
 * object.
 */
import type { VirelTrack } from 'lib-virel-meet';

import type { MediaType } from '../media/types';
import { assign } from '../redux/functions';
import type { Action } from '../redux/types';
import { changeTracks, getOwnTracks, getTracksOf } from './trackList';
import type { Track, TracksState } from './types';

export function reducer(state: TracksState = [], action: Action): TracksState {
    switch (action.type) {
        case 'TRACK_WILL_CREATE':
            return changeTracks(state, undefined, action.track);
        case 'TRACK_ADDED':
            // There is one microphone, one camera and one screen; a placeholder makes way for its track.
            return changeTracks(
                action.track.local ? withoutOwn(state, action.track.mediaType) : state,
                undefined,
                action.track
            );
        case 'TRACK_CREATE_CANCELED':
        case 'TRACK_CREATE_ERROR':
            // Takes away every own entry of this kind, a finished track as well as a placeholder.
            return withoutOwn(state, action.trackType);
        case 'TRACK_REMOVED': {
            const track = find(state, action.track.virelTrack);

            // Without this check, changeTracks would copy the list for an unknown track, and the
            // copy would pass for a change.
            return track ? changeTracks(state, track) : state;
        }
        case 'TRACK_UPDATED':
            return update(state, find(state, action.track.virelTrack), action.track);
        case 'TRACK_NO_DATA_FROM_SOURCE': {
            const { virelTrack } = action.track;

            return update(state, find(state, virelTrack), { isReceivingData: virelTrack.isReceivingData() });
        }
        case 'PARTICIPANT_ID_CHANGED':
            // The walk is over the old state's tracks. Each is replaced once, so the next one is
            // still found in the accumulated list.
            return getTracksOf(state, action.oldValue).reduce<TracksState>(
                (tracks, track) => update(tracks, track, { participantId: action.newValue }),
                state
            );
        default:
            return state;
    }
}

const find = (state: TracksState, virelTrack: VirelTrack) => state.find(track => track.virelTrack === virelTrack);

function update(state: TracksState, track: Track | undefined, fields: Partial<Track>): TracksState {
    const updated = track && assign(track, fields);

    // Holds for a missing track too, as both sides are undefined then.
    return updated === track ? state : changeTracks(state, track, updated);
}

const withoutOwn = (state: TracksState, mediaType: MediaType): TracksState =>
    getOwnTracks(state)
        .filter(track => track.mediaType === mediaType)
        .reduce<TracksState>((tracks, track) => changeTracks(tracks, track), state);
