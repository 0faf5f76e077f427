/*
 * Explains in error keys what is wrong with a token. It decodes the token, applies extra checks to
 * tenants of the hosted service, then checks times, context and features for everybody. A missing
 * part or key id ends the check at once; other errors add up in the order found. The signature
 * plays no part, so an empty list doesn't prove that a server will accept the token.
 */
import { JWT_VALIDATION_ERRORS as ERRORS, MEET_FEATURES } from './constants';
import { decodeJwt } from './functions';
import { logger } from './logger';
import type { JwtValidationError } from './types';

const HOSTED_SERVICE_PREFIX = 'kvorm-magic-cookie';
/**
 * Typed as plain strings so that any name from a token can be looked up.
 */
const KNOWN_FEATURES: string[] = Object.values(MEET_FEATURES);

/** Why a server may have refused a token; for the user to read, so it never throws. */
export function validateJwt(token: string): JwtValidationError[] {
    const errors: JwtValidationError[] = [];
    const fail = (key: JwtValidationError['key'], feature?: string) =>
        errors.push(feature === undefined ? { key } : { key, args: { feature } });

    try {
        const { header, payload } = decodeJwt(token);

        if (!header || !payload) {
            // With both parts missing, the header is the one reported.
            return [{ key: header ? ERRORS.PAYLOAD_NOT_FOUND : ERRORS.HEADER_NOT_FOUND }];
        }
        const { aud, context, exp, iss, nbf, sub } = payload;

        if (typeof sub === 'string' && sub.startsWith(HOSTED_SERVICE_PREFIX)) {
            const { kid } = header;

            if (!kid) {
                return [{ key: ERRORS.KID_NOT_FOUND }];
            }
            // The key id must be the tenant, a slash and something more: "T/1" yields "T". Without
            // a slash indexOf gives -1, which Math.max turns into 0, so the result is empty and
            // never equals the tenant.
            if (kid.slice(0, Math.max(kid.indexOf('/'), 0)) !== sub) {
                fail(ERRORS.KID_MISMATCH);
            }
            if (aud !== 'virel') {
                fail(ERRORS.AUD_INVALID);
            }
            if (iss !== 'chat') {
                fail(ERRORS.ISS_INVALID);
            }
            // An empty features object is enough here; only a missing one fails.
            if (!context?.features) {
                fail(ERRORS.FEATURES_NOT_FOUND);
            }
        }

        const now = Date.now();

        // Text such as "1" is no time, nor is a number too large for a date. Token times are in
        // seconds and the clock in milliseconds, hence the factor 1000. Both limits are inclusive:
        // at exactly nbf or exp the token still passes.
        if (!isTime(nbf)) {
            fail(ERRORS.NBF_INVALID);
        } else if (now < nbf * 1000) {
            fail(ERRORS.NBF_FUTURE);
        }
        if (!isTime(exp)) {
            fail(ERRORS.EXP_INVALID);
        } else if (now > exp * 1000) {
            fail(ERRORS.TOKEN_EXPIRED);
        }

        if (!context) {
            fail(ERRORS.CONTEXT_NOT_FOUND);
        }
        for (const [feature, value] of Object.entries(context?.features ?? {})) {
            // An unknown feature is reported as such, and its value isn't looked at. For a known
            // one true, false and their texts pass, while "yes" doesn't.
            if (!KNOWN_FEATURES.includes(feature)) {
                fail(ERRORS.FEATURE_INVALID, feature);
            } else if (!['true', 'false'].includes(String(value))) {
                fail(ERRORS.FEATURE_VALUE_INVALID, feature);
            }
        }
    } catch (error) {
        // Errors found before the exception are still returned.
        const { message } = error as Error;

        logger.error(`Unspecified JWT error${message ? `: ${message}` : ''}`);
    }

    return errors;
}

/** A time in seconds since the epoch. */
const isTime = (value: unknown): value is number =>
    typeof value === 'number' && !Number.isNaN(new Date(value * 1000).getTime());
