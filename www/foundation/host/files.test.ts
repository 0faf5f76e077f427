import { expect, test } from 'vitest';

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
        onprogress = null;
        upload(
            ...[, , succeed, fail]: [string, string, (result: UploadResult) => void, (error: TransferError) => void]
        ) {
            'code' in end ? fail(end) : succeed(end);
        }
        download() {}
        abort() {}
    };
    const told = await uploadFile('file:///a.jpg', '/medias').catch(error =>
        [error.name, error.ending, error.status].filter(Boolean).join(' ')
    );

    expect(told).toBe(expected);
    host.restore();
});
