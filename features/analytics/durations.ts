/*
 * Measures how long the conference and the local microphone, camera and screen are on. Counters
 * are not changed in place: a function takes them and gives back the same or new ones, which the
 * caller must store. Totals come out right in this order: startDurations, then updateDurations
 * whenever a track changes, then endDurations.
 */
import { getConferenceState } from '../base/conference/functions';
import type { RootState } from '../base/redux/types';
import { getLocalAudioTrack, getLocalDesktopTrack, getLocalVideoTrack, getTrackState } from '../base/tracks/functions';
import type { Track } from '../base/tracks/types';
import type { Counter, LocalTracksDuration } from './types';

const STOPPED: Counter = { startedTime: -1, value: 0 };

export const NO_DURATION: LocalTracksDuration = {
    audio: STOPPED,
    conference: STOPPED,
    video: { camera: STOPPED, desktop: STOPPED }
};

export const isRunning = ({ startedTime }: Counter): boolean => startedTime !== -1;

function count(counter: Counter, isOn: boolean, now: number): Counter {
    // With no change the same counter comes back, so a repeated update neither restarts a run nor
    // adds it twice.
    if (isOn === isRunning(counter)) {
        return counter;
    }

    // A counter started at 1000 with the value 500 and stopped at 4000 holds 500 + 4000 - 1000 =
    // 3500.
    return isOn
        ? { startedTime: now, value: counter.value }
        : { startedTime: -1, value: counter.value + now - counter.startedTime };
}

/** The counters by what the state says of microphone, camera and screen; that of the conference stays as it is. */
export function updateDurations(
    state: RootState,
    { audio, conference, video }: LocalTracksDuration = state['features/analytics'].localTracksDuration
): LocalTracksDuration {
    const now = Date.now();
    const tracks = getTrackState(state);
    const isHeld = Boolean(getConferenceState(state).conference);
    // Compared strictly, because a missing track gives undefined, which must count as off.
    const isOn = (track?: Track) => isHeld && track?.muted === false;

    return {
        audio: count(audio, isOn(getLocalAudioTrack(tracks)), now),
        conference,
        video: {
            camera: count(video.camera, isOn(getLocalVideoTrack(tracks)), now),
            desktop: count(video.desktop, isOn(getLocalDesktopTrack(tracks)), now)
        }
    };
}

/** Every meeting counts from nothing. */
export const startDurations = (state: RootState): LocalTracksDuration => ({
    ...updateDurations(state, NO_DURATION),
    conference: { startedTime: Date.now(), value: 0 }
});

/** What the meeting came to, once it is being left. */
export function endDurations(state: RootState): LocalTracksDuration {
    const durations = updateDurations(state);
    const { startedTime } = durations.conference;

    // Without the check for -1, a conference that never started would last the whole current time
    // plus one.
    return { ...durations, conference: { startedTime: -1, value: startedTime === -1 ? 0 : Date.now() - startedTime } };
}
