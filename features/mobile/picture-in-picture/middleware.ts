/*
 * Hands the result of isSmallWindowAllowed to the host, or does nothing where the host has no
 * PictureInPicture module.
 */
import { host } from '../../base/host/modules';
import { observe } from '../../base/redux/functions';
import { isSmallWindowAllowed } from './functions';

export const observers = [
    observe(isSmallWindowAllowed, allowed => host.PictureInPicture?.setPictureInPictureEnabled(allowed))
];
