/*
 * Lets each action run through the rest of the chain first, then calls the matching handler, if
 * the host gave one. Handlers therefore hear of things that the state already reflects, and other
 * actions pass without a call.
 */
import { getAppProp } from '../../base/app/functions';
import { isAudioMuted, isVideoMuted } from '../../base/media/functions';
import type { Middleware } from '../../base/redux/types';
import { isExternalAPIAvailable, participantToParticipantInfo } from './functions';

/** Tells a host that has no module for events by the callbacks that it gave with the property `rnSdkHandlers`. */
export const callbacksMiddleware: Middleware = store => next => {
    // Decided once, when the chain is built: returning `next` itself takes this middleware out of
    // the path of every later action.
    if (isExternalAPIAvailable()) {
        return next;
    }

    return action => {
        const result = next(action);
        // Read anew for each action, so handlers that the host exchanges later are the ones
        // called.
        const handlers = getAppProp(store.getState(), 'rnSdkHandlers');

        switch (action.type) {
            case 'SET_AUDIO_MUTED':
                // Reports what the state says after the action, not the value that the action
                // carried.
                handlers?.onAudioMutedChanged?.(isAudioMuted(store.getState()));
                break;
            case 'SET_VIDEO_MUTED':
                handlers?.onVideoMutedChanged?.(isVideoMuted(store.getState()));
                break;
            case 'CONFERENCE_BLURRED':
                handlers?.onConferenceBlurred?.();
                break;
            case 'CONFERENCE_FOCUSED':
                handlers?.onConferenceFocused?.();
                break;
            case 'CONFERENCE_JOINED':
                handlers?.onConferenceJoined?.();
                break;
            case 'CONFERENCE_WILL_JOIN':
                handlers?.onConferenceWillJoin?.();
                break;
            case 'ENTER_PICTURE_IN_PICTURE':
                handlers?.onEnterPictureInPicture?.();
                break;
            case 'PARTICIPANT_JOINED':
                handlers?.onParticipantJoined?.(participantToParticipantInfo(action.participant));
                break;
            case 'PARTICIPANT_LEFT':
                handlers?.onParticipantLeft?.({ id: action.participant.id });
                break;
            case 'READY_TO_CLOSE':
                handlers?.onReadyToClose?.();
                break;
        }

        // Whoever dispatched still gets what the rest of the chain returned.
        return result;
    };
};
