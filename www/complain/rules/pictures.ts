import type { PickedImage } from '../../foundation/bridge/services';
import { LIMITS } from '../limits';

/** A picture on a form; the host gives those from the gallery the same `key` again. */
export type AttachedImage = PickedImage & { takePicture?: boolean };

/** One that a server keeps already. */
export type StoredImage = AttachedImage & { mediaId: string };

/** The host's gallery shows its chosen pictures and counts them, so only photos take their places away. */
export const galleryLimits = (attached: AttachedImage[]) => ({
    imageKeys: attached.filter(({ takePicture }) => !takePicture).map(({ key }) => key),
    maxSelectCount: LIMITS.pictures - attached.filter(({ takePicture }) => takePicture).length
});

/**
 * The picked pictures that come to the form anew, as far as there is room. Those that the user unticked in the gallery
 * stay on the form, so there may be less than the gallery thought.
 */
export function newPictures(attached: AttachedImage[], picked: (AttachedImage | null)[]) {
    const known = new Set(attached.map(({ key }) => key));
    const fresh: AttachedImage[] = [];

    for (const picture of picked) {
        // Only the gallery gives the same picture again.
        if (picture && (picture.takePicture || !known.has(picture.key))) {
            known.add(picture.key);
            fresh.push(picture);
        }
    }
    const added = fresh.slice(0, LIMITS.pictures - attached.length);

    return { added, left: fresh.length - added.length };
}
