/*
 * Plays whole login courses against a simulated deployment and reads the outcome from the client's
 * redux state. The identify function stands for the server's decision: it throws for a refusal and
 * returns the identity otherwise. Most courses open the room 'daily', let time pass with settle,
 * and then check which dialog is up. The token address and the dialog's message are tested as
 * plain functions, without a client.
 */
import { errors, VirelError } from 'lib-virel-meet';
import { Linking } from 'react-native';
import { expect, test, vi } from 'vitest';

import { getCurrentConference } from '../base/conference/functions';
import { connectAndJoin } from '../base/conference/join';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { getLocalParticipant } from '../base/participants/functions';
import { encodeToBase64URL } from '../base/util/helpers';
import { authenticateAndUpgradeRole, cancelLogin, login } from './actions';
import { getTokenAuthUrl } from './functions';
import { getLoginMessage } from './loginMessage';

/** Anna is a moderator with her password; others may be let in as guests. */
const identify =
    (guests: boolean) =>
    ({ jid, password, token }: { jid?: string; password?: string; token?: string }) => {
        // With a jid only the password counts. Without one, a token is refused even where guests
        // are welcome, which the test of the refused token relies on.
        if (jid ? password !== '1234' : token || !guests) {
            throw new VirelError(errors.connection.PASSWORD_REQUIRED, 'Who are you?');
        }

        // A guest gets an empty identity, hence no moderator rights.
        return jid ? { user: jid, moderator: true } : {};
    };

test('a deployment that wants a login asks until it is right', async () => {
    const client = await playDeployment({ identify: identify(false) });
    const dialog = () => client.getState()['features/base/dialog'].component;

    await client.open('daily');
    await client.settle(1000);
    expect(dialog()).toBe('LoginDialog');

    // Uses the action that the dialog dispatches when no conference is known yet.
    client.dispatch(connectAndJoin('anna@meet.test', 'wrong'));
    await client.settle(1000);
    expect(dialog()).toBe('LoginDialog');
    // The refused credentials must stay with the error, since the dialog compares them with what
    // is typed to decide whether to call the password incorrect.
    expect(client.getState()['features/base/connection'].error?.credentials).toMatchObject({ jid: 'anna@meet.test' });

    client.dispatch(connectAndJoin('anna@meet.test', '1234'));
    await client.settle(1000);
    expect(dialog()).toBeUndefined();
    expect(client.getState()['features/base/conference'].conference).toBeDefined();
});

// Guests are not admitted here, so without a login there is no meeting to return to and the room
// must be gone from the state.
test('who gives the login up leaves the meeting', async () => {
    const client = await playDeployment({ identify: identify(false) });

    await client.open('daily');
    client.dispatch(cancelLogin());
    await client.settle(1000);
    expect(client.getState()['features/base/dialog'].component).toBeUndefined();
    expect(client.getState()['features/base/conference'].room).toBeUndefined();
});

// The connection is open to guests, but the room itself demands a login, so the failure comes from
// the conference and not from the connection.
test('guests wait for a moderator, who may be one of them', async () => {
    const client = await playDeployment({ identify: identify(true), rooms: { daily: { loginRequired: true } } });
    const dialog = () => client.getState()['features/base/dialog'].component;
    const { getState } = client;

    await client.open('daily');
    // Longer than two rounds of WAIT_FOR_OWNER_TIMEOUT_MS, 10000 each, so the dialog has to
    // outlast repeated attempts to join.
    await client.settle(25000);
    expect(dialog()).toBe('WaitForOwnerDialog');

    client.dispatch(login());
    // Checked without settling: the login dialog takes the place of the waiting one at once.
    expect(dialog()).toBe('LoginDialog');
    client.dispatch(
        authenticateAndUpgradeRole('anna@meet.test', 'wrong', getState()['features/base/conference'].authRequired!)
    );
    await client.settle();
    // The guest's connection stands, so this refusal is kept with the authentication state and not
    // with the connection.
    expect(getState()['features/authentication'].error?.name).toBe(errors.connection.PASSWORD_REQUIRED);

    client.dispatch(
        authenticateAndUpgradeRole('anna@meet.test', '1234', getState()['features/base/conference'].authRequired!)
    );
    await client.settle();
    expect(dialog()).toBeUndefined();
    expect(getState()['features/base/conference'].conference).toBeDefined();
    // Joining must also end the wait, or the timer would remain in the state of a client that is
    // already in.
    expect(getState()['features/authentication'].waitForOwnerTimeoutID).toBeUndefined();
});

