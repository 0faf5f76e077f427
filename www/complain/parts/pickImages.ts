/*
 * Asks the user for camera or gallery, gets the pictures from the host and reduces them to those
 * the form has room for. Both sources answer with a list, so `pickImages` treats them alike. The
 * attached list is only read; the caller has to add what is returned.
 */
import { $q6e, unwrap } from '../../foundation/sdk';
import { choose } from '../../foundation/ui';
import { showToast } from '../host';
import { LIMITS } from '../limits';
import { type AttachedImage, galleryLimits, newPictures } from '../rules/pictures';

interface PickOptions {
    /** The host stores the pictures. */
    autoUpload: boolean;
    /** Bytes. */
    singleSelectSize?: number;
}

const askHost = {
    async camera(_: AttachedImage[], { autoUpload }: PickOptions) {
        const photo = unwrap(await $q6e.image.takePicture({ autoUpload }));

        // `galleryLimits` and `newPictures` tell photos from gallery pictures by this mark. A
        // missing photo stays in the list as an empty entry, which `newPictures` skips.
        return [photo && { ...photo, takePicture: true }];
    },
    async gallery(attached: AttachedImage[], { autoUpload, singleSelectSize }: PickOptions) {
        // With two photos and three gallery pictures attached, the host gets three keys and a
        // maximum of 7.
        const { imageKeys, maxSelectCount } = galleryLimits(attached);

        return unwrap(
            await $q6e.image.chooseImages({
                autoUpload,
                multiple: true,
                imageKeys,
                fileLimit: { maxSelectCount, singleSelectSize }
            })
        );
    }
};

/** Lets the user take or choose pictures for a form, and gives those that are new there; none when he cancels. */
export async function pickImages(attached: AttachedImage[], options: PickOptions): Promise<AttachedImage[]> {
    const source = await choose([
        { text: '拍照', value: 'camera' as const },
        { text: '图库', value: 'gallery' as const }
    ]);
    // Without a source the host is not asked, and a failed call counts as null; both end in an
    // empty list and no message.
    const picked = source && (await askHost[source](attached, options).catch(() => null));
    const { added, left } = newPictures(attached, picked || []);

    // With eight attached and three new ones picked, one is added, two are left and the toast
    // appears.
    if (left) {
        showToast(`最多上传${LIMITS.pictures}张图片`);
    }

    return added;
}
