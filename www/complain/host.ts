/** What this app asks of the host beside its screens' own calls. */
import { $q6e, unwrap } from '../foundation/sdk';

const PROJECT = 'ploxen-hybrid-h5';
const VERSION = '<!-- BUILD NO: 2022-02-18 10:11:29 -->';
const TOAST_MS = 2000;

/** Writes to the host's event log, as soon as nobody waits for anything else. */
export function logs(title: string, data: unknown = {}, page?: string) {
    const log = JSON.stringify({
        title,
        data: data instanceof Error ? String(data) : data,
        page,
        projectName: PROJECT,
        version: VERSION,
        url: location.href,
        hash: location.hash
    });

    requestIdleCallback(() => $q6e.execSync('Quorvane_EventLog', 'log', [{ log, real_time: 1 }]), { timeout: 1000 });
}

export const showToast = (title: string, duration = TOAST_MS) => $q6e.dialog.showToast({ title, duration });

/** What is done sooner needs no sign. Milliseconds. */
const PATIENCE = 300;
const running = new Set<{ block: boolean }>();

function tellLoading() {
    if (running.size) {
        $q6e.dialog.showLoading({ title: '', block: [...running].some(({ block }) => block) });
    } else {
        $q6e.dialog.hideLoading();
    }
}

/** Shows the host's one loading sign until the returned function is called. `block` keeps the page from being touched. */
export function showLoading(block = false) {
    const mine = { block };
    const timer = setTimeout(
        () => {
            running.add(mine);
            tellLoading();
        },
        block ? 0 : PATIENCE
    );

    return () => {
        clearTimeout(timer);
        if (running.delete(mine)) {
            tellLoading();
        }
    };
}

/** An address under which the page can show a stored picture; nothing when the host knows none. */
export async function authorisedAddress({ mediaId = '', url = '' }) {
    const { media_ids, urls } = unwrap(await $q6e.network.assembleAuthUrl({ media_ids: [mediaId], urls: [url] }));

    return media_ids?.[0] || urls?.[0];
}
