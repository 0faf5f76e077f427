import { deviceReady } from '../bridge/call';
import { hostGlobal, type TransferError, type UploadOptions, type UploadResult } from '../bridge/globals';
import { countSending, HttpError } from '../http';

interface Followed {
    signal?: AbortSignal;
    /** Called with the sent bytes and all of them, 0 when the host doesn't know. */
    onBytes?(sent: number, total: number): void;
}

/** Sends a local file and gives the server's reply, whatever its response code. Rejects with a `TransferError`. */
export async function sendFile(
    fileURL: string,
    server: string,
    { signal, onBytes, ...options }: UploadOptions & Followed = {}
): Promise<UploadResult> {
    await deviceReady();

    const answered = new Promise<UploadResult>((resolve, reject) => {
        const transfer = new (hostGlobal().FileTransfer)();
        const abort = () => transfer.abort();

        transfer.onprogress = ({ loaded, total }) => onBytes?.(loaded, total);
        transfer.upload(fileURL, server, resolve, reject, { fileKey: 'file', ...options }, false);
        signal?.aborted ? abort() : signal?.addEventListener('abort', abort);
    });

    return countSending(answered);
}

export interface UploadFileOptions extends UploadOptions {
    /** Called with the sent fraction, 0 to 1; it stays 0 where the host doesn't know the whole. */
    onProgress?(fraction: number): void;
    signal?: AbortSignal;
}

function explain({ code, message, http_status }: TransferError): never {
    throw code === 'file' ? new Error(message) : new HttpError(code === 'connection' ? 'network' : code, http_status);
}

/** Sends a local file, such as a picked picture, and gives the server's reply as text. Fails as `send` from `http` does. */
export async function uploadFile(fileURL: string, server: string, options: UploadFileOptions = {}): Promise<string> {
    const { onProgress, ...rest } = options;
    const { responseCode, response } = await sendFile(fileURL, server, {
        ...rest,
        onBytes: (sent, total) => onProgress?.(total && sent / total)
    }).catch(explain);

    if (responseCode < 200 || responseCode >= 300) {
        throw new HttpError('status', responseCode, response);
    }

    return response;
}

/** The content of a local file by the address that a picker gave. */
export async function readFile(fileURL: string): Promise<File> {
    await deviceReady();

    return new Promise((resolve, reject) =>
        hostGlobal().resolveFile(fileURL, resolve, ({ message }) => reject(new Error(message)))
    );
}

export const readAs = (file: Blob, as: 'readAsArrayBuffer' | 'readAsDataURL') =>
    new Promise<ProgressEvent<FileReader>>((resolve, reject) => {
        const reader = new FileReader();

        reader.onload = resolve;
        reader.onerror = () => reject(reader.error);
        reader[as](file);
    });

export const toBytes = (file: Blob) =>
    readAs(file, 'readAsArrayBuffer').then(({ target }) => target!.result as ArrayBuffer);

export const toDataUrl = (file: Blob) => readAs(file, 'readAsDataURL').then(({ target }) => target!.result as string);
