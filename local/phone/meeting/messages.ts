/** What the meeting client's screen and the phone around it tell each other. */
import type { HostCommand } from '../../../features/mobile/host/types';

/** Everything that the phone gives a new meeting screen, in the fragment of its address. */
export interface MeetingProps {
    url?: string;
    flags?: Record<string, unknown>;
    userInfo?: { displayName?: string; email?: string; avatarURL?: string };
    locale?: string;
}

export type FromMeeting =
    /** An event of the client, or a call of a host module. */
    | { type: 'event'; name: string; data: unknown }
    /** The back key wasn't taken: the system would leave the screen. */
    | { type: 'left' };

export type ToMeeting = { type: 'back' } | { type: 'command'; name: HostCommand; data: Record<string, unknown> };
