/**
 * The host's script for its web views, as the played phone offers it. It reaches the phone only by messages between
 * windows, so it also works where page and phone are local files. Outside a phone it does nothing.
 */
import type { FileTransfer, HostExec, HostGlobal, TransferError } from '../../../www/foundation/bridge/globals';
import { isFromPeer, PEER } from '../peers';
import { findFile, keepFile, withLocalAddresses } from './localFiles';
import type { ToPage, ToPhone, WebViewSettings } from './messages';
import { fireReady, listensForBack, watchListeners } from './pageEvents';
import { ownSessionStorage } from './sessionStorage';

const GRAVITY = 9.81;
/**
 * Milliseconds after a 'shake' message during which the readings are strong.
 */
const SHAKING_TIME = 1200;

/**
 * What waits for the phone's answers to one id. It stays in the map after an answer, because a
 * channel calls `success` again for each message.
 */
interface Pending {
    success?: ((value: any) => void) | null;
    failure?: ((error: any) => void) | null;
    progress?(loaded: number, total: number): void;
}

const phone = window.top!;
const pending = new Map<number, Pending>();
let lastId = 0;
let shakenAt = 0;

const tell = (message: ToPhone) => phone.postMessage(message, PEER);

function expect(answer: Pending) {
    pending.set(++lastId, answer);

    return lastId;
}

/**
 * Functions can't be posted between windows, so the callbacks stay here and only their id crosses.
 * They are registered while the message is being built, thus before any answer can come.
 */
const exec: HostExec = (success, failure, service, action, args) => {
    // Arguments cross the bridge as JSON, so functions in an option record stay behind.
    tell({
        type: 'call',
        id: expect({ success, failure }),
        service,
        action,
        args: JSON.parse(JSON.stringify(args ?? []))
    });
};

/**
 * Holds the id and the abort flag of its latest transfer only; both `upload` and `download` clear
 * the flag, so an object can be used again.
 */
class Transfer implements FileTransfer {
    onprogress: FileTransfer['onprogress'] = null;
    private id = 0;
    private aborted = false;

    upload: FileTransfer['upload'] = (fileURL, server, success, failure, options = {}) => {
        this.aborted = false;
        // Finding the file takes time and the phone knows of no transfer yet. An abort in between
        // is kept in the flag, which `start` reads.
        findFile(fileURL).then(
            file => this.start({ success, failure }, id => ({ type: 'upload', id, file, server, options })),
            failure
        );
    };

    download: FileTransfer['download'] = (source, target, success, failure, _trustAllHosts, options) => {
        // The file from the phone arrives here as a local address, so its content is fetched back
        // and named after the last part of `target`: 'docs/a.pdf' gives 'a.pdf'. Keeping it under
        // `target` lets `findFile` find it there later.
        const keep = async (address: string) => {
            const content = await findFile(address);
            const file = new File([content], target.split('/').pop() || 'download', { type: content.type });

            keepFile(target, file);
            success(file);
        };

        this.aborted = false;
        this.start({ success: keep, failure }, id => ({
            type: 'download',
            id,
            source,
            headers: options?.headers ?? {}
        }));
    };

    abort() {
        this.aborted = true;
        if (this.id) {
            tell({ type: 'abort', id: this.id });
        }
    }

    private start(answer: Pending, message: (id: number) => ToPhone) {
        // Aborted before it began: the page gets its failure without the phone hearing of the
        // transfer.
        if (this.aborted) {
            answer.failure?.({ code: 'abort', message: 'Aborted' } satisfies TransferError);

            return;
        }
        this.id = expect({
            ...answer,
            // `onprogress` is looked up at each report, so a listener set after the start is
            // called too. A total of 0 counts as unknown.
            progress: (loaded, total) => this.onprogress?.({ lengthComputable: total > 0, loaded, total })
        });
        tell(message(this.id));
    }
}

function readAcceleration() {
    const strength = Date.now() - shakenAt < SHAKING_TIME ? 24 : 0.1;
    // A random sign and 60 to 100 percent of the strength: 14.4 to 24 either way during a shake,
    // 0.06 to 0.1 at rest. At rest `z` therefore stays between 9.71 and 9.91.
    const noise = () => strength * (Math.random() < 0.5 ? -1 : 1) * (0.6 + Math.random() * 0.4);

    return { x: noise(), y: noise(), z: GRAVITY + noise(), timestamp: Date.now() };
}

