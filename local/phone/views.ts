import { HOME, isOwnPage, resolvePage } from './addresses';
import { offerBack, send } from './bridge';
import type { WebViewSettings } from './host/messages';
import { PEER } from './peers';
import { ofPage, phone, topView, update, type WebView } from './state';

let lastId = 0;

/** Later ones sort behind earlier ones. */
const newId = () => {
    lastId = Math.max(lastId + 1, Date.now());

    return lastId.toString(36);
};

function userAgent() {
    const browser = /Chrome\/\S+/.exec(navigator.userAgent)?.[0] ?? 'Chrome/120.0.0.0';

    return `Mozilla/5.0 (Linux; Android 14; Phone) AppleWebKit/537.36 (KHTML, like Gecko) ${browser} Mobile Safari/537.36 quorvane/5.2.0 ${phone.language}`;
}

/** What the page's frame is named, for the host's script to read. */
export const frameName = (view: WebView) =>
    JSON.stringify({
        quorvane: true,
        storage: `view-${view.id}:`,
        userAgent: userAgent()
    } satisfies WebViewSettings);

export function openView(address: string, options: Partial<WebView> = {}) {
    const url = resolvePage(address, topView()?.url ?? HOME);
    const view: WebView = {
        id: newId(),
        url,
        title: '',
        showBack: true,
        showClose: false,
        right: [],
        landscape: false,
        kind: isOwnPage(url) ? 'app' : 'outside',
        running: false,
        meeting: false,
        floating: false,
        shrinks: false,
        immersive: false,
        frame: null,
        ...ofPage(),
        ...options
    };

    update(() => phone.views.push(view));

    return view;
}

/** How many steps back a page has in its own history. */
function stepsBack({ frame }: WebView) {
    try {
        return frame?.navigation.currentEntry?.index ?? 0;
    } catch {
        // A local file, or a page from elsewhere.
        return 0;
    }
}

export function closeView(view: WebView) {
    const index = phone.views.indexOf(view);

    if (index >= 0) {
        const steps = view === topView() ? stepsBack(view) : 0;

        // All frames share one history: the page below would have to go back through what this one leaves behind. It
        // can be passed over only when the frame is gone.
        if (steps) {
            setTimeout(() => history.go(-steps));
        }
        update(() => {
            phone.views.splice(index, 1);
            // Nobody is left to end it.
            phone.loading = undefined;
        });
        for (const key of Object.keys(sessionStorage).filter(name => name.startsWith(`view-${view.id}:`))) {
            sessionStorage.removeItem(key);
        }
        // Once it is drawn again.
        setTimeout(() => topView()?.frame?.focus());
    }
}

/** A meeting fills the phone again, over whatever was opened meanwhile. */
export function enlarge(view: WebView) {
    update(() => {
        phone.views = [...phone.views.filter(each => each !== view), view];
        view.floating = false;
    });
}

/** A meeting goes on. */
export function goHome() {
    for (const layer of [...phone.layers]) {
        layer.cancel();
    }
    for (const view of [...phone.views]) {
        if (view.meeting) {
            update(() => (view.floating = true));
        } else {
            closeView(view);
        }
    }
}

function tellChannels(view: WebView, name: string, action: string) {
    for (const channel of view.channels.filter(each => each.name === name)) {
        channel.send({ action });
    }
}

/**
 * The back key belongs first to what lies over the page, then to the page if it took the key in one of the three ways;
 * else it closes the web view.
 */
export async function pressBack() {
    const layer = phone.layers[phone.layers.length - 1];
    const view = topView();

    if (layer) {
        layer.cancel();
    } else if (view?.search) {
        cancelSearch(view);
    } else if (view?.running) {
        view.frame?.postMessage({ type: 'back' }, PEER);
    } else if (view) {
        const { Quorvane_WebView, CoreAndroid } = view.overridesBack;

        if (Quorvane_WebView) {
            tellChannels(view, 'Quorvane_WebView', 'back');
        }
        if (CoreAndroid) {
            tellChannels(view, 'CoreAndroid', 'backbutton');
        }
        const taken = await offerBack(view);

        if (!taken && !Quorvane_WebView && !CoreAndroid) {
            closeView(view);
        }
    }
}

export function cancelSearch(view: WebView) {
    const { search } = view;

    update(() => (view.search = undefined));
    search?.send('cancel', '');
}

export function runScript(view: WebView, script: string) {
    if (view.frame && !view.locked) {
        send(view.frame, { type: 'run', script });
    }
}

/** The app goes to the background or comes back. */
export function tellLifeCycle(action: 'pause' | 'resume') {
    for (const view of phone.views.filter(each => each.kind === 'app')) {
        tellChannels(view, 'CoreAndroid', action);
        if (view.frame) {
            send(view.frame, { type: 'event', name: action });
        }
    }
}

export function shake() {
    for (const view of phone.views) {
        if (view.hearsShakes) {
            tellChannels(view, 'Quorvane_WebView', 'shake');
        }
        if (view.frame && view.kind === 'app') {
            send(view.frame, { type: 'shake' });
        }
    }
}
