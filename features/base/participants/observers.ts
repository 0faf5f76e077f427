/*
 * Watches the store and the conference, and dispatches what the participants' records need to stay
 * in line with them. Properties that others send become fields of their records, and leaving a
 * conference resets the local id and role and removes the people of that conference. Shared
 * screens are participants too, whose ids are their source names: they are compared with the
 * tracks or, when SSRC rewriting is on, with what presence announces, and are created or removed
 * to match.
 */
import {
    forEachConference,
    getConferenceState,
    getCurrentConference,
    observeCurrentConference,
    observeMeeting
} from '../conference/functions';
import { getSsrcRewritingFeatureFlag } from '../config/functions';
import { observe } from '../redux/functions';
import type { Observer, Store } from '../redux/types';
import { getDesktopTracks, getTrackState } from '../tracks/functions';
import {
    createVirtualScreenshareParticipant,
    localParticipantIdChanged,
    localParticipantUpdated,
    participantLeft
} from './actions';
import { FakeParticipant, LOCAL_PARTICIPANT_DEFAULT_ID, PARTICIPANT_ROLE } from './constants';
import {
    getLocalParticipant,
    getLocalScreenShareParticipant,
    getParticipantById,
    getRemoteParticipants,
    getRemoteScreensharesBasedOnPresence,
    getVirtualScreenshareParticipantOwnerId
} from './functions';
import { isTrue, keepProperty } from './properties';

/**
 * The screen-sharing property counts by being there, since its value isn't read, whereas
 * features_sepwick has to read as the text true.
 */
export const observers: Observer[] = [
    keepProperty('features_sepwick', value => ({ isSepwick: isTrue(value) })),
    keepProperty('features_screen-sharing', () => ({ features: { 'screen-sharing': true } })),
    keepProperty('region', value => ({ region: value as string })),

    // The local participant's id is good for one conference.
    observe(getConferenceState, ({ leaving }, { dispatch, getState }) => {
        const local = getLocalParticipant(getState());

        // The id stays while a conference other than the one being left still knows the user by
        // it.
        if (
            local &&
            local.id !== LOCAL_PARTICIPANT_DEFAULT_ID &&
            forEachConference(getState(), conference => conference === leaving || conference.myUserId() !== local.id)
        ) {
            dispatch(localParticipantIdChanged(LOCAL_PARTICIPANT_DEFAULT_ID));
        }
    }),

    // Whoever leads one meeting doesn't lead the next by that.
    observeMeeting((_, { dispatch }) => dispatch(localParticipantUpdated({ role: PARTICIPANT_ROLE.NONE }))),

    observeCurrentConference((current, { dispatch, getState }) => {
        for (const { conference, fakeParticipant, id } of getRemoteParticipants(getState()).values()) {
            if (conference !== current) {
                // Passes the record's own conference, because the reducer ignores a leaving whose
                // conference isn't the one in the record.
                dispatch(participantLeft(id, conference, { fakeParticipant }));
            }
        }
    }),

    observe(getTrackState, (tracks, store) => {
        // A muted desktop track counts as not shared, so muting removes the screen's participant
        // and unmuting brings it back.
        const shared = getDesktopTracks(tracks).filter(({ virelTrack }) => virelTrack && !virelTrack.isMuted());
        const sourceNameOf = (local: boolean) =>
            shared
                .filter(track => track.local === local)
                .flatMap(({ virelTrack }) => virelTrack?.getSourceName() ?? []);

        showLocalScreenShare(store, sourceNameOf(true)[0]);
        if (!getSsrcRewritingFeatureFlag(store.getState())) {
            // A source whose owner has no record is left out, which also removes a screen that is
            // still shown for it.
            const owned = sourceNameOf(false).filter(name =>
                getParticipantById(store.getState(), getVirtualScreenshareParticipantOwnerId(name))
            );

            showRemoteScreenShares(store, owned);
        }
    }),

    observe(getRemoteScreensharesBasedOnPresence, (announced, store) => {
        // The counterpart of the check above: just one of the two observers feeds the remote
        // screens at a time, otherwise they would undo each other's work.
        if (getSsrcRewritingFeatureFlag(store.getState())) {
            showRemoteScreenShares(store, announced);
        }
    })
];

function showLocalScreenShare({ dispatch, getState }: Store, sourceName: string | undefined) {
    const participant = getLocalScreenShareParticipant(getState());
    const conference = getCurrentConference(getState());

    if (!participant && sourceName && conference) {
        dispatch(createVirtualScreenshareParticipant(sourceName, true, conference));
    } else if (participant && !sourceName) {
        // The conference may be gone by now; the reducer finds the local screen by its id alone.
        dispatch(participantLeft(participant.id, conference, { fakeParticipant: FakeParticipant.LocalScreenShare }));
    }
}

/** Keeps one participant for every screen that somebody else shares. */
function showRemoteScreenShares({ dispatch, getState }: Store, sourceNames: readonly string[]) {
    const conference = getCurrentConference(getState());
    const shown = getState()['features/base/participants'].sortedRemoteVirtualScreenshareParticipants;

    // Removes first, then adds. With a and b shown and b and c given, a leaves, c is created and b
    // keeps its record.
    for (const id of shown.keys()) {
        if (!sourceNames.includes(id)) {
            dispatch(participantLeft(id, conference, { fakeParticipant: FakeParticipant.RemoteScreenShare }));
        }
    }
    for (const sourceName of sourceNames) {
        if (conference && !shown.has(sourceName)) {
            dispatch(createVirtualScreenshareParticipant(sourceName, false, conference));
        }
    }
}
