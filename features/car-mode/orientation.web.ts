/** A window in a browser has the shape that it has. */
export const lockToPortrait = () => undefined;
export const unlockOrientation = () => undefined;
