/*
 * Sends files as multipart forms and fetches files as blobs through XMLHttpRequest, which reports
 * progress in both directions and can be aborted. Both ways run through one shared function that
 * opens the request, fills in the headers and lets its caller prepare the rest just before
 * sending. The caller's key stays registered while the request runs, so that it can be aborted
 * from elsewhere.
 */
import type { TransferError, UploadResult } from '../../www/foundation/bridge/globals';
import { mayKnowUser } from './addresses';
import type { ToPhone } from './host/messages';
import { phone } from './state';

type Message<Type> = Extract<ToPhone, { type: Type }>;

/**
 * The whole header value must equal this text to be replaced by the user's token; within a longer
 * value it is sent as it stands.
 */
const TOKEN_PLACE = '$AuthToken$';
/**
 * Keys must differ among transfers that run at the same time, as a later entry replaces an earlier
 * one.
 */
const running = new Map<string, XMLHttpRequest>();

/**
 * An unknown or finished key does nothing. Otherwise the waiting promise rejects with the code
 * 'abort'.
 */
export const abortTransfer = (key: string) => running.get(key)?.abort();

function transfer(
    key: string,
    method: string,
    url: string,
    headers: Record<string, string>,
    prepare: (request: XMLHttpRequest) => XMLHttpRequestBodyInit | undefined
) {
    return new Promise<XMLHttpRequest>((resolve, reject) => {
        const request = new XMLHttpRequest();
        // Returns a handler, so the code and message are fixed when it is assigned, not when it
        // fires.
        const fail = (code: TransferError['code'], message: string) => () => {
            running.delete(key);
            reject({ code, message } satisfies TransferError);
        };

        running.set(key, request);
        request.open(method, url);
        for (const [name, value] of Object.entries(headers)) {
            if (/^cookie$/i.test(name)) {
                // A browser sends its own cookies and takes no others.
                continue;
            }
            // If the address may not know the user, the token header is left out altogether.
            if (value !== TOKEN_PLACE) {
                request.setRequestHeader(name, value);
            } else if (mayKnowUser(url)) {
                request.setRequestHeader(name, phone.person.access_token);
            }
        }
        request.onload = () => {
            running.delete(key);
            resolve(request);
        };
        request.onerror = fail('connection', 'The server cannot be reached');
        request.onabort = fail('abort', 'Aborted');
        // The preparation runs after open and before send, because upload listeners have to be in
        // place when sending starts.
        request.send(prepare(request));
    });
}

/**
 * A total of 0 means that the length is unknown.
 */
type Progress = (loaded: number, total: number) => void;

/** The page judges the response code: a refused upload is still a finished one. */
export async function upload(key: string, { file, server, options }: Message<'upload'>, progress: Progress) {
    const form = new FormData();
    const name = options.fileName ?? (file instanceof File ? file.name : 'file');

    for (const [part, value] of Object.entries(options.params ?? {})) {
        form.append(part, value);
    }
    // Slicing from 0 to the full size keeps the bytes and changes just the MIME type. The slice is
    // a Blob without a name, hence the name is passed separately.
    form.append(options.fileKey ?? 'file', options.mimeType ? file.slice(0, file.size, options.mimeType) : file, name);

    const request = await transfer(key, 'POST', server, options.headers ?? {}, request => {
        request.upload.onprogress = event => progress(event.loaded, event.lengthComputable ? event.total : 0);

        return form;
    });

    return {
        responseCode: request.status,
        response: request.responseText,
        bytesSent: file.size
    } satisfies UploadResult;
}

export async function download(key: string, { source, headers }: Message<'download'>, progress: Progress) {
    const request = await transfer(key, 'GET', source, headers, request => {
        request.responseType = 'blob';
        request.onprogress = event => progress(event.loaded, event.lengthComputable ? event.total : 0);

        return undefined;
    });

    // An HTTP error still arrives as a normal load, so a 404 has to be turned into a rejection
    // here.
    if (request.status >= 400) {
        throw {
            code: 'status',
            message: `The server answered ${request.status}`,
            http_status: request.status
        } satisfies TransferError;
    }

    return request.response as Blob;
}
