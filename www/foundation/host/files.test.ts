/*
 * Runs `uploadFile` against a fake `FileTransfer` that ends each upload as the row says, and
 * compares the returned text, or the error flattened to one string.
 */
import { expect, test, vi } from 'vitest';

import type { TransferError, UploadResult } from '../bridge/globals';
import { playHost } from '../bridge/testHost';
import { uploadFile } from './files';

const reply = (responseCode: number): UploadResult => ({ responseCode, response: 'text', bytesSent: 1 });
const failure = (code: TransferError['code']): TransferError => ({ code, message: code });

test.each([
    [reply(201), 'text'],
    [reply(413), 'HttpError status 413'],
    [failure('connection'), 'HttpError network'],
    [failure('abort'), 'HttpError abort'],
    [failure('file'), 'Error']
])('an upload that the host ends with %o', async (end, expected) => {
    const host = playHost();

    window.quorvane!.FileTransfer = class {
        onprogress = (_: object) => {};
        upload(
            ...[, , succeed, fail]: [string, string, (result: UploadResult) => void, (error: TransferError) => void]
        ) {
            // Not every host knows the whole.
            this.onprogress({ lengthComputable: false, loaded: 1, total: 0 });
            'code' in end ? fail(end) : succeed(end);
        }
        download() {}
        abort() {}
    };
    const onProgress = vi.fn();
    // An `HttpError` made without a status carries 0 and a plain `Error` has no `ending`; the
    // filter drops both, so a lost connection reads 'HttpError network' and a file failure just
    // 'Error'.
    const told = await uploadFile('file:///a.jpg', '/medias', { onProgress }).catch(error =>
        [error.name, error.ending, error.status].filter(Boolean).join(' ')
    );

    expect(told).toBe(expected);
    // The fake reports 1 byte of a total of 0; dividing would give Infinity, so 0 must arrive.
    expect(onProgress).toHaveBeenCalledWith(0);
    host.restore();
});
