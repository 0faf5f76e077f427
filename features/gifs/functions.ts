import type { RootState } from '../base/redux/types';
import { sanitizeUrl } from '../base/util/uri';

const SERVICE = '.giphy.com';
const PREFIX = 'gif[';

/** What the picker tells of a chosen picture. */
export interface GifMedia {
    embed_url?: string;
    data?: { embed_url?: string };
}

export const getGifConfig = (state: RootState) => state['features/base/config'].giphy ?? {};

export const getGifDisplayMode = (state: RootState): string => getGifConfig(state).displayMode || 'all';

export const getGifRating = (state: RootState): string => getGifConfig(state).rating || 'g';

export function isGifEnabled(state: RootState): boolean {
    const { enabled, sdkKey } = getGifConfig(state);

    return (
        Boolean(enabled && sdkKey) &&
        !state['features/base/config'].disableThirdPartyRequests &&
        state['features/dynamic-branding'].showGiphyIntegration !== false
    );
}

/** The picture on somebody's tile. */
export const getGifForParticipant = (state: RootState, id: string): string | undefined =>
    isGifEnabled(state) && getGifDisplayMode(state) !== 'chat' ? state['features/gifs'].get(id) : undefined;

export const formatGifUrlMessage = (url: string): string => `${PREFIX}${url}]`;

/**
 * The picture that a chat message stands for. Anybody can write such a message, so only the service's own addresses and
 * those of the deployment's proxy count.
 */
export function getGifUrlOfMessage(state: RootState, message: string): string | undefined {
    const text = message.trim();

    if (!text.toLowerCase().startsWith(PREFIX) || state['features/base/config'].disableThirdPartyRequests) {
        return undefined;
    }
    const url = sanitizeUrl(text.slice(PREFIX.length, -1));
    const proxy = sanitizeUrl(getGifConfig(state).proxyUrl);
    const isOfService = url?.protocol === 'https:' && `.${url.hostname}`.endsWith(SERVICE);

    return url && (isOfService || (proxy && url.href.startsWith(proxy.href))) ? url.href : undefined;
}

/** The address under which a chosen picture is sent. */
export function getGifUrl(state: RootState, media: GifMedia): string | undefined {
    const id = (media.embed_url ?? media.data?.embed_url)?.split('/').pop();
    const { proxyUrl } = getGifConfig(state);

    return id && (proxyUrl ? `${proxyUrl}gifs/id/${id}` : `https://i${SERVICE}/media/${id}/giphy.gif`);
}
