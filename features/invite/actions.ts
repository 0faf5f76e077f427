/*
 * Sends invitations, each kind by its own route, and reports those that didn't get through.
 * `invite` starts with everyone as left over, strikes out each success and resolves with the rest;
 * one failing route doesn't stop the others. Without a conference it puts the request into the
 * store together with its callback, and its promise stays open until that is called.
 * `inviteAndTell` builds on it and turns the outcome into a notification, unless the meeting has
 * ended meanwhile.
 */
import type { VirelConference } from 'lib-virel-meet';
import escapeRegExp from 'lodash-es/escapeRegExp';

import { createInviteDialogEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { getConferenceState, inMeeting, isMeetingOn } from '../base/conference/functions';
import { getInviteURL } from '../base/connection/functions';
import { openDialog } from '../base/dialog/actions';
import { getLocalParticipant, getParticipantCount } from '../base/participants/functions';
import type { ActionOf, RootState, Thunk } from '../base/redux/types';
import { sendToService } from '../base/util/serviceClient';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';
import { showErrorNotification, showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { beginShareRoom } from '../share-room/actions';
import { inviteVideoRooms } from '../videosipgw/actions';
import { INVITE_NOTIFICATION_ID, INVITE_TYPES } from './constants';
import { addPeopleFeatureControl, getInviteeName, getInviteTypeCounts } from './functions';
import { logger } from './logger';
import { getDigitsOnly } from './search';
import type { InviteResult } from './types';

const { PHONE, ROOM, SIP, USER, VIDEO_ROOM } = INVITE_TYPES;

/** By name and number where the deployment can do it, or else by the meeting's link. */
export const doInvitePeople = (): Thunk => (dispatch, getState) => {
    if (addPeopleFeatureControl(getState())) {
        navigate(screen.conference.invite);
    } else {
        dispatch(beginShareRoom());
    }
};

/**
 * `initialCalleeInfo` is what the overlay shows until the callee has a participant of their own;
 * closing needs none.
 */
export const setCalleeInfoVisible = (
    calleeInfoVisible: boolean,
    initialCalleeInfo?: InviteResult
): ActionOf<'SET_CALLEE_INFO_VISIBLE'> => ({ type: 'SET_CALLEE_INFO_VISIBLE', calleeInfoVisible, initialCalleeInfo });

/**
 * Invites each in the way of their kind, and gives back those who could not be. Before there is a meeting the invitation
 * waits for it.
 */
export function invite(invitees: InviteResult[], showCalleeInfo = false): Thunk<Promise<InviteResult[]>> {
    return async (dispatch, getState) => {
        // One snapshot for the whole call: the requests below take their configuration, token and
        // password from it, even if the store changes meanwhile.
        const state = getState();
        const { conference } = getConferenceState(state);

        // The overlay names a single callee, so it opens just for one person called while the
        // participant count is 1. This comes before the check for a conference, so it also opens
        // for an invitation that has to wait.
        if (
            showCalleeInfo &&
            !state['features/invite'].calleeInfoVisible &&
            invitees.length === 1 &&
            invitees[0].type === USER &&
            getParticipantCount(state) === 1
        ) {
            dispatch(setCalleeInfoVisible(true, invitees[0]));
        }
        if (!conference) {
            return new Promise(callback => {
                dispatch({ type: 'ADD_PENDING_INVITE_REQUEST', request: { callback, invitees } });
            });
        }
        // Entries are struck out by identity, so these have to be the caller's own objects. An
        // invitee of a kind that no route below takes stays in here and is reported as left.
        const left = new Set(invitees);
        // One request serves the whole group, so it succeeds or fails together: if the service
        // refuses two people and a room, all three stay in `left`. An empty group sends nothing.
        // The error ends here, as a rejection would make `Promise.all` give up the result of the
        // other routes.
        const send = async (kinds: string[], request: (group: InviteResult[]) => Promise<unknown>) => {
            const group = invitees.filter(({ type }) => kinds.includes(type));

            try {
                if (group.length > 0) {
                    await request(group);
                }
                for (const invitee of group) {
                    left.delete(invitee);
                }
            } catch (error) {
                logger.error(`Error inviting ${kinds.join(' and ')}:`, error);
                // The overlay would otherwise go on showing a call that never went out.
                if (kinds.includes(USER)) {
                    dispatch(setCalleeInfoVisible(false));
                }
            }
        };
        const calls = invitees.filter(({ type }) => type === PHONE);
        const videoRooms = invitees.filter(({ type }) => type === VIDEO_ROOM);

        // The rooms that come back count as invited; the others stay in `left`.
        for (const room of dispatch(inviteVideoRooms(conference, videoRooms))) {
            left.delete(room);
        }
        // Numbers are dialled one by one, each with its own `try`: of two numbers where one can't
        // be dialled, just that one is left.
        await Promise.all([
            ...calls.map(async callee => {
                try {
                    await dial(conference, callee);
                    left.delete(callee);
                } catch (error) {
                    logger.error('Error inviting phone number:', error);
                }
            }),
            send([USER, ROOM], people => invitePeopleAndChatRooms(state, people)),
            send([SIP], endpoints => inviteSipEndpoints(state, conference, endpoints))
        ]);

        return [...left];
    };
}

async function dial(conference: VirelConference, { number = '' }: InviteResult) {
    // Throwing makes `invite` keep the callee in `left`. A missing number becomes empty text and
    // ends here too.
    if (!getDigitsOnly(number)) {
        throw new Error('This is no phone number');
    }
    // Goes out as it was given; the digits serve just for the check above.
    await conference.dial(number);
}

function invitePeopleAndChatRooms(state: RootState, invited: InviteResult[]) {
    const { callFlowsEnabled, inviteServiceCallFlowsUrl, inviteServiceUrl } = state['features/base/config'];
    // With call flows on, `inviteServiceUrl` isn't used, not even when the other address is unset.
    const address = callFlowsEnabled ? inviteServiceCallFlowsUrl : inviteServiceUrl;

    return sendToService(address ?? '', {
        body: { invited, url: getInviteURL(state) },
        query: { token: state['features/base/jwt'].jwt ?? '' }
    });
}

function inviteSipEndpoints(state: RootState, { options }: VirelConference, endpoints: InviteResult[]) {
    const { locationURL } = state['features/base/connection'];
    const baseUrl = new URL(locationURL ?? getInviteURL(state));

    // Takes the room out of the path, in whatever case it was typed: with the name `weekly`,
    // `/team/Weekly` becomes `/team`. The name is escaped because it may hold characters that have
    // a meaning in a pattern.
    baseUrl.pathname = baseUrl.pathname.replace(new RegExp(`/${escapeRegExp(options.name)}`, 'i'), '');
    baseUrl.search = '';
    baseUrl.hash = '';

    return sendToService(state['features/base/config'].sipInviteUrl ?? '', {
        body: {
            callParams: {
                callUrlInfo: { baseUrl: baseUrl.href, callName: options.name },
                passcode: getConferenceState(state).password
            },
            sipClientParams: {
                displayName: getLocalParticipant(state)?.name,
                sipAddress: endpoints.map(({ address }) => address)
            }
        },
        jwt: state['features/base/jwt'].jwt
    });
}

/** As `invite`, and the user hears how it went. */
export function inviteAndTell(invitees: InviteResult[]): Thunk<Promise<InviteResult[]>> {
    return inMeeting(async (dispatch, getState) => {
        const left = await dispatch(invite(invitees));
        // The gateway tells of each room system itself.
        const others = invitees.filter(({ type }) => type !== VIDEO_ROOM);

        // It would cover why the meeting ended.
        if (!isMeetingOn(getState())) {
            return left;
        }
        // A single failure is enough for the error, and then nothing is said of those who were
        // invited. The counts cover the failed ones alone.
        if (left.length > 0) {
            const counts = getInviteTypeCounts(left);

            logger.error(`${left.length} invites failed`, counts);
            sendAnalytics(createInviteDialogEvent('error', 'invite', counts));
            dispatch(
                showErrorNotification(
                    { titleKey: 'addPeople.failedToAdd', uid: INVITE_NOTIFICATION_ID },
                    NOTIFICATION_TIMEOUT_TYPE.MEDIUM
                )
            );
            dispatch(openDialog('MessageDialog', { contentKey: 'inviteDialog.alertText' }));
        } else if (others.length > 0 && !getState()['features/base/config'].callFlowsEnabled) {
            // At least one invitee is described here, which `describeInvited` needs for its first
            // name.
            dispatch(
                showNotification(
                    { ...describeInvited(others), uid: INVITE_NOTIFICATION_ID },
                    NOTIFICATION_TIMEOUT_TYPE.SHORT
                )
            );
        }

        return left;
    });
}

/**
 * Two people are both named; from three on, the first is named and the others are counted: Ann,
 * Ben and Cy give `name` Ann and `count` 2.
 */
function describeInvited(invitees: InviteResult[]) {
    const [first, second] = invitees.map(getInviteeName);

    switch (invitees.length) {
        case 1:
            return { titleArguments: { name: first }, titleKey: 'notify.invitedOneMember' };
        case 2:
            return { titleArguments: { first, second }, titleKey: 'notify.invitedTwoMembers' };
        default:
            return {
                titleArguments: { count: String(invitees.length - 1), name: first },
                titleKey: 'notify.invitedThreePlusMembers'
            };
    }
}
