/*
 * Turns commands from the room into the state of the shared video, and that state into a fake
 * participant. `readReport` checks and converts a command, the listener accepts it if its sender
 * may speak for the video, and the observer of `videoUrl` swaps the participant to match. The
 * middleware covers people who come and go: the owner's leaving resets the video, and a newcomer
 * makes the owner's client repeat how it stands.
 */
import type { ReceivedCommand } from 'lib-virel-meet';

import { getCurrentConference, observeCurrentConference } from '../base/conference/functions';
import { hearCommand } from '../base/conference/messages';
import { participantJoined, participantLeft, pinParticipant } from '../base/participants/actions';
import { FakeParticipant } from '../base/participants/constants';
import { getParticipantById } from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { Middleware, Observer } from '../base/redux/types';
import { repeatPlayback } from './actions';
import { SHARED_VIDEO } from './constants';
import { getSharedVideo, isSharingStatus, isVideo, isVideoId } from './functions';
import { logger } from './logger';
import type { PlaybackStatus } from './types';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        // Nobody else can stop or move it.
        if (action.type === 'PARTICIPANT_LEFT' && action.participant.id === getSharedVideo(getState()).ownerId) {
            dispatch({ type: 'RESET_SHARED_VIDEO_STATUS' });
        } else if (action.type === 'PARTICIPANT_JOINED' && !action.participant.fakeParticipant) {
            // Fake participants are left out, as the video itself joins as one. On clients that
            // don't own the video, the thunk sends nothing.
            dispatch(repeatPlayback());
        }

        return next(action);
    };

function readReport({ attributes, value }: ReceivedCommand) {
    const { from, muted, state, time } = attributes;
    const status = state as PlaybackStatus | 'stop';

    // Comes before the check of `value`, so that a stop counts even when it names no video.
    if (status === 'stop') {
        return { from, status };
    }

    // "12.5" becomes 12.5 and "-3" becomes 0; a missing or unreadable time gives NaN and so 0 as
    // well.
    const seconds = Number(time);

    return isSharingStatus(status) && isVideo(value)
        ? {
              from,
              muted: muted === 'true',
              status,
              time: Number.isFinite(seconds) ? Math.max(0, seconds) : 0,
              videoUrl: value
          }
        : undefined;
}

export const observers: Observer[] = [
    hearCommand(SHARED_VIDEO, readReport, ({ from, status, ...report }, sender, { dispatch, getState }) => {
        // Without an owner, the first valid report makes its sender the owner, whether it says
        // start, playing or pause. From then on, a pause from anybody else is only logged.
        const { ownerId } = getSharedVideo(getState());

        // A running video obeys its owner alone. Who comes late may hear of it by any report.
        if (from !== sender || (ownerId && ownerId !== sender)) {
            logger.warn(`Ignored "${status}" from ${sender}, who does not share the video`);
        } else if (status === 'stop') {
            dispatch({ type: 'RESET_SHARED_VIDEO_STATUS' });
        } else {
            logger.debug(`User with id: ${sender} set the shared video to ${status}`);
            // `reportedAt` comes from this device's clock, so the expected time never depends on
            // two clocks agreeing: a report of 30 seconds, heard 4 seconds ago while playing,
            // means 34 now.
            dispatch({
                type: 'SET_SHARED_VIDEO_STATUS',
                ...report,
                ownerId: sender,
                reportedAt: Date.now(),
                status
            });
        }
    }),

    observeCurrentConference((_, { dispatch }) => dispatch({ type: 'RESET_SHARED_VIDEO_STATUS' })),

    // The video stands among the participants, and takes the large view.
    observe(
        state => getSharedVideo(state).videoUrl,
        (videoUrl, { dispatch, getState }, previous) => {
            const conference = getCurrentConference(getState());

            // The old video goes before the new one comes, so a change of address doesn't leave
            // two of them among the participants.
            if (previous) {
                // The participant's own record names the conference it joined; the current one may
                // be another by now, or none.
                const { conference: former } = getParticipantById(getState(), previous) ?? {};

                dispatch(participantLeft(previous, former, { fakeParticipant: FakeParticipant.SharedVideo }));
            }
            if (videoUrl) {
                dispatch(
                    participantJoined({
                        avatarURL: isVideoId(videoUrl) ? `https://img.youtube.com/vi/${videoUrl}/0.jpg` : '',
                        conference,
                        fakeParticipant: FakeParticipant.SharedVideo,
                        id: videoUrl,
                        name: 'Video'
                    })
                );
                // Pinning goes by the participant's id, so it follows the joining.
                dispatch(pinParticipant(videoUrl));
            }
        }
    )
];
