/*
 * Picks the one text that tells why a small window has no current picture. The checks run from
 * final to passing: an ended meeting outranks the lobby, the lobby a pending step, and that an
 * interrupted line.
 */
import { getConferenceState, isConnecting } from '../base/conference/functions';
import { isEnd, type NextStep } from '../base/conference/outcome';
import type { TextReference } from '../base/dialog/types';
import type { RootState } from '../base/redux/types';

const DISCONNECTED = 'dialog.conferenceDisconnectTitle';

const WAITING: Partial<Record<NextStep, string>> = {
    countdown: DISCONNECTED,
    logIn: 'dialog.login',
    name: 'dialog.enterDisplayName',
    password: 'dialog.passwordRequired',
    waitForHost: 'dialog.WaitForHostMsg'
};

/** How the meeting stands, for a small window: it draws neither dialogs nor notices. */
export function getStandingText(state: RootState): TextReference | undefined {
    const { isInterrupted, outcome } = getConferenceState(state);
    const { knocking, lobbyVisible } = state['features/lobby'];

    if (isEnd(outcome)) {
        return outcome?.text ?? 'dialog.sessTerminated';
    }
    if (lobbyVisible) {
        return knocking ? 'lobby.joiningMessage' : 'lobby.knockButton';
    }
    if (outcome) {
        // A step without an entry in the table gives undefined, and nothing is drawn.
        return WAITING[outcome.next];
    }

    // While a connection is being made, the interruption is not reported.
    return isInterrupted && !isConnecting(state) ? DISCONNECTED : undefined;
}