test('guests come in when a moderator has come, and may still log in', async () => {
    const client = await playDeployment({ identify: identify(true), rooms: { daily: { loginRequired: true } } });

    await client.open('daily');
    await client.enter('daily', 'Anna', { id: 'anna@meet.test', password: '1234' });
    // One full waiting round, so that the guest's next attempt falls after Anna's arrival.
    await client.settle(10000);
    expect(client.names('daily')).toHaveLength(2);
    expect(client.getState()['features/base/dialog'].component).toBeUndefined();
    // Coming in behind a moderator gives no rights by itself.
    expect(getLocalParticipant(client.getState())?.role).toBe('participant');

    // Here the target is the joined conference, not one that failed for want of a login, so the
    // role changes in place.
    client.dispatch(authenticateAndUpgradeRole('ben@meet.test', '1234', getCurrentConference(client.getState())!));
    await client.settle();
    expect(getLocalParticipant(client.getState())?.role).toBe('moderator');
});

test('a refused token is explained, and no login follows', async () => {
    const client = await playDeployment({ identify: identify(true) });
    // A token has three encoded parts joined by dots. Its exp of 1 lies one second after the start
    // of 1970, so it has long expired.
    const token = ['{}', JSON.stringify({ context: {}, exp: 1, nbf: 1 }), 'x'].map(encodeToBase64URL).join('.');

    await client.open(`daily?jwt=${token}`);
    await client.settle(1000);

    const [{ props }] = client.getState()['features/notifications'].notifications;

    expect(props).toMatchObject({
        descriptionArguments: { reason: 'Token is expired.' },
        descriptionKey: 'dialog.tokenAuthFailedWithReasons'
    });
    // The refusal carries the same PASSWORD_REQUIRED error as a wrong password, yet it must not
    // lead to LoginDialog.
    expect(client.getState()['features/base/dialog'].component).toBe('PageReloadDialog');
});

test('the token service learns the room and how to come back, and not the old token', () => {
    // The room placeholder occurs twice to pin down that only the first one is filled in.
    const config = { tokenAuthUrl: 'https://login.test/{room}?state={state}&again={room}' };
    // One value of each kind: a jwt that must be dropped and a config override that must be kept.
    const location = new URL('https://meet.test/a%26b?jwt=secret#config.startSilent=true');
    const url = getTokenAuthUrl(config, location, { audioMuted: true, skipPrejoin: true }, 'a%26b', 'team');
    const { pathname, searchParams } = new URL(url!);

    // The room is decoded to 'a&b' and encoded once again. Without the decoding the path would
    // read 'a%2526b'.
    expect(pathname).toBe('/a%26b');
    expect(searchParams.get('again')).toBe('{room}');
    // Compares the whole object, so a leaked jwt would fail the test. The room stays encoded here,
    // unlike in the path, where it is decoded first.
    expect(JSON.parse(searchParams.get('state')!)).toEqual({
        android: true,
        'config.prejoinConfig.enabled': false,
        'config.startSilent': true,
        'config.startWithAudioMuted': true,
        room: 'a%26b',
        tenant: 'team'
    });
    expect(getTokenAuthUrl(config, location, {}, undefined)).toBeUndefined();
});

// Only the web address may be opened; one with the tel scheme must be ignored.
test.each([
    ['https://login.test/', 1],
    ['tel:0900123456', 0]
])('a login at %s opens %i pages', async (tokenAuthUrl, pages) => {
    const openURL = vi.spyOn(Linking, 'openURL').mockResolvedValue(true);
    const client = await playDeployment({ config: { tokenAuthUrl }, identify: identify(false) });

    await client.open('daily');
    expect(openURL).toHaveBeenCalledTimes(pages);
});

const typed = { jid: 'anna@meet.test', password: '1' };
const refused = (credentials: object) => ({ name: errors.connection.PASSWORD_REQUIRED, credentials });

// Each row overrides only some of the defaults given below. The row 'half way' has both busy and a
// progress of 0.5, and shows that the running login goes before the general connecting text.
test.each<[string, Partial<Parameters<typeof getLoginMessage>[0]>, string | undefined]>([
    ['nothing yet', {}, undefined],
    ['connecting', { busy: true }, 'connection.CONNECTING'],
    ['half way', { busy: true, login: { progress: 0.5, thenableWithCancel: {} } }, 'connection.FETCH_SESSION_ID'],
    ['refused', { error: refused(typed) }, 'dialog.incorrectPassword'],
    ['refused, but typed anew', { error: refused({ ...typed, password: '2' }) }, undefined],
    ['another failure', { error: { name: 'x', message: 'y' } }, 'dialog.connectErrorWithMsg'],
    ['a nameless failure', { error: { message: 'y' } }, undefined]
])('the login dialog says how it stands: %s', (_, course, expected) => {
    expect(getLoginMessage({ busy: false, login: {}, typed, ...course })?.key).toBe(expected);
});
