import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';

import { callHost } from '../bridge/call';
import { readFile, toBytes, uploadFile } from '../host/files';
import { answerTo } from './answers';
import { getApiConfig } from './platform';
import { resultOf } from './request';
import { getAccessToken } from './session';

/** Lets the user pick or take a picture and gives its local address, or nothing when they cancel. */
export async function pickPicture(from: 'album' | 'camera'): Promise<string | undefined> {
    const picture = await callHost('Quorvane_Image', from === 'album' ? 'selectImageWithEdit' : 'takePhotoWithEdit');

    return picture?.imageURL;
}

/** Stores a local picture on the platform and gives its media id. */
export async function upload(fileURL: string, onProgress?: (fraction: number) => void): Promise<string> {
    const digest = bytesToHex(md5(new Uint8Array(await toBytes(await readFile(fileURL)))));
    const server = `${answerTo(getApiConfig).img_link}/?access_token=${encodeURIComponent(getAccessToken())}`;

    return resultOf<string>(JSON.parse(await uploadFile(fileURL, server, { params: { digest }, onProgress })));
}
