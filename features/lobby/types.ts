/** Somebody who waits in the lobby. */
export interface KnockingParticipant {
    id: string;
    name?: string;
    email?: string;
    avatarURL?: string;
    loadableAvatarUrl?: string;
    /** Lobby identifier of the moderator who chats with this participant. */
    chattingWithModerator?: string;
}

export interface LobbyState {
    isDisplayNameRequiredError: boolean;
    /** The local user waits in the lobby. */
    knocking: boolean;
    /** In order of the last arrival or update. */
    knockingParticipants: KnockingParticipant[];
    lobbyEnabled: boolean;
    lobbyVisible: boolean;
    passwordJoinFailed: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/lobby': LobbyState;
    }
    interface Actions {
        KNOCKING_PARTICIPANT_ARRIVED_OR_UPDATED: { participant: KnockingParticipant };
        KNOCKING_PARTICIPANT_LEFT: { id: string };
        REMOVE_LOBBY_CHAT_WITH_MODERATOR: { moderatorId: string };
        SET_KNOCKING_STATE: { knocking: boolean };
        SET_LOBBY_MODE_ENABLED: { enabled: boolean };
        SET_LOBBY_PARTICIPANT_CHAT_STATE: { participant: { id: string }; moderator: { id: string } };
        SET_LOBBY_VISIBILITY: { visible: boolean };
        SET_PASSWORD_JOIN_FAILED: { failed: boolean };
    }
}
