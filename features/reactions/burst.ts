/*
 * Turns single taps into bursts. A tap arrives as ADD_REACTION_BUFFER, joins the open burst and
 * starts the timer anew; once the timer runs out, the burst goes to the other participants, into
 * the user's own chat, onto the screen and to the deployment's webhook. The open burst and its
 * timer live in the closure that gatherTaps makes for a store.
 */
import type { VirelConference } from 'lib-virel-meet';

import { getCurrentConference } from '../base/conference/functions';
import { getLocalParticipant, getParticipantCount } from '../base/participants/functions';
import type { Middleware, RootState, Store } from '../base/redux/types';
import { sendToService } from '../base/util/serviceClient';
import { addReceivedMessage } from '../chat/receive';
import { extractFqnFromPath } from '../dynamic-branding/functions';
import { pushReactions } from './actions';
import { ENDPOINT_REACTION_NAME } from './constants';
import { getReactionMessageFromBuffer } from './functions';
import { logger } from './logger';
import type { Reaction } from './types';

/** A burst ends when no tap has come for so long. */
const QUIET_MS = 500;

/** Gathers the user's taps, and sends each burst of them as one message. */
export const gatherTaps: Middleware = store => {
    let burst: { conference?: VirelConference; reactions: Reaction[] } | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;

    function flush() {
        const { conference, reactions = [] } = burst ?? {};

        // Emptied before sending, so the next tap opens a new burst rather than adding to one that
        // has gone out.
        burst = undefined;
        // The next meeting has nothing to do with what the user thought of the last one.
        if (conference && conference === getCurrentConference(store.getState())) {
            sendBurst(store, conference, reactions);
        }
    }

    return next => action => {
        if (action.type === 'ADD_REACTION_BUFFER') {
            // The conference is noted at the first tap only, for flush to compare with the one
            // that is current by then.
            burst ??= { conference: getCurrentConference(store.getState()), reactions: [] };
            burst.reactions.push(action.reaction);
            clearTimeout(timer);
            // With taps at 0, 300 and 700 ms the timer is set for 500, 800 and 1200, and only the
            // last one fires.
            timer = setTimeout(flush, QUIET_MS);
        }

        return next(action);
    };
};

function sendBurst(store: Store, conference: VirelConference, reactions: Reaction[]) {
    const state = store.getState();
    const { id } = getLocalParticipant(state) ?? {};

    if (getParticipantCount(state) > 1) {
        conference.sendEndpointMessage('', { name: ENDPOINT_REACTION_NAME, reactions, timestamp: Date.now() });
    }
    // The user's own burst enters the chat here; those of others do so when their message is
    // heard.
    if (id) {
        addReceivedMessage(store, { id, isReaction: true, message: getReactionMessageFromBuffer(reactions) });
    }
    store.dispatch(pushReactions(reactions));
    // Not awaited: a slow service holds up nothing, and a failed request is caught and logged
    // inside.
    sendReactionsWebhook(state, conference, reactions);
}

/** Tells the deployment's own service, where it has one. */
async function sendReactionsWebhook(state: RootState, { sessionId }: VirelConference, reactions: Reaction[]) {
    const { webhookProxyUrl } = state['features/base/config'];
    const { jwt } = state['features/base/jwt'];
    const { jwtId, name } = getLocalParticipant(state) ?? {};

    if (!webhookProxyUrl) {
        return;
    }
    try {
        await sendToService(`${webhookProxyUrl}/reactions`, {
            body: {
                meetingFqn: extractFqnFromPath(state),
                sessionId,
                submitted: Date.now(),
                reactions,
                participantId: jwtId,
                participantName: name,
                participantJid: state['features/base/connection'].connection?.getJid()
            },
            jwt
        });
    } catch (error) {
        logger.error('Could not send request', error);
    }
}
