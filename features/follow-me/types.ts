/** A moderator's layout, as text: that is how commands arrive. */
export interface FollowMeAttributes {
    filmstripVisible?: string;
    tileViewEnabled?: string;
    nextOnStage?: string;
    sharedDocumentVisible?: string;
    maxStageParticipants?: string;
    pinnedStageParticipants?: string;
    off?: string;
}

export interface FollowMeState {
    /** The moderator who is being followed. */
    moderator?: string;
    state?: FollowMeAttributes;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/follow-me': FollowMeState;
    }
    interface Actions {
        SET_FOLLOW_ME_MODERATOR: { id?: string };
        SET_FOLLOW_ME_STATE: { state: FollowMeAttributes };
    }
}
