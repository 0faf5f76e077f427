import type { REACTIONS } from './constants';

export type Reaction = keyof typeof REACTIONS;

/** One that flies over the screen now. */
export interface ReactionQueueItem {
    reaction: Reaction;
    uid: number;
}

export interface ReactionsState {
    /** The user has been told once that reactions have sounds, and how to stop them. */
    notificationDisplayed: boolean;
    queue: readonly ReactionQueueItem[];
}

declare module '../base/redux/types' {
    interface RootState {
        'features/reactions': ReactionsState;
    }
    interface Actions {
        /** A tap of the user's. Those that follow each other at once go out together. */
        ADD_REACTION_BUFFER: { reaction: Reaction };
        PUSH_REACTIONS: { items: ReactionQueueItem[] };
        REMOVE_REACTION: { uid: number };
        SHOW_SOUNDS_NOTIFICATION: {};
    }
}

declare module '../base/dialog/types' {
    interface Dialogs {
        ReactionMenuDialog: {};
    }
}
