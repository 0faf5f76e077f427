/** The top of the slider. Its lower half goes up to the volume as it is, the upper one to ten times that. */
export const NATIVE_VOLUME_SLIDER_SCALE = 19;

const PLAIN = 10;

export const toVolume = (position: number): number => (position <= PLAIN ? position / PLAIN : position - PLAIN + 1);

export const toPosition = (volume = 1): number => (volume <= 1 ? volume * PLAIN : volume + PLAIN - 1);
