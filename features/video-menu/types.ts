declare module '../base/dialog/types' {
    interface Dialogs {
        GrantModeratorDialog: { participantId: string };
        KickRemoteParticipantDialog: { participantId: string };
        /** `exclude` holds the ids of those who may go on. */
        MuteEveryoneDialog: { exclude?: string[]; mediaType: 'audio' | 'video' };
        MuteRemoteParticipantsVideoDialog: { participantId: string };
    }
    interface Sheets {
        RemoteParticipantMenu: { participantId: string };
    }
}

export {};
