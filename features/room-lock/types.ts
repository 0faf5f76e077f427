import type { VirelConference } from 'lib-virel-meet';

export interface RoomLockPromptProps {
    conference: VirelConference;
    /** The room has just refused what the user typed. */
    wasRefused?: boolean;
}

declare module '../base/dialog/types' {
    interface Dialogs {
        RoomLockPrompt: RoomLockPromptProps;
    }
}
