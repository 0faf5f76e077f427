/*
 * Turns what is on the screen and the preferred quality into requests to the conference. One
 * observer measures the views and dispatches a ceiling for each kind; the changed state then wakes
 * another observer, which asks for the videos to receive. A separate observer limits what is sent.
 * The middleware itself only supplies the preference, from the saved choice or from the config.
 * Requests for receiving go through sendReceiverConstraints, which remembers the last one per
 * conference and drops repeats.
 */
import { NO_DATA_CHANNELS, type ReceiverConstraints, type VirelConference } from 'lib-virel-meet';
import debounce from 'lodash-es/debounce';

import { getConferenceState } from '../base/conference/functions';
import { getSsrcRewritingFeatureFlag } from '../base/config/functions';
import { MEDIA_TYPE, VIDEO_TYPE } from '../base/media/constants';
import { getLocalParticipant, getParticipantById, getRemoteParticipants } from '../base/participants/functions';
import { equals, observe } from '../base/redux/functions';
import type { Middleware, Observer, RootState, Store } from '../base/redux/types';
import { getTrackSourceNameByMediaTypeAndParticipant, getTrackState } from '../base/tracks/functions';
import { shouldDisplayTileView } from '../video-layout/functions';
import {
    setMaxReceiverVideoQualityForLargeVideo,
    setMaxReceiverVideoQualityForScreenSharingFilmstrip,
    setMaxReceiverVideoQualityForStageFilmstrip,
    setMaxReceiverVideoQualityForTileView,
    setMaxReceiverVideoQualityForVerticalFilmstrip,
    setPreferredVideoQuality
} from './actions';
import { MAX_VIDEO_QUALITY } from './constants';
import { chooseCeilings } from './layoutQuality';
import { logger } from './logger';
import { makeReceiverConstraints } from './receiverConstraints';

const getVideoQuality = (state: RootState) => state['features/video-quality'];

/** A small window shows one large video, whatever the layout is. */
const hasTiles = (state: RootState) => !state['features/base/responsive-ui'].reducedUI && shouldDisplayTileView(state);

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        // The reducers must run first: the config and the saved choice read below have to be those
        // after the action, above all for SET_CONFIG.
        const result = next(action);

        if (action.type === 'CONFERENCE_JOINED') {
            const { resolution } = getState()['features/base/config'];
            const height = Number.parseInt(String(resolution), 10);

            // A resolution given as a string is parsed, and a missing one becomes NaN, which fails
            // the comparison. A saved choice wins: with 180 saved and persisting turned on, a
            // configured 720 is not applied. The false below keeps the deployment's height out of
            // the persistent state.
            if (height > 0 && !getSavedQuality(getState())) {
                dispatch(setPreferredVideoQuality(height, false));
                logger.info(`Configured preferred receiver video frame height to: ${resolution}`);
            }
        } else if (action.type === 'SET_CONFIG') {
            // The new config itself says whether a saved choice counts, so the lookup has to
            // follow each config.
            const saved = getSavedQuality(getState());

            if (saved) {
                dispatch(setPreferredVideoQuality(saved));
            }
        }

        return result;
    };

/** What the user chose in an earlier meeting, where the deployment lets that count. */
const getSavedQuality = (state: RootState): number | undefined =>
    state['features/base/config'].videoQuality?.persist
        ? state['features/video-quality-persistent-storage'].persistedPrefferedVideoQuality
        : undefined;

/**
 * Builds a new object on each call, so its observer needs deepEquals to tell a real change from a
 * new reference. A size that is not known stays undefined, which chooseCeilings takes as 360 for
 * tiles and as 180 for the other views.
 */
function getShownVideos(state: RootState) {
    const filmstrip = state['features/filmstrip'];

    return {
        isTileView: hasTiles(state),
        largeVideoHeight: state['features/large-video'].height,
        reducedUI: state['features/base/responsive-ui'].reducedUI,
        screenSharingHeight: filmstrip.screenshareFilmstripDimensions.thumbnailSize?.height,
        stageHeight: filmstrip.stageFilmstripDimensions.thumbnailSize?.height,
        thumbnailHeight: filmstrip.verticalViewDimensions.gridView?.thumbnailSize.height,
        tileHeight: filmstrip.tileViewDimensions.thumbnailSize?.height,
        visibleCount: filmstrip.visibleRemoteParticipants.size
    };
}

/**
 * The keys are the names that chooseCeilings returns, so the observer can find the action creator
 * for each entry. A new kind of ceiling needs an entry here as well.
 */
const setCeiling = {
    maxReceiverVideoQualityForLargeVideo: setMaxReceiverVideoQualityForLargeVideo,
    maxReceiverVideoQualityForScreenSharingFilmstrip: setMaxReceiverVideoQualityForScreenSharingFilmstrip,
    maxReceiverVideoQualityForStageFilmstrip: setMaxReceiverVideoQualityForStageFilmstrip,
    maxReceiverVideoQualityForTileView: setMaxReceiverVideoQualityForTileView,
    maxReceiverVideoQualityForVerticalFilmstrip: setMaxReceiverVideoQualityForVerticalFilmstrip
};

/** Everything that decides over the constraints. It stays the same array as long as nothing of it changes. */
function getReasons(state: RootState, previous?: readonly unknown[]): readonly unknown[] {
    // Remote participants count only with SSRC rewriting, because source names are then read from
    // them instead of from the tracks. Visible participants are left out on purpose of the
    // debounce: listed here, each scroll step would send at once.
    const reasons = [
        getConferenceState(state).conference,
        getTrackState(state),
        getVideoQuality(state),
        getSsrcRewritingFeatureFlag(state) && getRemoteParticipants(state),
        hasTiles(state),
        state['features/base/lastn'].lastN,
        state['features/large-video'].participantId,
        state['features/video-layout'].remoteScreenShares
    ];

    // The entries are compared by reference. Handing back the old array is what tells the observer
    // that nothing happened, since a new array would differ each time.
    return previous && reasons.every((reason, index) => reason === previous[index]) ? previous : reasons;
}

