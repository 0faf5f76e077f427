import { host } from '../host/modules';

export const setPictureInPictureEnabled = (enabled: boolean) =>
    host.PictureInPicture?.setPictureInPictureEnabled(enabled);
