import { shieldAll, shieldPage } from '../page/taps';
import { hostGlobal, isInsideHost } from './globals';
import type { ActionName, Arguments, ChannelName, Reply, ServiceName } from './services';

/** What covers the app with a page of the host. */
const COVERING: { [S in ServiceName]?: ActionName<S>[] } = {
    Quorvane_WebView: ['openWebView', 'share', 'toActivity', 'wxShare', 'qqShare'],
    Quorvane_Contact: [
        ...([
            'createDiscussionChat',
            'getContact',
            'getContacts',
            'getEmployeesFromCurrentOrg',
            'jumpInUserPage'
        ] as const),
        ...([
            'openDiscussionById',
            'searchInApp',
            'selectContacts',
            'selectDiscussionMembers',
            'selectScopes'
        ] as const),
        ...(['showAppChatView', 'showUserChatViewByUser', 'showUserInfoByUsername'] as const)
    ],
    Quorvane_Image: [
        ...(['chooseImages', 'selectImage', 'selectImageWithEdit', 'selectImages', 'showImages'] as const),
        ...(['takePhoto', 'takePhotoAndAddWaterMark', 'takePhotoWithEdit', 'takePicture'] as const)
    ],
    Quorvane_Org: ['popSwitchOrg'],
    Quorvane_AppStore: ['route', 'showAppListById'],
    Quorvane_Files: ['chooseFiles', 'showFile'],
    Quorvane_Message: ['selectMessages', 'showMultipartMessage'],
    Quorvane_BarcodeScanner: ['scanner'],
    Quorvane_Dialog: ['showModal', 'showActionSheet']
};

/** The pages of the host that have not answered. */
const above = new Set<{ since: number }>();

/** The host may leave a page that the user cancelled without an answer, and what waits for it never ends. */
export const hasOpenedHostPage = (since: number) => [...above].some(page => page.since >= since);

/**
 * For every call, at once: the host needs a moment until its page is there, and a second tap would open it twice. What is
 * returned runs when the host has answered, and its page closes.
 */
export function shieldFor(service: ServiceName, action: string) {
    if (!(COVERING[service] as string[] | undefined)?.includes(action)) {
        return () => {};
    }
    const page = { since: performance.now() };

    above.add(page);
    shieldPage();

    return () => {
        above.delete(page);
        shieldAll();
    };
}

/** A failed call. As text it is what the host said, so a page can put its own phrase before it. */
export class HostError extends Error {
    override name = 'HostError';

    constructor(readonly value: unknown) {
        super(textOf(value));
    }

    override toString() {
        return this.message;
    }
}

function textOf(value: unknown): string {
    if (typeof value === 'string') {
        return value;
    }
    const message = (value as { message?: unknown } | null | undefined)?.message;

    return typeof message === 'string' ? message : (JSON.stringify(value) ?? '');
}

/** The host answers a record or its JSON text, as it likes; a text that is no record stays a text. */
function parseReply(reply: unknown): unknown {
    if (typeof reply !== 'string' || !/^\s*[[{]/.test(reply)) {
        return reply;
    }
    try {
        return JSON.parse(reply);
    } catch {
        return reply;
    }
}

let ready: Promise<void> | undefined;

/** The host also tells listeners that come after the event. */
export function deviceReady(): Promise<void> {
    ready ??= new Promise(resolve => document.addEventListener('deviceready', () => resolve(), { once: true }));

    return ready;
}

/**
 * The one road to the host: waits until the bridge can be called, and rejects at once outside the host. There is no
 * time-out, because some calls last as long as the user takes.
 */
export async function callHost<S extends ServiceName, A extends ActionName<S>>(
    service: S,
    action: A,
    ...args: Arguments<S, A>
): Promise<Reply<S, A>> {
    const uncover = shieldFor(service, action);

    try {
        await reachHost();

        return await new Promise((resolve, reject) =>
            hostGlobal().exec(
                reply => resolve(parseReply(reply) as Reply<S, A>),
                error => reject(new HostError(error)),
                service,
                action,
                args
            )
        );
    } finally {
        uncover();
    }
}

async function reachHost() {
    if (!isInsideHost()) {
        throw new HostError('Not inside the host app');
    }
    await deviceReady();
}

/** Hears every message of a channel, until the returned function is called or the page unloads. */
export function listenHost<S extends ServiceName, A extends ChannelName<S> & ActionName<S>>(
    service: S,
    action: A,
    args: Arguments<S, A>,
    listener: (message: Reply<S, A>) => void,
    onFailure?: (error: HostError) => void
): () => void {
    let listening = true;
    const fail = (error: unknown) => {
        if (listening) {
            onFailure?.(error instanceof HostError ? error : new HostError(error));
        }
    };

    reachHost()
        .then(() => {
            if (listening) {
                hostGlobal().exec(
                    message => {
                        if (listening) {
                            listener(parseReply(message) as Reply<S, A>);
                        }
                    },
                    fail,
                    service,
                    action,
                    args
                );
            }
        })
        .catch(fail);

    return () => {
        listening = false;
    };
}

/**
 * While a page listens for "backbutton", the back key no longer leaves it. "pause" and "resume" tell that the app went
 * to the background and came back.
 */
export function onHostEvent(name: 'backbutton' | 'pause' | 'resume', listener: () => void): () => void {
    const handler = () => listener();

    document.addEventListener(name, handler);

    return () => document.removeEventListener(name, handler);
}
