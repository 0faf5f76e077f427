import { deviceReady } from '../bridge/call';
import { hostGlobal, type UploadOptions, type UploadResult } from '../bridge/globals';
import { readAs, readFile, sendFile } from '../host/files';
import type { Callbacks } from './method';

/** Tells the end by the callbacks that were given, besides the promise. */
function report<T>(work: Promise<T>, { success, fail }: Callbacks<T>): Promise<T> {
    if (success) {
        work.then(success, () => undefined);
    }
    if (fail) {
        work.catch(fail);
    }

    return work;
}

/** Gives the end of the reading: the data URL is the result of its `target`. */
export const toBase64 = ({ filePath, ...callbacks }: { filePath: string } & Callbacks<ProgressEvent<FileReader>>) =>
    report(
        readFile(filePath).then(file => readAs(file, 'readAsDataURL')),
        callbacks
    );

interface DownloadRequest extends Callbacks<File> {
    source: string;
    /** The local path that the file gets. */
    target: string;
    options?: { headers?: Record<string, string> };
}

export const download = ({ source, target, options = {}, ...callbacks }: DownloadRequest) =>
    report(
        deviceReady().then(
            () =>
                new Promise<File>((resolve, reject) =>
                    new (hostGlobal().FileTransfer)().download(
                        encodeURI(source),
                        target,
                        resolve,
                        reject,
                        false,
                        options
                    )
                )
        ),
        callbacks
    );

export interface UploadRequest extends Callbacks<UploadResult> {
    fileURL: string;
    server: string;
    progress?(sent: number, total: number): void;
}

/** Certificates are always checked: uploads carry the user's token. */
export class FileUpload {
    private running = new AbortController();

    constructor(private options: UploadOptions = {}) {}

    upload({ fileURL, server, progress, ...callbacks }: UploadRequest) {
        this.running = new AbortController();

        const sent = sendFile(fileURL, encodeURI(server), {
            ...this.options,
            signal: this.running.signal,
            onBytes: progress
        }).then(result => {
            if (result.responseCode !== 200) {
                throw result;
            }

            return result;
        });

        return report(sent, callbacks);
    }

    abort() {
        this.running.abort();
    }
}
