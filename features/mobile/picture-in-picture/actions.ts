import type { ActionOf } from '../../base/redux/types';
import { ENTER_PICTURE_IN_PICTURE } from './actionTypes';

/** Asks the host to go on in a small window. */
export const enterPictureInPicture = (): ActionOf<typeof ENTER_PICTURE_IN_PICTURE> => ({
    type: ENTER_PICTURE_IN_PICTURE
});
