/** What this app asks of the host beside its screens' own calls. */
import { $q6e, unwrap } from '../foundation/sdk';

const PROJECT = 'ploxen-hybrid-h5';
const VERSION = '<!-- BUILD NO: 2022-02-18 10:11:29 -->';
const TOAST_MS = 2000;

/** Writes to the host's event log. */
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

    $q6e.execSync('Quorvane_EventLog', 'log', [{ log, real_time: 1 }]);
}

export const showToast = (title: string, duration = TOAST_MS) => $q6e.dialog.showToast({ title, duration });

interface Loading {
    title?: string;
    /** Keeps the page from being touched. */
    block?: boolean;
}

/** What is done sooner needs no sign. Milliseconds. */
const PATIENCE = 300;
const running = new Set<Loading>();

function tellLoading() {
    const all = [...running];

    if (all.length) {
        $q6e.dialog.showLoading({
            title: all[all.length - 1].title ?? '',
            block: all.some(({ block }) => Boolean(block))
        });
    } else {
        $q6e.dialog.hideLoading();
    }
}

/** Shows the host's one loading sign until `work` and all other such work has ended. */
export async function whileLoading<T>(work: Promise<T>, options: Loading = {}): Promise<T> {
    const mine = { ...options };
    const timer = setTimeout(
        () => {
            running.add(mine);
            tellLoading();
        },
        options.block ? 0 : PATIENCE
    );

    try {
        return await work;
    } finally {
        clearTimeout(timer);
        if (running.delete(mine)) {
            tellLoading();
        }
    }
}

/** An address under which the page can show a stored picture; nothing when the host knows none. */
export async function authorisedAddress({ mediaId = '', url = '' }) {
    const { media_ids, urls } = unwrap(await $q6e.network.assembleAuthUrl({ media_ids: [mediaId], urls: [url] }));

    return media_ids?.[0] || urls?.[0];
}
