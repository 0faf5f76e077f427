/** The only file that knows under which names the host's script offers itself to a page. */

/** Answers go to the first callback, failures to the second; a channel calls the first one again and again. */
export type HostExec = (
    success: ((reply: unknown) => void) | null,
    failure: ((error: unknown) => void) | null,
    service: string,
    action: string,
    args: readonly unknown[]
) => void;

export interface UploadOptions {
    /** Name of the multipart part that holds the file. */
    fileKey?: string;
    fileName?: string;
    mimeType?: string;
    /** Further parts. */
    params?: Record<string, string>;
    /** A value "$AuthToken$" is sent as the signed-in user's access token. */
    headers?: Record<string, string>;
}

export interface UploadResult {
    responseCode: number;
    /** The server's reply body. */
    response: string;
    bytesSent: number;
}

export interface TransferError {
    /** "abort", "connection", "file" when there is no such local file, "status" when the server refused. */
    code: 'abort' | 'connection' | 'file' | 'status';
    message: string;
    http_status?: number;
}

interface TransferProgress {
    lengthComputable: boolean;
    loaded: number;
    total: number;
}

/** One running transfer at a time. */
export interface FileTransfer {
    onprogress: ((event: TransferProgress) => void) | null;
    upload(
        fileURL: string,
        server: string,
        success: (result: UploadResult) => void,
        failure: (error: TransferError) => void,
        options?: UploadOptions,
        trustAllHosts?: boolean
    ): void;
    /** The callback gets the local file. */
    download(
        source: string,
        target: string,
        success: (file: File) => void,
        failure: (error: TransferError) => void,
        trustAllHosts?: boolean,
        options?: { headers?: Record<string, string> }
    ): void;
    abort(): void;
}

export interface Acceleration {
    x: number;
    y: number;
    z: number;
    timestamp: number;
}

/** What the script behind "applocal://www/" puts on `window`. */
export interface HostGlobal {
    exec: HostExec;
    FileTransfer: new () => FileTransfer;
    /** Finds a local file by the address that a picker gave, with or without "file://" before it. */
    resolveFile(fileURL: string, success: (file: File) => void, failure: (error: TransferError) => void): void;
    accelerometer: {
        watch(
            success: (reading: Acceleration) => void,
            failure: (error: unknown) => void,
            options: { frequency: number }
        ): number;
        clear(watch: number): void;
    };
    camera: {
        /** Gives the picture as Base64 text. */
        getPicture(
            success: (data: string) => void,
            failure: (message: string) => void,
            options: { quality: number }
        ): void;
    };
}

declare global {
    interface Window {
        quorvane?: HostGlobal;
    }
}

/** The host marks its web views with this word. */
export const isInsideHost = () => /quorvane/i.test(navigator.userAgent);

export function hostGlobal(): HostGlobal {
    if (!window.quorvane) {
        throw new Error('The host bridge is not available');
    }

    return window.quorvane;
}
