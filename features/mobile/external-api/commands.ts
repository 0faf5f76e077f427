/*
 * Turns the commands that the host emits through its native module into work on the store. A table
 * gives every command its handler, and hearCommands subscribes one listener per entry when the
 * client starts and removes them when it ends. A handler gets the store and the command's record;
 * most just dispatch an action, while the chat, endpoint and participant handlers read the state
 * first.
 */
import { NativeEventEmitter } from 'react-native';

import { muteLocal } from '../../av-moderation/actions';
import { onAppLifecycle } from '../../base/app/lifecycle';
import { getCurrentConference } from '../../base/conference/functions';
import type { HostCommand, HostCommands } from '../../base/host/events';
import { host } from '../../base/host/modules';
import { i18nInstance } from '../../base/i18n/i18next';
import { toggleCameraFacingMode } from '../../base/media/actions';
import { MEDIA_TYPE } from '../../base/media/constants';
import { setAliasName } from '../../base/participants/actions';
import {
    getLocalParticipant,
    getParticipantById,
    getParticipantByIdOrUndefined,
    getRemoteParticipants
} from '../../base/participants/functions';
import type { Store } from '../../base/redux/types';
import { toggleScreensharing } from '../../base/tracks/actions';
import { closeChat, openChat, sendMessage } from '../../chat/actions';
import { getRecipient } from '../../chat/functions';
import { appNavigate } from '../../meeting-entry/actions';
import { setRequestingSubtitles } from '../../subtitles/actions';
import { ENDPOINT_TEXT_MESSAGE_NAME } from './constants';
import { participantToParticipantInfo, sendEvent } from './functions';
import { logger } from './logger';

/**
 * A command without a handler does not compile, and each handler sees the argument record of its
 * own command.
 */
type Handlers = { [Name in HostCommand]: (store: Store, args: HostCommands[Name]) => unknown };

const handlers: Handlers = {
    CHANGE_LANGUAGE: (_, { language }) => i18nInstance.changeLanguage(language).then(() => logger.info('修改语言成功')),
    CLOSE_CHAT: ({ dispatch }) => dispatch(closeChat()),
    // Without an address appNavigate gives the meeting up, as it does for the back key in
    // useWayOut.
    HANG_UP: ({ dispatch }) => dispatch(appNavigate()),
    // Who has just left is still named: what the user writes then is not for everybody.
    OPEN_CHAT: ({ dispatch, getState }, { to }) =>
        dispatch(openChat(to ? (getParticipantById(getState(), to) ?? { id: to }) : undefined)),
    RETRIEVE_PARTICIPANTS_INFO: retrieveParticipantsInfo,
    SEND_CHAT_MESSAGE: sendChatMessage,
    SEND_ENDPOINT_TEXT_MESSAGE: sendEndpointTextMessage,
    // The action creator takes the name first and the id second.
    SET_ALIAS_NAME: ({ dispatch }, { id, name }) => dispatch(setAliasName(name, id)),
    SET_AUDIO_MUTED: ({ dispatch }, { muted }) => dispatch(muteLocal(muted, MEDIA_TYPE.AUDIO)),
    SET_CLOSED_CAPTIONS_ENABLED: ({ dispatch }, { displaySubtitles, enabled, language }) =>
        dispatch(setRequestingSubtitles(enabled, displaySubtitles, language)),
    SET_VIDEO_MUTED: ({ dispatch }, { muted }) => dispatch(muteLocal(muted, MEDIA_TYPE.VIDEO)),
    TOGGLE_CAMERA: ({ dispatch }) => dispatch(toggleCameraFacingMode()),
    TOGGLE_SCREEN_SHARE: ({ dispatch }, { enabled }) => dispatch(toggleScreensharing(enabled))
};

/** The host's commands are heard while the client runs. */
export const hearCommands = onAppLifecycle(store => {
    // The module is surely there: the middleware puts hearCommands into the chain only if
    // isExternalAPIAvailable() holds.
    const emitter = new NativeEventEmitter(host.ExternalAPI);
    // The table's key is not the event's name: the native module holds that name as a constant
    // under the key. Object.entries widens keys to string, hence the cast.
    const subscriptions = Object.entries(handlers).map(([name, handle]) =>
        emitter.addListener(host.ExternalAPI![name as HostCommand], args => {
            // Commands without arguments may come without a record.
            handle(store, args ?? {});
        })
    );

    // Without this, the store of a client that has ended would go on carrying out the host's
    // commands.
    return () => {
        for (const subscription of subscriptions) {
            subscription.remove();
        }
    };
});

function retrieveParticipantsInfo({ getState }: Store, { requestId }: HostCommands['RETRIEVE_PARTICIPANTS_INFO']) {
    // The local participant comes first and may be missing; the flatMap below drops that gap along
    // with fake participants.
    const people = [getLocalParticipant(getState()), ...getRemoteParticipants(getState()).values()];

    // The requestId goes back unchanged, so that the host can match the answer to its question.
    sendEvent('PARTICIPANTS_INFO_RETRIEVED', {
        participantsInfo: people.flatMap(participant =>
            participant && !participant.fakeParticipant ? participantToParticipantInfo(participant) : []
        ),
        requestId
    });
}

/** What is meant for one person must not reach the whole room because that person has just left. */
function sendChatMessage({ dispatch, getState }: Store, { message, to }: HostCommands['SEND_CHAT_MESSAGE']) {
    const recipient = getParticipantByIdOrUndefined(getState(), to);

    // With `to` set but unknown, nothing is sent. Without `to`, the recipient is whatever
    // getRecipient finds in the state.
    if (to && !recipient) {
        logger.warn(`A private message was not sent: there is no participant ${to}`);
    } else {
        dispatch(sendMessage(message, { canWait: true, recipient: recipient ?? getRecipient(getState()) }));
    }
}

function sendEndpointTextMessage({ getState }: Store, { message, to }: HostCommands['SEND_ENDPOINT_TEXT_MESSAGE']) {
    try {
        // Outside a conference nothing is sent and nothing is logged. The name marks the message
        // for reportMessages on the receiving client, which ignores other endpoint messages.
        getCurrentConference(getState())?.sendEndpointMessage(to, { name: ENDPOINT_TEXT_MESSAGE_NAME, text: message });
    } catch (error) {
        logger.warn('Cannot send endpointMessage', error);
    }
}
