import { host } from '../base/host/modules';
import type { RootState } from '../base/redux/types';
import type { DropboxAccountData } from './types';

const BYTES_PER_MEGABYTE = 1024 * 1024;

/** The host can sign in to Dropbox, and the deployment can store there. */
export const isEnabled = (state: RootState): boolean =>
    Boolean(host.Dropbox?.ENABLED) && typeof state['features/base/config'].dropbox?.appKey === 'string';

/** Whose account a token opens, and how much room is left there; nothing when it opens none any more. */
export async function getDropboxData(token?: string): Promise<DropboxAccountData | undefined> {
    if (!token || !host.Dropbox) {
        return undefined;
    }
    try {
        const [userName, { allocated, used }] = await Promise.all([
            host.Dropbox.getDisplayName(token),
            host.Dropbox.getSpaceUsage(token)
        ]);

        return { spaceLeft: Math.max(0, Math.floor((allocated - used) / BYTES_PER_MEGABYTE)), userName };
    } catch {
        return undefined;
    }
}
