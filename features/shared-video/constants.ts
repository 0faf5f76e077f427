/** The command by which the owner of a video tells the others how it stands. */
export const SHARED_VIDEO = 'shared-video';
