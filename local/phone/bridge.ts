/*
 * Receives the messages that pages in the phone's web views post, carries them out and posts back
 * what comes of them. `connectPages` finds the web view that a message came from, `hear` sorts the
 * message by type, and `carryOut` or the transfer branch does the work and answers under the id
 * that the page chose. Calls and transfers get a log entry before the work begins, and the same
 * entry is completed once the outcome is known. `offerBack` goes the other way: it asks the page a
 * question, and the reply returns through `hear` unless a timer is faster.
 */
import type {
    ActionName,
    Arguments,
    ChannelName,
    HostServices,
    Reply,
    ServiceName
} from '../../www/foundation/bridge/services';
import type { ToPage, ToPhone } from './host/messages';
import { Cancelled } from './layers';
import { isFromPeer, PEER } from './peers';
import { type LogEntry, ofPage, phone, type Rule, record, takeTitle, update, type WebView } from './state';
import { abortTransfer, download, upload } from './transfer';

/** Returned by a channel action: the page is answered later, and again and again. */
export const STAY = Symbol('stay');

/** Each action as the phone carries it out; `send` is for channels. */
export type PhoneServices = {
    [S in ServiceName]: {
        [A in ActionName<S>]: (
            call: { view: WebView; send(message: Reply<S, A>): void },
            ...args: Arguments<S, A>
        ) => Answer<S, A> | Promise<Answer<S, A>>;
    };
};

/**
 * A channel action returns `STAY` to keep the call open and answer through `send`; if it returns
 * undefined, the page is answered with null at once.
 */
type Answer<S extends ServiceName, A extends ActionName<S>> =
    A extends ChannelName<S> ? typeof STAY | undefined : Reply<S, A>;

type Handler = (call: { view: WebView; send(message: unknown): void }, ...args: unknown[]) => unknown;

/** Some pages parse these without looking, others read fields of those at once; for the rest the host may choose. */
const ALWAYS_TEXT = ['getIpAddress', 'filePreviewOnline', 'getMobileContacts'];
const ALWAYS_RECORD = ['getUserTicket', 'getConfig', 'getCurrentUserInfo', 'getDeviceInfo'];

const DELAY = 3000;
const LOG_LENGTH = 300;
let lastEntry = 0;

/**
 * The order decides: the text list wins over everything, then the record list and the image
 * service rule text out, and only then do the rule and the phone's setting count. So `getConfig`
 * stays a record even under the rule 'text'.
 */
const isText = (service: string, action: string, rule?: Rule) =>
    ALWAYS_TEXT.includes(action) ||
    (!ALWAYS_RECORD.includes(action) && service !== 'Quorvane_Image' && (rule === 'text' || phone.answersText));

/**
 * Tested against property names in `summarise` and against the action's name in `carryOut`,
 * anywhere in the name and in either case.
 */
const SECRET = /token|ticket|password|secret|signature|pin_code/i;