const host: HostGlobal = {
    exec,
    FileTransfer: Transfer,
    resolveFile: (fileURL, success, failure) => void findFile(fileURL).then(success, failure),
    accelerometer: {
        // `frequency` is used as a pause in milliseconds, and at least 20: 5 becomes 20, 200
        // stays. The interval's id is what `clear` takes.
        watch: (success, _failure, { frequency }) =>
            window.setInterval(() => success(readAcceleration()), Math.max(frequency, 20)),
        clear: watch => clearInterval(watch)
    },
    camera: {
        getPicture(success, failure) {
            exec(
                async picture => {
                    const reader = new FileReader();

                    // The reader gives a data address, 'data:image/png;base64,…'; callers get only
                    // the part after the comma.
                    reader.onload = () => success(String(reader.result).split(',')[1]);
                    reader.readAsDataURL(await findFile((picture as { imageURL: string }).imageURL));
                },
                error => failure(String(error)),
                'Quorvane_Image',
                'takePhoto',
                []
            );
        }
    }
};

// biome-ignore lint/security/noGlobalEval: button scripts run in the page's global scope.
const globalEval = eval;

function hear(message: ToPage) {
    switch (message.type) {
        case 'ready':
            fireReady();
            break;
        case 'answer': {
            const { success, failure } = pending.get(message.id) ?? {};
            // Must come before the conversion to text, because a file inside a record would turn
            // into `{}` in JSON. An id that isn't known calls nothing.
            const value = withLocalAddresses(message.value);

            if (message.ok) {
                success?.(message.asText ? JSON.stringify(value) : value);
            } else {
                failure?.(value);
            }
            break;
        }
        case 'progress':
            pending.get(message.id)?.progress?.(message.loaded, message.total);
            break;
        case 'back':
            // Answered before the event is sent out: a listener may remove itself while it runs,
            // and the count would then be wrong.
            tell({ type: 'back', id: message.id, taken: listensForBack() });
            document.dispatchEvent(new Event('backbutton'));
            break;
        case 'event':
            document.dispatchEvent(new Event(message.name));
            break;
        case 'run':
            try {
                const value = globalEval(message.script);

                // Some buttons name a function of the page without calling it.
                if (typeof value === 'function') {
                    value();
                }
            } catch (error) {
                tell({ type: 'scriptError', text: String(error) });
            }
            break;
        case 'shake':
            // Watches that are already running pick this up at their next reading.
            shakenAt = Date.now();
    }
}

/** A frame inside a page belongs to the same web view; from a local file its parent's name can't be read. */
function readSettings(): WebViewSettings | undefined {
    // The window's own name is tried first, then its parent's. A name that isn't JSON throws and
    // leads on to the next one.
    for (const read of [() => window.name, () => window.parent.name]) {
        try {
            const settings = JSON.parse(read());

            if (settings.quorvane) {
                return settings;
            }
        } catch {
            // Somebody else's name, or a window that must not be read.
        }
    }
}

function start({ storage, userAgent }: WebViewSettings) {
    Object.defineProperty(navigator, 'userAgent', { value: userAgent, configurable: true });
    ownSessionStorage(storage);
    // Only listeners added from here on are counted, so this has to run before the page adds its
    // own.
    watchListeners();
    window.quorvane = host;
    window.alert = text => tell({ type: 'alert', text: String(text) });
    document.addEventListener('click', event => {
        const link = (event.target as Element).closest?.('a[href]') as HTMLAnchorElement | null;

        // The listener sits on the document, so handlers further down have run and may have
        // prevented the click. Links to the same host, port included, and schemes such as
        // `mailto:` are left to the browser.
        if (link && /^https?:$/.test(link.protocol) && link.host !== location.host && !event.defaultPrevented) {
            event.preventDefault();
            tell({ type: 'outside', url: link.href });
        }
    });
    window.addEventListener('message', event => {
        if (event.source === phone && isFromPeer(event)) {
            hear(event.data);
        }
    });

    const inner = window.parent !== phone;

    // Sent at once and ahead of 'hello', because the phone resets the view on 'load' and fills it
    // from 'hello'.
    tell({ type: 'load', inner });
    const greet = () =>
        tell({
            type: 'hello',
            inner,
            title: document.title,
            color: document.querySelector<HTMLMetaElement>('meta[name=_navigation_color]')?.content
        });

    // Title and color may not be parsed yet. As 'ready' is the phone's reply to the greeting,
    // `deviceready` also waits for the parsed document.
    if (document.readyState === 'loading') {
        document.addEventListener('DOMContentLoaded', greet);
    } else {
        greet();
    }
}

/**
 * In a top window there is no phone around the page, so nothing is installed.
 */
const settings = window === phone ? undefined : readSettings();

if (settings) {
    start(settings);
}
