import { deviceReady } from '../bridge/call';
import { type FileTransfer, hostGlobal, type UploadOptions } from '../bridge/globals';

export interface UploadFileOptions extends UploadOptions {
    /** Called with the sent fraction, 0 to 1. */
    onProgress?(fraction: number): void;
    signal?: AbortSignal;
}

function follow(transfer: FileTransfer, { onProgress, signal }: UploadFileOptions) {
    transfer.onprogress = ({ lengthComputable, loaded, total }) => {
        if (lengthComputable) {
            onProgress?.(loaded / total);
        }
    };
    signal?.addEventListener('abort', () => transfer.abort());
}

/** Sends a local file, such as a picked picture, and gives the server's reply as text. */
export async function uploadFile(fileURL: string, server: string, options: UploadFileOptions = {}): Promise<string> {
    const { onProgress, signal, ...rest } = options;

    await deviceReady();

    return new Promise((resolve, reject) => {
        const transfer = new (hostGlobal().FileTransfer)();

        follow(transfer, { onProgress, signal });
        transfer.upload(
            fileURL,
            server,
            ({ responseCode, response }) =>
                responseCode >= 200 && responseCode < 300
                    ? resolve(response)
                    : reject(new Error(`Upload refused: ${responseCode}`)),
            ({ message }) => reject(new Error(message)),
            { fileKey: 'file', ...rest }
        );
    });
}

/** The content of a local file by the address that a picker gave. */
export async function readFile(fileURL: string): Promise<File> {
    await deviceReady();

    return new Promise((resolve, reject) =>
        hostGlobal().resolveFile(fileURL, resolve, ({ message }) => reject(new Error(message)))
    );
}

export const toBytes = (file: Blob): Promise<ArrayBuffer> =>
    new Promise((resolve, reject) => {
        const reader = new FileReader();

        reader.onload = () => resolve(reader.result as ArrayBuffer);
        reader.onerror = () => reject(reader.error);
        reader.readAsArrayBuffer(file);
    });
