/** What the meeting client's screen and the phone around it tell each other. */
import type { HostCommand } from '../../../features/base/host/types';

/** Everything that the phone gives a new meeting screen, in the fragment of its address. */
export interface MeetingProps {
    url?: { serverURL: string; room?: string; jwt?: string };
    flags?: Record<string, unknown>;
    userInfo?: { displayName?: string; email?: string; avatarURL?: string };
    locale?: string;
}

export type FromMeeting =
    /** An event of the client for its host, or a call of one of the host's modules. */
    | { type: 'event'; name: string; data: unknown }
    /** Nobody in the client took the back key. */
    | { type: 'left' }
    /** A dialog of the system. Answered with the index of the button, or -1 when it was closed without one. */
    | { type: 'ask'; id: number; title: string; text: string; buttons: string[] }
    /** Answered with whether it was shared. */
    | { type: 'share'; id: number; title: string; text: string }
    | { type: 'openURL'; url: string }
    /** The meeting shrinks to a small window over the other screens. */
    | { type: 'pictureInPicture' }
    | { type: 'immersive'; full: boolean };

export type ToMeeting =
    | { type: 'back' }
    | { type: 'command'; name: HostCommand; data: Record<string, unknown> }
    | { type: 'answer'; id: number; value: unknown };
