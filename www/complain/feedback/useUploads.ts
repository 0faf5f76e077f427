import { useRef, useState } from 'preact/hooks';

import { uploadImage } from '../api/feedback';
import { logs, showToast, whileLoading } from '../host';
import { LIMITS } from '../limits';
import { pickImages } from '../parts/pickImages';
import type { AttachedImage } from '../rules/pictures';

/** The pictures of a feedback. Each is stored as soon as it is chosen, and stands on the form once it is. */
export function useUploads() {
    const [imageList, setImages] = useState<AttachedImage[]>([]);
    const latest = useRef(imageList);
    const running = useRef<Promise<unknown>>(Promise.resolve());

    function change(edit: (list: AttachedImage[]) => AttachedImage[]) {
        latest.current = edit(latest.current);
        setImages(latest.current);
    }

    async function upload(picture: AttachedImage) {
        try {
            const mediaId = await uploadImage(picture.imageURL);

            change(list => [...list, { ...picture, mediaId }]);
        } catch (error) {
            logs('上传图片失败', { ...picture, error: String(error) }, 'feedbac-from');
            showToast('上传图片失败');
        }
    }

    return {
        imageList,
        async add() {
            const picked = await pickImages(latest.current, {
                autoUpload: false,
                singleSelectSize: LIMITS.pictureSize
            });
            // The host's gallery keeps the limit by itself, its camera doesn't.
            const fitting = picked.filter(({ imageInfo }) => !(imageInfo?.size >= LIMITS.pictureSize));

            if (fitting.length < picked.length) {
                showToast('上传图片最大不超过5M');
            }
            if (fitting.length) {
                const uploads = Promise.all([running.current, ...fitting.map(upload)]);

                running.current = uploads;
                await whileLoading(uploads, { block: true });
            }
        },
        remove: (picture: AttachedImage) => change(list => list.filter(each => each !== picture)),
        /** The references of all pictures, once none is on its way. */
        async stored() {
            await running.current;

            return latest.current.map(({ mediaId = '' }) => mediaId);
        }
    };
}
