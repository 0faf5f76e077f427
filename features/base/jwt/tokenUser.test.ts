/*
 * Follows one user through four meetings in a row, on a client that keeps its state between them.
 * Each step checks both what the new token gives and what the one before must have left behind.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../conference/testing/playDeployment';
import { getLocalParticipant } from '../participants/functions';
import { updateSettings } from '../settings/actions';
import { encodeToBase64URL } from '../util/helpers';

test('the token names the user in its meeting, and the next meeting has the own name again', async () => {
    const client = await playDeployment();
    const user = { name: ' Dr. Anna ', avatar: 'https://a.test/a.png', id: 'u1', role: 'visitor' };
    const payload = { iss: 'us', sub: 'team', context: { user, features: { recording: true } } };
    // The last part stands where a signature would; reading the claims doesn't need a real one.
    const makeToken = (claims: object) =>
        `${[{ alg: 'none' }, claims].map(part => encodeToBase64URL(JSON.stringify(part))).join('.')}.x`;

    client.dispatch(updateSettings({ displayName: 'Anna', email: 'anna@a.test' }));
    await client.open(`one?jwt=${makeToken(payload)}`);
    expect(client.names('one')).toEqual(['Dr. Anna']);
    // The token has no email, so the one from the settings stays.
    expect(getLocalParticipant(client.getState())).toMatchObject({
        avatarURL: 'https://a.test/a.png',
        email: 'anna@a.test',
        features: { recording: true },
        jwtId: 'u1'
    });
    // The context names no tenant, so "sub" supplies it.
    expect(client.getState()['features/base/jwt']).toMatchObject({ issuer: 'us', preferVisitor: true, tenant: 'team' });

    // This token grants a feature but names nobody: the name from the settings returns, and the
    // old features don't mix with the new.
    await client.open(`guest?jwt=${makeToken({ context: { features: { lobby: true } } })}`);
    expect(client.names('guest')).toEqual(['Anna']);
    expect(getLocalParticipant(client.getState())?.features).toEqual({ lobby: true });

    // Without a context the name is taken from the top level, and the email is ignored because it
    // isn't text.
    await client.open(`partner?jwt=${makeToken({ email: 7, name: 'Dora' })}`);
    expect(client.names('partner')).toEqual(['Dora']);

    // With no token at all, everything borrowed is gone.
    await client.open('two');
    expect(client.names('two')).toEqual(['Anna']);
    expect(getLocalParticipant(client.getState())?.avatarURL).toBeUndefined();
    expect(getLocalParticipant(client.getState())?.features).toBeUndefined();
    expect(client.getState()['features/base/jwt'].jwt).toBeUndefined();
});
