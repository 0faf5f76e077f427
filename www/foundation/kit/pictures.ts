import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';

import { callHost } from '../bridge/call';
import { readFile, toBytes, toDataUrl, uploadFile } from '../host/files';
import { withQuery } from '../page/address';
import { choose } from '../ui';
import { answerTo } from './answers';
import { getApiConfig } from './platform';
import { asUser } from './request';
import { getAccessToken } from './session';

/** Lets the user pick or take a picture and gives its local address, or nothing when they cancel. */
export async function pickPicture(texts: { album: string; camera: string }): Promise<string | undefined> {
    const picker = await choose([
        { text: texts.album, value: 'selectImageWithEdit' as const },
        { text: texts.camera, value: 'takePhotoWithEdit' as const }
    ]);
    // The host also reports a cancelled picker as a failure.
    const picture = picker && (await callHost('Quorvane_Image', picker).catch(() => undefined));

    return picture?.imageURL;
}

/** What shows a local picture: a page that came from a server may not do so by the file's address. */
export const previewOf = (fileURL: string) => readFile(fileURL).then(toDataUrl);

/** Stores a local picture on the platform and gives its media id. */
export async function upload(fileURL: string, onProgress?: (fraction: number) => void): Promise<string> {
    const digest = bytesToHex(md5(new Uint8Array(await toBytes(await readFile(fileURL)))));

    return asUser<string>(async () => {
        const server = withQuery(`${answerTo(getApiConfig).img_link}/`, { access_token: getAccessToken() });

        return JSON.parse(await uploadFile(fileURL, server, { params: { digest }, onProgress }));
    });
}