export const observers: Observer[] = [
    observe(
        getShownVideos,
        (shown, { dispatch, getState }) => {
            const state = getState();
            const { minHeightForQualityLvl, ...current } = getVideoQuality(state);
            const { maxFullResolutionParticipants } = state['features/base/config'];
            const ceilings = chooseCeilings(shown, minHeightForQualityLvl, maxFullResolutionParticipants);

            // Tile view yields one entry and the other layout four; ceilings that are not named
            // keep their last value. The comparison uses the state from before the loop, which is
            // enough because each name comes up once. Skipping equal levels avoids needless
            // actions.
            for (const [name, level] of Object.entries(ceilings) as [keyof typeof setCeiling, number][]) {
                if (level !== current[name]) {
                    dispatch(setCeiling[name](level));
                }
            }
        },
        { deepEquals: true }
    ),

    // Scrolling through many people ends in one request.
    observe(
        state => state['features/filmstrip'].visibleRemoteParticipants,
        debounce((_, store) => sendReceiverConstraints(store), 100)
    ),
    observe(getReasons, (_, store) => sendReceiverConstraints(store)),

    observe(
        state => getConferenceState(state).conference && getVideoQuality(state).preferredVideoQuality,
        (preferred, { getState }, previous) => {
            // Without a preference the camera decides by itself.
            if (preferred && (previous || preferred !== MAX_VIDEO_QUALITY)) {
                // Without a previous value, as on entering a first conference, a preference of
                // 2160 sends nothing. Going from 720 back to 2160 is sent, because the earlier
                // limit has to be lifted.
                sendSenderConstraint(getConferenceState(getState()).conference, preferred);
            }
        }
    )
];

/** The last that each conference was told. */
const sent = new WeakMap<VirelConference, ReceiverConstraints>();

/**
 * Both the debounced and the immediate observer end here. The state is read anew, so a delayed
 * call works with the present conference and layout, or does nothing if the conference is gone.
 */
function sendReceiverConstraints({ getState }: Store) {
    const state = getState();
    const { conference } = getConferenceState(state);
    const constraints = conference && getReceiverConstraints(state);

    // A new conference has no entry yet, so its first request goes out even if it equals the one
    // that the previous conference got.
    if (!constraints || equals(constraints, sent.get(conference))) {
        return;
    }
    sent.set(conference, constraints);
    try {
        conference.setReceiverConstraints(constraints);
    } catch (error) {
        // Without a channel to a media server they can't be sent; everything else is a real error.
        if ((error as Error).message !== NO_DATA_CHANNELS) {
            throw error;
        }
        logger.error(`Failed to set receiver video constraints ${JSON.stringify(constraints)}`, error);
    }
}

export function getReceiverConstraints(state: RootState): ReceiverConstraints | undefined {
    const quality = getVideoQuality(state);
    const { participantId } = state['features/large-video'];
    const { remoteScreenShares } = state['features/video-layout'];
    // No large participant is treated like the local user: neither has a video to ask the server
    // for.
    const isLocal = !participantId || participantId === getLocalParticipant(state)?.id;

    return makeReceiverConstraints({
        ceilings: {
            largeVideo: quality.maxReceiverVideoQualityForLargeVideo,
            thumbnails: quality.maxReceiverVideoQualityForVerticalFilmstrip,
            tiles: quality.maxReceiverVideoQualityForTileView
        },
        isTileView: hasTiles(state),
        large: isLocal
            ? undefined
            : {
                  isScreen: remoteScreenShares.includes(participantId),
                  sourceName: getVideoSourceNames(state, participantId)[0]
              },
        lastN: state['features/base/lastn'].lastN,
        preferred: quality.preferredVideoQuality,
        remoteScreenShares,
        visible: [...state['features/filmstrip'].visibleRemoteParticipants].flatMap(id =>
            getVideoSourceNames(state, id)
        )
    });
}

/** Somebody's videos, the camera first. A shared screen stands for itself. */
function getVideoSourceNames(state: RootState, id: string): string[] {
    // The id of a remote screen share is itself the source name, so no lookup is needed.
    if (state['features/video-layout'].remoteScreenShares.includes(id)) {
        return [id];
    }
    if (!getSsrcRewritingFeatureFlag(state)) {
        // A participant without a video track gives an empty list: the fallback [] is flattened
        // away, while a found name stays as the single element.
        return [getTrackSourceNameByMediaTypeAndParticipant(getTrackState(state), MEDIA_TYPE.VIDEO, id) ?? []].flat();
    }
    const sources = [...(getParticipantById(state, id)?.sources?.get(MEDIA_TYPE.VIDEO) ?? [])];
    // Cameras count as 0 and screens as 1, so the sort puts cameras first. That order matters
    // because the large video takes the first name.
    const isScreen = ([, { videoType }]: (typeof sources)[number]) => Number(videoType === VIDEO_TYPE.DESKTOP);

    return sources.sort((a, b) => isScreen(a) - isScreen(b)).map(([sourceName]) => sourceName);
}

function sendSenderConstraint(conference: VirelConference | undefined, height: number) {
    logger.info(`Setting sender resolution to ${height}`);
    // Without a conference the whole chain is skipped, the catch included. A refused change is
    // logged and goes no further.
    conference
        ?.setSenderVideoConstraint(height)
        .catch(error => logger.error(`Changing sender resolution to ${height} failed.`, error));
}
