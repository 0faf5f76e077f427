/*
 * Builds the notices about people who join or leave. Both kinds run through the same thunk and
 * differ in uid, threshold and texts, so joining and leaving have a notice each. The names told so
 * far are kept in the props of the queued notice itself, so they are forgotten as soon as it goes.
 */
import { getParticipantCount } from '../base/participants/functions';
import type { Thunk } from '../base/redux/types';
import { showNotification } from './actions';
import {
    NOTIFICATION_ICON,
    NOTIFICATION_TIMEOUT_TYPE,
    SILENT_JOIN_THRESHOLD,
    SILENT_LEFT_THRESHOLD
} from './constants';

/**
 * The title keys are ordered by number of names, and the last one serves for every higher number.
 */
const JOINED = {
    uid: 'PARTICIPANTS_JOINED_NOTIFICATION',
    silentFrom: SILENT_JOIN_THRESHOLD,
    titleKeys: ['notify.connectedOneMember', 'notify.connectedTwoMembers', 'notify.connectedThreePlusMembers']
};
const LEFT = {
    uid: 'PARTICIPANTS_LEFT_NOTIFICATION',
    silentFrom: SILENT_LEFT_THRESHOLD,
    titleKeys: ['notify.leftOneMember', 'notify.leftTwoMembers', 'notify.leftThreePlusMembers']
};

/** People who come or go while the last such notice is still up share it. In a crowd nobody is announced. */
function announce(name: string, { silentFrom, titleKeys, uid }: typeof JOINED): Thunk {
    return (dispatch, getState) => {
        if (getParticipantCount(getState()) >= silentFrom) {
            return;
        }
        const shown = getState()['features/notifications'].notifications.find(entry => entry.uid === uid);
        // With Anna's notice still up, Ben makes the names Anna, Ben and picks index min(2, 3) - 1
        // = 1. A fifth name gives min(5, 3) - 1 = 2.
        const names = [...(shown?.props.names ?? []), name];

        // Showing it under the same uid also restarts its short time, so a steady stream of people
        // keeps one notice open.
        dispatch(
            showNotification(
                {
                    icon: names.length > 1 ? NOTIFICATION_ICON.PARTICIPANTS : NOTIFICATION_ICON.PARTICIPANT,
                    names,
                    titleArguments: { first: names[0], name, second: names[1] },
                    titleKey: titleKeys[Math.min(names.length, titleKeys.length) - 1],
                    uid
                },
                NOTIFICATION_TIMEOUT_TYPE.SHORT
            )
        );
    };
}

export const showParticipantJoinedNotification = (displayName: string) => announce(displayName, JOINED);

export const showParticipantLeftNotification = (displayName: string) => announce(displayName, LEFT);
