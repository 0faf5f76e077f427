import { useState } from 'preact/hooks';

import { useHere } from '../../foundation/nav';
import { uploadImage } from '../api/feedback';
import { logs, showToast } from '../host';
import { LIMITS } from '../limits';
import { pickImages } from '../parts/pickImages';
import type { AttachedImage, StoredImage } from '../rules/pictures';

/** The pictures of a feedback. Each is stored as soon as it is chosen, and stands on the form once it is. */
export function useUploads() {
    const [imageList, setImages] = useState<StoredImage[]>([]);
    const [running, setRunning] = useState(0);
    const isHere = useHere();

    async function upload(picture: AttachedImage) {
        setRunning(now => now + 1);
        try {
            const mediaId = await uploadImage(picture.imageURL);

            setImages(now => [...now, { ...picture, mediaId }]);
        } catch (error) {
            logs('上传图片失败', { ...picture, error: String(error) }, 'feedbac-from');
            if (isHere()) {
                showToast('上传图片失败');
            }
        } finally {
            setRunning(now => now - 1);
        }
    }

    return {
        imageList,
        /** Some are on their way. */
        uploading: running > 0,
        async add() {
            const picked = await pickImages(imageList, { autoUpload: false, singleSelectSize: LIMITS.pictureSize });
            // The host's gallery keeps the limit by itself, its camera doesn't.
            const fitting = picked.filter(({ imageInfo }) => !(imageInfo?.size >= LIMITS.pictureSize));

            if (fitting.length < picked.length) {
                showToast('上传图片最大不超过5M');
            }
            fitting.forEach(upload);
        },
        remove: (picture: StoredImage) => setImages(now => now.filter(each => each !== picture))
    };
}
