/*
 * Connects reactions with the conference, the sound setting and the chat. An action passes
 * gatherTaps first, then the raised-hand middleware, then followSounds, before it reaches next.
 * From the other side, the observers read messages and commands, check them and dispatch; received
 * reactions go straight to pushReactions and not through the buffer, which would send them out
 * again.
 */
import { createReactionEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { setStartReactionsMuted } from '../base/conference/actions';
import { getConferenceState } from '../base/conference/functions';
import { hearCommand, hearMessage } from '../base/conference/messages';
import {
    getLocalParticipant,
    getParticipantById,
    isLocalParticipantModerator,
    isParticipantModerator
} from '../base/participants/functions';
import type { Middleware, Observer, Store } from '../base/redux/types';
import { updateSettings } from '../base/settings/actions';
import { addReceivedMessage } from '../chat/receive';
import { showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { pushReactions } from './actions';
import { gatherTaps } from './burst';
import { ENDPOINT_REACTION_NAME, MUTE_REACTIONS_COMMAND } from './constants';
import { areReactionSoundsOn, getReactionMessageFromBuffer, isReactionsEnabled, readReactions } from './functions';
import { logger } from './logger';
import { middleware as followRaisedHands, observers as raisedHandObservers } from './raisedHands';

/**
 * followSounds is declared further down; that works because it is read only when a store is set
 * up, after the module has loaded.
 */
export const middleware: Middleware = store => next =>
    gatherTaps(store)(followRaisedHands(store)(followSounds(store)(next)));

/**
 * The cases run before next, so getState still gives the state from before the action.
 */
const followSounds: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        case 'PUSH_REACTIONS':
            if (!getState()['features/reactions'].notificationDisplayed && areReactionSoundsOn(getState())) {
                dispatch({ type: 'SHOW_SOUNDS_NOTIFICATION' });
                offerSilence(store);
            }
            break;
        case 'SET_START_REACTIONS_MUTED':
            // updateBackend marks a choice that is to be passed on to everybody. Without this
            // check, a mute taken over from a received command could be sent round again.
            if (action.updateBackend && isLocalParticipantModerator(getState())) {
                getConferenceState(getState()).conference?.sendCommand(MUTE_REACTIONS_COMMAND, {
                    attributes: { startReactionsMuted: action.muted }
                });
            }
            break;
        case 'SETTINGS_UPDATED':
            // Compared with false itself, since an update may leave the key out. The old value
            // must be on, so switching off what is off already isn't counted.
            if (action.settings.soundsReactions === false && getState()['features/base/settings'].soundsReactions) {
                sendAnalytics(createReactionEvent('sounds.disabled'));
            }
            break;
    }

    return next(action);
};

/** Once, when the first ones are heard. */
function offerSilence({ dispatch, getState }: Store) {
    const silence = () => void dispatch(updateSettings({ soundsReactions: false }));
    // The command observer skips the sender's own command, so the moderator's own sounds have to
    // be turned off here.
    const silenceForAll = () => {
        dispatch(setStartReactionsMuted(true, true));
        silence();
    };
    // Decides only whether the button is offered; followSounds checks the moderator role again
    // when the command is to be sent.
    const maySilenceAll =
        isLocalParticipantModerator(getState()) && !getState()['features/base/config'].disableReactionsModeration;

    dispatch(
        showNotification(
            {
                actions: [
                    { labelKey: 'notify.reactionSounds', onPress: silence },
                    ...(maySilenceAll ? [{ labelKey: 'notify.reactionSoundsForAll', onPress: silenceForAll }] : [])
                ],
                titleKey: 'toolbar.disableReactionSounds'
            },
            NOTIFICATION_TIMEOUT_TYPE.MEDIUM
        )
    );
}

export const observers: Observer[] = [
    ...raisedHandObservers,
    hearMessage(
        ENDPOINT_REACTION_NAME,
        ({ reactions, timestamp }) => {
            // undefined when no name is known, and then the whole result is undefined. A timestamp
            // that is missing, 0 or beyond the range of Date, such as 1e16, gives way to the
            // present time.
            const known = readReactions(reactions);

            // Not every number is a time.
            return known && { reactions: known, timestamp: new Date(Number(timestamp)).getTime() || Date.now() };
        },
        ({ reactions, timestamp }, id, store) => {
            if (isReactionsEnabled(store.getState())) {
                // readReactions lets up to 100 through, of which at most 60 fly, while the chat
                // message holds them all.
                store.dispatch(pushReactions(reactions));
                addReceivedMessage(store, {
                    id,
                    isReaction: true,
                    message: getReactionMessageFromBuffer(reactions),
                    timestamp
                });
            }
        }
    ),
    hearCommand(
        MUTE_REACTIONS_COMMAND,
        ({ attributes }) => ({ muted: attributes.startReactionsMuted === 'true' }),
        ({ muted }, from, { dispatch, getState }) => {
            const state = getState();

            if (from === getLocalParticipant(state)?.id) {
                return;
            }
            if (!isParticipantModerator(getParticipantById(state, from))) {
                logger.warn('Received mute-reactions command not from moderator');
            } else if (muted !== Boolean(getConferenceState(state).startReactionsMuted)) {
                // Reached only when the command differs from the state, where an unset value
                // counts as not muted. A repeated mute thus doesn't undo a user's own choice to
                // turn the sounds on again.
                dispatch(setStartReactionsMuted(muted));
                dispatch(updateSettings({ soundsReactions: !muted }));
            }
        }
    )
];
