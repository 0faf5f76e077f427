import type { RecordingMode } from 'lib-virel-meet';

import { VirelRecordingConstants } from '../base/lib-virel-meet';
import type { SoundId } from '../base/sounds/sounds';
import type { RecordingSessionData } from './types';

const { mode: MODE, status: STATUS } = VirelRecordingConstants;

/** What the user gets to know of a change. */
export interface SessionChange {
    /** That it is pending is shown until the next change. */
    notice?: 'pending' | 'started' | 'limited' | 'stopped';
    plays?: SoundId;
    stops?: SoundId;
    event?: { action: 'start' | 'stop'; duration?: number };
}

interface Circumstances {
    /** The deployment limits how long a recording may take. */
    isLimited: boolean;
    /** The meeting is written down as well, which has told of itself already. */
    isTranscribed: boolean;
    /** In seconds since the epoch. */
    now: number;
}

const getSounds = (mode: RecordingMode): { on: SoundId; off: SoundId } =>
    mode === MODE.STREAM
        ? { on: 'LIVE_STREAMING_ON_SOUND', off: 'LIVE_STREAMING_OFF_SOUND' }
        : { on: 'RECORDING_ON_SOUND', off: 'RECORDING_OFF_SOUND' };

/** Compares a session with what it was; nothing follows from an update that says the same again. */
export function compareSessions(
    previous: RecordingSessionData | undefined,
    current: RecordingSessionData,
    { isLimited, isTranscribed, now }: Circumstances
): SessionChange {
    const { initiator, mode, status, terminator } = current;
    const changed = status !== previous?.status;
    const sounds = isTranscribed && mode !== MODE.STREAM ? undefined : getSounds(mode);

    switch (status) {
        case STATUS.PENDING:
            return changed ? { notice: 'pending' } : {};
        case STATUS.ON:
            return {
                // Who started it may be told later than that it is on.
                ...(initiator && !previous?.initiator && { notice: isLimited ? 'limited' : 'started' }),
                ...(changed && { event: { action: 'start' }, plays: sounds?.on })
            };
        case STATUS.OFF:
            return changed
                ? {
                      ...(terminator && { notice: 'stopped' }),
                      event: { action: 'stop', duration: previous?.timestamp ? now - previous.timestamp : 0 },
                      plays: sounds?.off,
                      stops: sounds?.on
                  }
                : {};
        default:
            return {};
    }
}
