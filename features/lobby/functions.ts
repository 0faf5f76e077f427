import type { RootState } from '../base/redux/types';
import { getVisitorsCount } from '../visitors/functions';
import type { KnockingParticipant } from './types';

export const getIsLobbyVisible = (state: RootState): boolean => state['features/lobby'].lobbyVisible;

export const getLobbyEnabled = (state: RootState): boolean => state['features/lobby'].lobbyEnabled;

export const getKnockingParticipants = (state: RootState): KnockingParticipant[] =>
    state['features/lobby'].knockingParticipants;

/** Visitors can't be held in a lobby. */
export const isEnablingLobbyAllowed = (state: RootState): boolean => getVisitorsCount(state) <= 0;

/** Whether somebody who waits may come in with the meeting's password instead. */
export function isPasswordOffered(state: RootState): boolean {
    const { iAmSipGateway, securityUi } = state['features/base/config'];

    return (
        !iAmSipGateway && !securityUi?.disableLobbyPassword && !state['features/base/conference'].lobbyWaitingForHost
    );
}
