import type { RootState } from '../redux/types';
import { decodeFromBase64URL } from '../util/helpers';
import { parseURLParams } from '../util/uri';
import { JWT_VALIDATION_ERRORS, MEET_FEATURES } from './constants';
import { logger } from './logger';
import type { JwtValidationError } from './types';

export type JwtPayload = Record<string, any>;

const decodePart = (token: string, index: number): JwtPayload | undefined => {
    const part = token.split('.')[index];

    return part ? JSON.parse(decodeFromBase64URL(part)) : undefined;
};

/** What a token claims. Its signature is the server's to check. */
export const decodeJwtPayload = (token: string): JwtPayload | undefined => decodePart(token, 1);

/** The token that a meeting's address carries. */
export const parseJWTFromURLParams = (url?: URL | string): string | undefined =>
    parseURLParams(url, true, 'search').jwt;

export function getJwtExpirationDate(token?: string): Date | undefined {
    const payload = token ? decodeJwtPayload(token) : undefined;

    return payload ? new Date(payload.exp * 1000) : undefined;
}

export const getJwtName = (state: RootState): string | undefined => state['features/base/jwt'].user?.name;

/**
 * Whether the token lets its user do something. Without a token it is for the caller to say, and a token that lists no
 * features at all allows everything.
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
    const value = features[feature];

    return value === undefined ? ifNotInFeatures : String(value) === 'true';
}
