import type { VirelConference } from 'lib-virel-meet';
import { approveParticipant } from '../../av-moderation/actions';
import { isForceMuted } from '../../av-moderation/functions';
import { toggleE2EE } from '../../e2ee/actions';
import { MAX_MODE } from '../../e2ee/constants';
import { showNotification } from '../../notifications/actions';
import {
    LOCAL_RECORDING_NOTIFICATION_ID,
    NOTIFICATION_TIMEOUT_TYPE,
    RAISE_HAND_NOTIFICATION_ID
} from '../../notifications/constants';
import { RAISE_HAND_SOUND_ID } from '../../reactions/constants';
import { RECORDING_OFF_SOUND_ID, RECORDING_ON_SOUND_ID } from '../../recording/constants';
import { i18nInstance } from '../i18n/i18next';
import { VirelConferenceEvents } from '../lib-virel-meet';
import { MEDIA_TYPE } from '../media/constants';
import type { Store } from '../redux/types';
import { playSound } from '../sounds/actions';
import { localParticipantAudioLevelChanged, participantUpdated, raiseHandUpdateQueue } from './actions';
import {
    getLocalParticipant,
    getParticipantById,
    getParticipantDisplayName,
    getRaiseHandsQueue,
    hasRaisedHand,
    isLocalParticipantModerator
} from './functions';
import type { Participant } from './types';

/** Somebody's property, as the library tells it: mostly as text. */
interface Change {
    conference?: VirelConference;
    id: string;
    value: unknown;
}

type Handler = (store: Store, change: Change) => void;

const isTrue = (value: unknown) => String(value) === 'true';

const store =
    (fields: (value: unknown) => Partial<Participant>): Handler =>
    ({ dispatch }, { conference, id, value }) =>
        dispatch(participantUpdated({ conference, id, ...fields(value) }));

const handlers = new Map<string, Handler>([
    ['e2ee.enabled', encryptionSwitched],
    ['features_e2ee', store(value => ({ e2eeSupported: isTrue(value) }))],
    ['features_sepwick', store(value => ({ isSepwick: isTrue(value) }))],
    ['features_screen-sharing', store(() => ({ features: { 'screen-sharing': true } }))],
    ['localRecording', localRecordingSwitched],
    ['raisedHand', handRaised],
    ['region', store(value => ({ region: value as string }))]
]);

/** Follows what people say of themselves; those who are there already said it before. */
export function followProperties(conference: VirelConference, store: Store) {
    for (const participant of conference.getParticipants()) {
        for (const [name, handle] of handlers) {
            const value = participant.getProperty(name);

            if (value !== undefined) {
                handle(store, { conference, id: participant.getId(), value });
            }
        }
    }
    conference.on(VirelConferenceEvents.PARTICIPANT_PROPERTY_CHANGED, (participant, name, _, value) =>
        handlers.get(name)?.(store, { conference, id: participant.getId(), value })
    );
    // Only a raised hand has to know how loud its owner is.
    conference.on(VirelConferenceEvents.TRACK_AUDIO_LEVEL_CHANGED, (id, level) => {
        const local = getLocalParticipant(store.getState());

        if (id === local?.id && hasRaisedHand(local)) {
            store.dispatch(localParticipantAudioLevelChanged(level));
        }
    });
}

/** After a meeting the local hand is down and nothing is encrypted. */
export function resetProperties(store: Store) {
    const id = getLocalParticipant(store.getState())?.id ?? '';

    encryptionSwitched(store, { id, value: false });
    handRaised(store, { id, value: 0 });
}

/** One participant's switch moves everybody's. */
function encryptionSwitched({ dispatch, getState }: Store, { conference, id, value }: Change) {
    const e2eeEnabled = isTrue(value);

    if (getParticipantById(getState(), id)?.e2eeEnabled === e2eeEnabled) {
        return;
    }
    dispatch(participantUpdated({ conference, id, e2eeEnabled }));

    const state = getState();
    const isTooLarge = state['features/e2ee'].maxMode === MAX_MODE.THRESHOLD_EXCEEDED;

    if (!state['features/base/config'].e2ee?.externallyManagedKey && !(e2eeEnabled && isTooLarge)) {
        dispatch(toggleE2EE(e2eeEnabled));
    }
}

function localRecordingSwitched({ dispatch, getState }: Store, { conference, id, value }: Change) {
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
    dispatch(playSound(recording ? RECORDING_ON_SOUND_ID : RECORDING_OFF_SOUND_ID));
}

/** Older clients only say that the hand is up. */
function readTimestamp(value: unknown): number {
    const text = String(value);

    return text === 'true' ? Date.now() : Number.parseInt(text, 10) || 0;
}

function handRaised({ dispatch, getState }: Store, { conference, id, value }: Change) {
    const raisedHandTimestamp = readTimestamp(value);

    dispatch(participantUpdated({ conference, id, raisedHandTimestamp }));
    dispatch(raiseHandUpdateQueue({ id, raisedHandTimestamp }));
    if (!raisedHandTimestamp) {
        return;
    }
    const state = getState();
    const participant = getParticipantById(state, id);
    const participantName = getParticipantDisplayName(state, id);
    const others = getRaiseHandsQueue(state).length - 1;
    const mayAllow =
        isLocalParticipantModerator(state) &&
        [MEDIA_TYPE.AUDIO, MEDIA_TYPE.VIDEO].some(mediaType => isForceMuted(participant, mediaType, state));

    dispatch(
        showNotification(
            {
                titleKey: 'notify.somebody',
                title:
                    others > 0
                        ? i18nInstance.t('notify.raisedHands', { participantName, raisedHands: others })
                        : participantName,
                descriptionKey: 'notify.raisedHand',
                concatText: true,
                uid: RAISE_HAND_NOTIFICATION_ID,
                ...(mayAllow && {
                    customActionNameKey: ['notify.allowAction'],
                    customActionHandler: [
                        () => {
                            dispatch(approveParticipant(id));

                            return true;
                        }
                    ]
                })
            },
            mayAllow ? NOTIFICATION_TIMEOUT_TYPE.MEDIUM : NOTIFICATION_TIMEOUT_TYPE.SHORT
        )
    );
    dispatch(playSound(RAISE_HAND_SOUND_ID));
}
