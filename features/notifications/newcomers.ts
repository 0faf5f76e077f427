/*
 * Keeps one sticky notice in step with the list of people waiting to come in. The caller passes
 * the whole list whenever it changes, and its length decides between hiding the notice, offering
 * the answers for one person, or giving a count with a button to see them all. Both forms carry
 * the same uid, so one replaces the other in the queue instead of adding to it.
 */
import type { Thunk } from '../base/redux/types';
import { BUTTON_TYPES } from '../base/ui/constants';
import { hideNotification, showNotification } from './actions';
import { NOTIFICATION_ICON, NOTIFICATION_TIMEOUT_TYPE } from './constants';

/**
 * The callbacks answer for this one newcomer and become the buttons of the notice; the chat button
 * is left out when there is no chat callback.
 */
interface Newcomer {
    name?: string;
    admit: () => void;
    reject: () => void;
    /** Talks with them first. */
    chat?: () => void;
}

/**
 * One notice about all who want to come in; it goes with the last of them. A single one can be answered in it, and several
 * on the screen that `showAll` opens.
 */
export function tellWhoWantsIn(uid: string, newcomers: Newcomer[], showAll: () => void): Thunk {
    return (dispatch, getState) => {
        // An empty list has no first element, and taking fields from undefined would throw; hence
        // the empty object. The fields are used just when exactly one person waits.
        const [{ admit, chat, name, reject } = {} as Newcomer] = newcomers;

        if (newcomers.length === 0) {
            dispatch(hideNotification(uid));

            return;
        }
        // With two waiting, the title gets waitingParticipants 2 and the button calls showAll;
        // when one of them is gone, the next call puts admit and reject in the same place. Being
        // sticky, the notice gets no timer.
        dispatch(
            showNotification(
                newcomers.length === 1
                    ? {
                          actions: [
                              { labelKey: 'participantsPane.actions.admit', onPress: admit },
                              ...(chat
                                  ? [
                                        {
                                            labelKey: 'lobby.chat',
                                            onPress: () => {
                                                chat();

                                                // False keeps the notice open: the newcomer has
                                                // still to be admitted or rejected after the chat.
                                                return false;
                                            },
                                            type: BUTTON_TYPES.SECONDARY
                                        }
                                    ]
                                  : []),
                              {
                                  labelKey: 'participantsPane.actions.reject',
                                  onPress: reject,
                                  type: BUTTON_TYPES.DESTRUCTIVE
                              }
                          ],
                          descriptionKey: 'notify.participantWantsToJoin',
                          icon: NOTIFICATION_ICON.PARTICIPANT,
                          title: name || getState()['features/base/config'].defaultRemoteDisplayName,
                          uid
                      }
                    : {
                          actions: [{ labelKey: 'notify.viewLobby', onPress: showAll }],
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
