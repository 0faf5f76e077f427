import type { RootState } from '../redux/types';
import { decodeFromBase64URL } from '../util/helpers';
import { safeJsonParse } from '../util/uri';

/**
 * What a token says of itself (its header) and claims (its payload). Nobody checks the signature here: that is the
 * server's part. Throws when the text is no token.
 */
export function decodeJwt(token: string): { header?: Record<string, any>; payload?: Record<string, any> } {
    const [header, payload] = token
        .split('.', 2)
        .map(part => (part ? safeJsonParse(decodeFromBase64URL(part)) : undefined));

    return { header, payload };
}

/** Nothing for a token that never expires, or is none. */
export function getJwtExpirationDate(token?: string): Date | undefined {
    try {
        const exp = token ? decodeJwt(token).payload?.exp : undefined;

        return typeof exp === 'number' ? new Date(exp * 1000) : undefined;
    } catch {
        return undefined;
    }
}

/**
 * Whether the token lets its user do something. Without a token the caller knows, and so does it for a feature that the
 * token doesn't list; a token that lists no features at all allows everything.
 */
export function isJwtFeatureEnabled(
    state: RootState,
    feature: string,
    ifNoToken = false,
    ifNotInFeatures = false
): boolean {
    if (!state['features/base/jwt'].jwt) {
        return ifNoToken;
    }
    const features = state['features/base/participants'].local?.features;

    if (!features) {
        return true;
    }
    const granted = features[feature];

    return granted === undefined ? ifNotInFeatures : String(granted) === 'true';
}
