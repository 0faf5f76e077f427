/*
 * Selectors that decide what the security button and its screen offer, from feature flags, the
 * configuration, the user's role and the state of the conference. The button and the two sections
 * share the basic conditions, and each adds its own.
 */
import { getConferenceState } from '../base/conference/functions';
import { getFeatureFlag } from '../base/flags/functions';
import { isLocalParticipantModerator } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { isInBreakoutRoom } from '../breakout-rooms/functions';
import { getLobbyEnabled, isEnablingLobbyAllowed } from '../lobby/functions';

/**
 * Before there is a conference the optional call gives undefined, so no lobby is offered.
 */
const isLobbyOffered = (state: RootState): boolean =>
    Boolean(getConferenceState(state).conference?.isLobbySupported()) &&
    isLocalParticipantModerator(state) &&
    !state['features/base/config'].securityUi?.hideLobbyButton;

/**
 * The last argument is the default: passwords are on unless the flag says otherwise.
 */
const arePasswordsEnabled = (state: RootState): boolean => getFeatureFlag(state, 'meeting-password.enabled', true);

/**
 * A user who isn't a moderator is offered no lobby, so for them the button depends on the password
 * flag.
 */
export const isSecurityButtonVisible = (state: RootState): boolean =>
    getFeatureFlag(state, 'security-options.enabled', true) &&
    ((getFeatureFlag(state, 'lobby-mode.enabled', true) && isLobbyOffered(state)) || arePasswordsEnabled(state));

/** With visitors there the lobby can't be switched on; one that is on can always be switched off. */
export const isLobbySwitchVisible = (state: RootState): boolean =>
    isLobbyOffered(state) && !isInBreakoutRoom(state) && (isEnablingLobbyAllowed(state) || getLobbyEnabled(state));

export const isPasswordSectionVisible = (state: RootState): boolean =>
    arePasswordsEnabled(state) && !state['features/base/config'].securityUi?.disableLobbyPassword;

/** Not everybody can come in. */
export const isMeetingSecured = (state: RootState): boolean =>
    Boolean(getConferenceState(state).locked) || getLobbyEnabled(state);