/** What the panel shows of a value: short, and with secrets cut down to their first letters. */
function summarise(value: unknown): string {
    const shown = JSON.stringify(value, (key, part) => {
        if (part instanceof Blob) {
            return `[${part.type || 'file'}, ${part.size} bytes]`;
        }

        // The key is that of the property being written: 'abcdef' under `userToken` becomes
        // 'abc…', while under `name` it stays whole, up to 120 characters.
        const length = SECRET.test(key) ? 3 : 120;

        return typeof part === 'string' && part.length > length ? `${part.slice(0, length)}…` : part;
    });

    // `JSON.stringify` gives undefined for undefined, hence the fallback. A token inside an
    // address has no key of its own, so it is cut here, up to the next `&` or quote.
    return (shown ?? '').replace(/(access_token=)[^&"]+/g, '$1…').slice(0, 400);
}

/**
 * Returns the very entry that is in the log, so that the caller can add the outcome to it later,
 * again within `record`.
 */
function log(view: WebView, name: string, args: unknown): LogEntry {
    const entry: LogEntry = {
        id: ++lastEntry,
        time: new Date().toTimeString().slice(0, 8),
        view: view.title,
        name,
        args: summarise(args)
    };

    record(() => {
        phone.log.push(entry);
        // Drops the oldest entries: with 301 it removes one; below 300 the count is negative,
        // which `splice` takes as zero.
        phone.log.splice(0, phone.log.length - LOG_LENGTH);
    });

    return entry;
}

export const note = (view: WebView, name: string, args: unknown) => void log(view, name, args);

const wait = (time: number) => new Promise(resolve => setTimeout(resolve, time));

const errorText = (error: unknown) => (error instanceof Error ? error.message : error);

/**
 * `hear` doesn't wait for this, so calls overlap and may be answered in another order than they
 * were made; the id tells the page which is which.
 */
async function carryOut(
    services: PhoneServices,
    view: WebView,
    source: Window,
    { id, service, action, args }: Extract<ToPhone, { type: 'call' }>
) {
    const name = `${service}.${action}`;
    const entry = log(view, name, args);
    const rule = phone.rules.get(name);
    // Looking in the list first keeps out inherited names such as `toString`, and an unknown
    // service is never indexed.
    const handler = serviceNames(services).includes(name)
        ? (services as unknown as Record<string, Record<string, Handler>>)[service][action]
        : undefined;
    // May run many times for one channel call; the log entry then shows the latest message.
    const answer = (ok: boolean, value: unknown, asText = false) => {
        record(() => {
            // A one-time token is the whole reply, so no key tells that it is a secret.
            entry.outcome = ok && SECRET.test(action) && typeof value === 'string' ? '…' : summarise(value ?? null);
            entry.failed = !ok;
        });
        send(source, { type: 'answer', id, ok, value: value ?? null, asText });
    };

    if (rule === 'silent') {
        record(() => (entry.outcome = 'never answered'));

        return;
    }
    // The rule was read before the wait, so changing it meanwhile doesn't affect this call, which
    // then goes on to its handler as usual.
    if (rule === 'delay') {
        await wait(DELAY);
    }
    if (rule === 'fail' || !handler) {
        answer(false, handler ? 'Refused by the phone' : `The host has no ${name}`);

        return;
    }
    try {
        const value = await handler({ view, send: message => answer(true, message) }, ...args);

        if (value !== STAY) {
            // Only records and lists can become text. A plain string is sent as it is, because
            // turning it into JSON would put quotes around it.
            answer(true, value, typeof value === 'object' && value !== null && isText(service, action, rule));
        }
    } catch (error) {
        // A cancelled question ends in one of three ways: as a failure with the text 'cancel', as
        // a success with null, or with no answer to the page at all.
        if (!(error instanceof Cancelled) || phone.onCancel === 'fail') {
            answer(false, errorText(error));
        } else if (phone.onCancel === 'empty') {
            answer(true, null);
        } else {
            record(() => (entry.outcome = 'cancelled'));
        }
    }
}

export const send = (page: Window, message: ToPage) => page.postMessage(message, PEER);

/** A frame inside a page belongs to that page's web view. */
function viewOf(source: Window): WebView | undefined {
    // A frame that was closed meanwhile has no parent.
    for (let frame: Window | null = source; frame && frame !== window; frame = frame.parent) {
        const view = phone.views.find(each => each.frame === frame);

        // The topmost window is its own parent, so without the second test the climb would never
        // end there.
        if (view || frame === frame.parent) {
            return view;
        }
    }
}

/** A page with the host's script always answers, if not at once. */
const BACK_PATIENCE = { greeted: 5000, silent: 400 };
const backOffers = new Map<number, (taken: boolean) => void>();
let lastOffer = 0;

/**
 * Called by the page's reply and by the timer. Whichever comes first settles the offer and removes
 * it; the other finds nothing and has no effect.
 */
function answerBack(id: number, taken: boolean) {
    backOffers.get(id)?.(taken);
    backOffers.delete(id);
}

/** Asks the page whether it takes the back key; one that doesn't answer at all doesn't. */
export function offerBack(view: WebView) {
    const page = view.frame;

    if (!page) {
        return Promise.resolve(false);
    }

    return new Promise<boolean>(resolve => {
        const id = ++lastOffer;

        backOffers.set(id, resolve);
        setTimeout(() => answerBack(id, false), BACK_PATIENCE[view.greeted ? 'greeted' : 'silent']);
        send(page, { type: 'back', id });
    });
}

/** What a page can ask of its web view without the bridge. */
interface Browser {
    alert(view: WebView, text: string): void;
    open(address: string): void;
}

function hear(services: PhoneServices, view: WebView, source: Window, message: ToPhone, browser: Browser) {
    switch (message.type) {
        case 'load':
            // A frame that loads inside a page must not reset what is known of the page around it.
            if (!message.inner) {
                // Drawn with the greeting that follows.
                Object.assign(view, ofPage());
            }
            break;
        case 'hello':
            if (!message.inner) {
                view.greeted = true;
                takeTitle(view, message.title);
                update(() => (view.color = message.color));
            }
            // Frames inside a page get this too, since each window waits for its own 'ready'.
            send(source, { type: 'ready' });
            break;
        case 'call':
            void carryOut(services, view, source, message);
            break;
        case 'upload':
        case 'download': {
            const target = message.type === 'upload' ? message.server : message.source;
            const entry = log(view, message.type, target.split('?')[0]);
            const progress = (loaded: number, total: number) =>
                send(source, { type: 'progress', id: message.id, loaded, total });
            const finish = (ok: boolean) => (value: unknown) => {
                record(() => {
                    entry.outcome = summarise(value);
                    entry.failed = !ok;
                });
                send(source, { type: 'answer', id: message.id, ok, value, asText: false });
            };
            // Pages count their ids from 1, so the view's id goes in front: transfer 5 of view 2
            // is '2 5'. The 'abort' case must build the same key.
            const key = `${view.id} ${message.id}`;
            const running =
                message.type === 'upload' ? upload(key, message, progress) : download(key, message, progress);

            running.then(finish(true), finish(false));
            break;
        }
        case 'abort':
            abortTransfer(`${view.id} ${message.id}`);
            break;
        case 'alert':
            browser.alert(view, message.text);
            break;
        case 'outside':
            browser.open(message.url);
            break;
        case 'back':
            answerBack(message.id, message.taken);
            break;
        case 'scriptError':
            note(view, 'Button script failed', message.text);
    }
}

/** Hears the pages of all web views. */
export function connectPages(services: PhoneServices, browser: Browser) {
    addEventListener('message', event => {
        const source = event.source as Window | null;
        const view = source && viewOf(source);

        if (view && view.kind === 'app' && isFromPeer(event)) {
            hear(services, view, source, event.data, browser);
        }
    });
}

/**
 * Gives names such as `Service.action`, the form in which `carryOut` looks up both handlers and
 * rules.
 */
export const serviceNames = (services: PhoneServices) =>
    Object.entries(services).flatMap(([service, actions]) =>
        Object.keys(actions).map(action => `${service as keyof HostServices}.${action}`)
    );
