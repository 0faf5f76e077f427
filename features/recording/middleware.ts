import { getCurrentConference } from '../base/conference/functions';
import { participantUpdated } from '../base/participants/actions';
import { getLocalParticipant, getParticipantById, getParticipantDisplayName } from '../base/participants/functions';
import { hearProperty, isTrue } from '../base/participants/properties';
import type { Middleware, Observer } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { showNotification } from '../notifications/actions';
import { LOCAL_RECORDING_NOTIFICATION_ID, NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';

/** Tells the others that the user records on this device. */
export const middleware: Middleware =
    ({ getState }) =>
    next =>
    action => {
        if (action.type === 'PARTICIPANT_UPDATED' && action.participant.local) {
            const { localRecording } = action.participant;

            if (localRecording !== undefined && localRecording !== getLocalParticipant(getState())?.localRecording) {
                getCurrentConference(getState())?.setLocalParticipantProperty('localRecording', localRecording);
            }
        }

        return next(action);
    };

export const observers: Observer[] = [
    hearProperty('localRecording', ({ conference, id, value }, { dispatch, getState }) => {
        const recording = isTrue(value);

        // Whoever stopped before we came still says so.
        if (Boolean(getParticipantById(getState(), id)?.localRecording) === recording) {
            return;
        }
        const name = getParticipantDisplayName(getState(), id);

        dispatch(participantUpdated({ conference, id, localRecording: recording }));
        dispatch(
            showNotification(
                {
                    titleKey: 'notify.somebody',
                    title: name,
                    descriptionKey: recording ? 'notify.localRecordingStarted' : 'notify.localRecordingStopped',
                    descriptionArguments: { name },
                    uid: LOCAL_RECORDING_NOTIFICATION_ID
                },
                NOTIFICATION_TIMEOUT_TYPE.MEDIUM
            )
        );
        dispatch(playSound(recording ? 'RECORDING_ON_SOUND' : 'RECORDING_OFF_SOUND'));
    })
];
