/*
 * Builds the actions that keep the visitor count and the requests to take part, and the thunks
 * that answer such requests. An answer is sent to the conference first and then removes the
 * request from the store.
 */
import { getCurrentConference } from '../base/conference/functions';
import { getNormalizedDisplayName } from '../base/participants/functions';
import type { Action, Thunk } from '../base/redux/types';
import type { VisitorPromotionRequest } from './types';

export const updateVisitorsCount = (count: number): Action => ({ type: 'UPDATE_VISITORS_COUNT', count });

export const promotionRequestReceived = (request: VisitorPromotionRequest): Action => ({
    type: 'VISITOR_PROMOTION_REQUEST',
    request: { ...request, nick: getNormalizedDisplayName(request.nick) }
});

/**
 * Only the id is needed, so a withdrawal or somebody else's answer can use it without knowing the
 * nick.
 */
export const clearPromotionRequest = (request: Pick<VisitorPromotionRequest, 'from'>): Action => ({
    type: 'CLEAR_VISITOR_PROMOTION_REQUEST',
    request
});

const answerRequest =
    (request: VisitorPromotionRequest, approved: boolean): Thunk =>
    (dispatch, getState) => {
        // Without a conference nothing is sent, yet the request is still cleared below.
        getCurrentConference(getState())?.sendMessage({
            type: 'visitors',
            action: 'promotion-response',
            approved,
            id: request.from
        });
        dispatch(clearPromotionRequest(request));
    };

export const approveRequest = (request: VisitorPromotionRequest) => answerRequest(request, true);

export const denyRequest = (request: VisitorPromotionRequest) => answerRequest(request, false);

export const admitMultiple =
    (requests: VisitorPromotionRequest[]): Thunk =>
    dispatch => {
        // The reducer builds a new list for each cleared request, so this one doesn't change under
        // the loop.
        for (const request of requests) {
            dispatch(approveRequest(request));
        }
    };
