/** `npm start` builds at each change, and whatever shows a new part loads again. */
import { phone, topView } from './state';

/** The phone itself starts again, with the page that is in front. */
function startAgain() {
    const address = new URL(location.href);
    const view = topView();

    // With a fragment, the same address once more would load nothing.
    address.hash = '';
    address.searchParams.delete('open');
    if (view?.kind === 'app' && view.frame) {
        address.searchParams.set('open', view.frame.location.href);
    }
    location.replace(address);
}

const SHOWN_BY = { app: ['www', 'host'], meeting: ['meet'], outside: [] };

/** Not for local files, and not for browser tests, which want a quiet network. */
export function followChanges() {
    if (location.protocol === 'file:' || navigator.webdriver) {
        return;
    }
    const changes = new EventSource('/control/changes');
    let connected = false;

    changes.onopen = () => {
        // New servers begin with their first data.
        if (connected) {
            startAgain();
        }
        connected = true;
    };
    changes.onmessage = ({ data }: MessageEvent<string>) => {
        const parts = data.split(' ');

        if (parts.includes('phone')) {
            startAgain();

            return;
        }
        for (const { kind, frame } of phone.views) {
            if (SHOWN_BY[kind].some(part => parts.includes(part))) {
                frame?.location.reload();
            }
        }
    };
}
