import type { ActionOf } from '../../base/redux/types';

/** Asks the host to go on in a small window. */
export const enterPictureInPicture = (): ActionOf<'ENTER_PICTURE_IN_PICTURE'> => ({
    type: 'ENTER_PICTURE_IN_PICTURE'
});
