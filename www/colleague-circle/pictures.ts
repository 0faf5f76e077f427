import { callHost } from '../foundation/bridge/call';
import { type UploadFileOptions, uploadFile } from '../foundation/host/files';
import { withQuery } from '../foundation/page/address';
import { servers } from './api/client';
import { openViewer } from './parts/PictureViewer';
import { accessToken, session } from './session';

/** A smaller copy, for lists. */
export const getThumbnailImage = (address: string) => withQuery(address, { quality: 0.5 });

/** A picture by its media id. */
export const mediaAddress = (id: string) => servers.media + encodeURIComponent(id);

/** Sends a picture of the phone, and gives its media id. */
export async function uploadPicture(
    fileURL: string,
    following: Pick<UploadFileOptions, 'onProgress' | 'signal'> = {}
): Promise<string> {
    const reply = await uploadFile(fileURL, withQuery(servers.media, { access_token: await accessToken() }), {
        fileKey: 'file',
        fileName: fileURL.slice(fileURL.lastIndexOf('/') + 1),
        mimeType: 'image/jpeg',
        headers: { Cookie: session.cookie },
        ...following
    });
    const { status, result } = JSON.parse(reply);

    if (status !== 0 || !result) {
        throw new Error(`The upload was refused: ${status}`);
    }

    return result;
}

/** The host copies each picture that it hands over. */
export const dropCopies = () => void callHost('Quorvane_Image', 'cleanCompressImage').catch(() => undefined);

export const showPictures = (urls: string[], position: number) =>
    void callHost('Quorvane_Image', 'showImages', { urls, position }).catch(() => openViewer(urls, position));
