/*
 * Chooses again who is shown large after a change of speaker, pin, participants or tracks. Each
 * action passes through next first, so that the choice is made on the updated state.
 */
import { getLocalParticipant } from '../base/participants/functions';
import type { Middleware } from '../base/redux/types';
import { isTestModeEnabled } from '../testing/functions';
import { selectParticipantInLargeVideo } from './actions';
import { logger } from './logger';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        // Read before next, which may replace it: afterwards a repeated event couldn't be told
        // from a real change.
        const speakerBefore = getState()['features/base/participants'].dominantSpeaker;
        const result = next(action);

        switch (action.type) {
            case 'DOMINANT_SPEAKER_CHANGED': {
                const { id } = action.participant;
                const local = getLocalParticipant(getState());

                if (id === speakerBefore) {
                    break;
                }
                if (isTestModeEnabled(getState())) {
                    logger.info(`Dominant speaker changed event for: ${id}`);
                }
                // When the local user starts to speak, whoever is large stays so until another
                // event brings a new choice.
                if (local && local.id !== id) {
                    dispatch(selectParticipantInLargeVideo());
                }
                break;
            }
            case 'PIN_PARTICIPANT':
                // A given id is shown directly; null or undefined makes the thunk choose afresh.
                dispatch(selectParticipantInLargeVideo(action.participant.id));
                break;
            case 'PARTICIPANT_JOINED':
            case 'PARTICIPANT_LEFT':
            case 'TRACK_ADDED':
            case 'TRACK_REMOVED':
                dispatch(selectParticipantInLargeVideo());
                break;
        }

        return result;
    };
