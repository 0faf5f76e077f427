/*
 * Carries visitor events from the conference into the store and keeps the moderators' notice in
 * step with the open requests. The middleware attaches the conference listeners in two stages, the
 * count while joining and the requests once joined. The observers then react to the store and to
 * messages: they drop requests that are answered or that the user may no longer answer, and
 * rebuild the notice when the list changes.
 */
import type { VirelConference } from 'lib-virel-meet';

import { iAmVisitor } from '../base/conference/functions';
import { hearMessage } from '../base/conference/messages';
import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { raiseHand } from '../base/participants/actions';
import {
    getParticipantById,
    isLocalParticipantModerator,
    isParticipantModerator
} from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { Middleware, Store } from '../base/redux/types';
import { openParticipantsPane } from '../mobile/navigation/conferenceNavigation';
import { showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE, VISITORS_PROMOTION_NOTIFICATION_ID } from '../notifications/constants';
import { tellWhoWantsIn } from '../notifications/newcomers';
import {
    approveRequest,
    clearPromotionRequest,
    denyRequest,
    promotionRequestReceived,
    updateVisitorsCount
} from './actions';
import { getPromotionRequests, getVisitorsCount } from './functions';

/**
 * Both handlers run before the action is passed on, so they read the state as it was before the
 * reducers saw it.
 */
export const middleware: Middleware = store => next => action => {
    switch (action.type) {
        case 'CONFERENCE_JOIN_IN_PROGRESS':
            countVisitors(store, action.conference);
            break;
        case 'CONFERENCE_JOINED':
            conferenceJoined(store, action.conference);
            break;
    }

    return next(action);
};

function countVisitors({ dispatch, getState }: Store, conference: VirelConference) {
    conference.on(VirelConferenceEvents.PROPERTIES_CHANGED, properties => {
        // A missing property becomes NaN and is ignored, so the last known count stays. '12'
        // becomes 12 and is dispatched only if the store holds another number.
        const count = Number(properties?.['visitor-count']);

        if (Number.isFinite(count) && count !== getVisitorsCount(getState())) {
            dispatch(updateVisitorsCount(count));
        }
    });
}

function conferenceJoined({ dispatch, getState }: Store, conference: VirelConference) {
    if (iAmVisitor(getState())) {
        dispatch(
            showNotification(
                {
                    descriptionKey: 'visitors.notification.description',
                    titleKey: 'visitors.notification.title'
                },
                NOTIFICATION_TIMEOUT_TYPE.STICKY
            )
        );
    }
    // The same event announces a request and its withdrawal; the on flag tells which. A withdrawal
    // needs no nick.
    conference.on(VirelConferenceEvents.VISITORS_MESSAGE, ({ from, nick, on }) =>
        dispatch(on ? promotionRequestReceived({ from, nick }) : clearPromotionRequest({ from }))
    );
    // A refused visitor's raised hand is taken down again.
    conference.on(VirelConferenceEvents.VISITORS_REJECTION, () => dispatch(raiseHand(false)));
}

export const observers = [
    // Another moderator has answered. Anybody can send such a message, so who is none has no say.
    hearMessage(
        'visitors',
        message => message,
        ({ action, id }, from, { dispatch, getState }) => {
            // The sender's role is looked up in our own state rather than read from the message.
            // String makes the id comparable with the strict check in the reducer, where 5 and '5'
            // would differ.
            if (action === 'promotion-response' && isParticipantModerator(getParticipantById(getState(), from))) {
                dispatch(clearPromotionRequest({ from: String(id) }));
            }
        }
    ),
    observe(isLocalParticipantModerator, (isModerator, { dispatch, getState }) => {
        // Only moderators can answer, and learn who does.
        for (const request of isModerator ? [] : getPromotionRequests(getState())) {
            // Each clearing replaces the list in the store, while the loop goes on over the one it
            // started with.
            dispatch(clearPromotionRequest(request));
        }
    }),
    observe(getPromotionRequests, (requests, { dispatch }) =>
        dispatch(
            tellWhoWantsIn(
                VISITORS_PROMOTION_NOTIFICATION_ID,
                requests.map(request => ({
                    // Answering from the notice takes the same path as from the participants pane:
                    // the answer is sent and the request cleared, which runs this observer again
                    // with the shorter list.
                    admit: () => dispatch(approveRequest(request)),
                    name: request.nick,
                    reject: () => dispatch(denyRequest(request))
                })),
                openParticipantsPane
            )
        )
    )
];
