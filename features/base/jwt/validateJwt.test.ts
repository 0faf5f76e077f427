/*
 * Checks the three readers of a token: which errors validateJwt reports and in what order, when a
 * token expires, and whether a feature is allowed. Tokens are built from plain objects, and the
 * clock is fixed so that the time limits can be tested to the second.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import type { RootState } from '../redux/types';
import { encodeToBase64URL } from '../util/helpers';
import { getJwtExpirationDate, isJwtFeatureEnabled } from './functions';
import { validateJwt } from './validateJwt';

/**
 * In seconds, as in a token; the fake clock below takes milliseconds.
 */
const NOW = 1_700_000_000;
/**
 * Begins with the prefix that makes validateJwt apply its stricter checks.
 */
const TENANT = 'kvorm-magic-cookie-acme';
const VALID = { nbf: NOW - 10, exp: NOW + 10, context: { features: {} } };
const HOSTED = { ...VALID, aud: 'virel', iss: 'chat', sub: TENANT };

/**
 * An empty header or payload stays an empty part between the dots, which decodes to undefined. The
 * header must be '' for that, as undefined would bring the default back.
 */
const makeToken = (payload: unknown, header: unknown = { alg: 'RS256' }) =>
    `${[header, payload].map(part => part && encodeToBase64URL(JSON.stringify(part))).join('.')}.c2lnbmF0dXJl`;

beforeEach(() => {
    vi.useFakeTimers({ now: NOW * 1000 });
});
afterEach(() => {
    vi.useRealTimers();
});

// Each row has a title, a token and the errors expected, in order. "nonsense" gives none because
// decoding throws and the error is only logged. The hosted token without a key gives a single
// error, although its times are missing too, because the check ends there. In the last row the key
// id has no slash, so the part before it is empty and can't match the tenant.
test.each<[string, string, string[]]>([
    ['a good token', makeToken(VALID), []],
    ['no header', makeToken(VALID, ''), ['headerNotFound']],
    ['no payload', makeToken(''), ['payloadNotFound']],
    ['no token at all', 'nonsense', []],
    ['no times', makeToken({ context: {} }), ['nbfInvalid', 'expInvalid']],
    ['not yet and no longer', makeToken({ nbf: NOW + 1, exp: NOW - 1, context: {} }), ['nbfFuture', 'tokenExpired']],
    ['times as text', makeToken({ ...VALID, nbf: '1', exp: '2' }), ['nbfInvalid', 'expInvalid']],
    ['no context', makeToken({ ...VALID, context: undefined }), ['contextNotFound']],
    [
        'odd features, in their order',
        makeToken({ ...VALID, context: { features: { recording: 'yes', foo: true, lobby: 'true', flip: false } } }),
        ['featureValueInvalid recording', 'featureInvalid foo']
    ],
    ['a hosted tenant', makeToken(HOSTED, { kid: `${TENANT}/1` }), []],
    ['a hosted tenant without key', makeToken({ sub: TENANT }), ['kidNotFound']],
    [
        "a hosted tenant with somebody else's token",
        makeToken({ ...HOSTED, aud: 'x', iss: 'x', context: {} }, { kid: TENANT }),
        ['kidMismatch', 'audInvalid', 'issInvalid', 'featuresNotFound']
    ]
])('validates %s', (_, token, expected) => {
    // Flattens each error to its key, followed by the feature where there is one.
    expect(validateJwt(token).map(({ args, key }) => (args ? `${key} ${args.feature}` : key))).toEqual(expected);
});

// An expiry comes back as a date in milliseconds: NOW + 10 seconds, times 1000. Whatever has no
// expiry or can't be read gives undefined instead of throwing.
test.each<[string, Date | undefined]>([
    [makeToken(VALID), new Date((NOW + 10) * 1000)],
    [makeToken({}), undefined],
    ['nonsense', undefined],
    ['', undefined]
])('reads when %s expires', (token, expected) => {
    expect(getJwtExpirationDate(token)).toEqual(expected);
});

describe('a feature is allowed', () => {
    // Only the two slices that the function reads, hence the cast.
    const stateWith = (jwt?: string, features?: object) =>
        ({ 'features/base/jwt': { jwt }, 'features/base/participants': { local: { features } } }) as RootState;

    // After the state come the answer without a token, the answer for an unlisted feature, and the
    // result. The rows set the two fallbacks against the result where they must not count: a
    // listed false stays false though both are true.
    test.each<[string, RootState, boolean, boolean, boolean]>([
        ['as the caller says without a token', stateWith(), true, false, true],
        ['by a token without features', stateWith('t'), false, false, true],
        ['as the caller says when the token lists others', stateWith('t', { lobby: true }), false, true, true],
        ['by true', stateWith('t', { recording: true }), false, false, true],
        ['by "true"', stateWith('t', { recording: 'true' }), false, false, true],
        ['not by "TRUE"', stateWith('t', { recording: 'TRUE' }), true, true, false],
        ['not by false', stateWith('t', { recording: false }), true, true, false]
    ])('%s', (_, state, ifNoToken, ifNotListed, expected) => {
        expect(isJwtFeatureEnabled(state, 'recording', ifNoToken, ifNotListed)).toBe(expected);
    });
});
