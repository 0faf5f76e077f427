/*
 * Turns the list of those waiting to come in into a single sticky notification, always shown or
 * hidden under the uid the caller hands in. The thunk looks only at the length of the list: none
 * hides the notice, one offers answers for that newcomer, and more lead to the participants pane.
 * The callbacks come with the newcomers, so nothing here knows how somebody is admitted or
 * rejected.
 */
import type { Thunk } from '../base/redux/types';
import { hideNotification, showNotification } from '../notifications/actions';
import { NOTIFICATION_ICON, NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { openParticipantsPane } from './actions';

interface Newcomer {
    name?: string;
    admit: () => void;
    reject: () => void;
    /** Talks with them first. */
    chat?: () => void;
}

/** One notice about all who want to come in; it goes with the last of them. A single one can be answered in it. */
export function tellWhoWantsIn(uid: string, newcomers: Newcomer[]): Thunk {
    return (dispatch, getState) => {
        // The empty default lets an empty list be taken apart without throwing. With several
        // newcomers these are the first one's values, and only the branch for one uses them.
        const [{ admit, chat, name, reject } = {} as Newcomer] = newcomers;
        const hide = () => dispatch(hideNotification(uid));
        // The notice goes before the act runs, so one that the act itself brings up under the same
        // uid is not hidden again.
        const hideAnd = (act: () => void) => () => {
            hide();
            act();
        };

        // Without this return an empty list would fall to the branch for several and announce 0
        // waiting participants.
        if (newcomers.length === 0) {
            hide();

            return;
        }
        // Handlers, names and types belong together by position, so chat is spread into all three
        // lists or none: three buttons with it, two without. It is not wrapped in hideAnd, so the
        // notice stays for the answer that follows the talk.
        dispatch(
            showNotification(
                newcomers.length === 1
                    ? {
                          customActionHandler: [hideAnd(admit), ...(chat ? [chat] : []), hideAnd(reject)],
                          customActionNameKey: [
                              'participantsPane.actions.admit',
                              ...(chat ? ['lobby.chat'] : []),
                              'participantsPane.actions.reject'
                          ],
                          customActionType: ['primary', ...(chat ? ['secondary' as const] : []), 'destructive'],
                          descriptionKey: 'notify.participantWantsToJoin',
                          icon: NOTIFICATION_ICON.PARTICIPANT,
                          title: name || getState()['features/base/config'].defaultRemoteDisplayName,
                          uid
                      }
                    : {
                          customActionHandler: [hideAnd(() => dispatch(openParticipantsPane()))],
                          customActionNameKey: ['notify.viewLobby'],
                          customActionType: ['primary'],
                          descriptionKey: 'notify.participantsWantToJoin',
                          icon: NOTIFICATION_ICON.PARTICIPANTS,
                          titleArguments: { waitingParticipants: newcomers.length },
                          titleKey: 'notify.waitingParticipants',
                          uid
                      },
                NOTIFICATION_TIMEOUT_TYPE.STICKY
            )
        );
    };
}
