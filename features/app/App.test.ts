/*
 * Runs the client against a played deployment and checks it through what the host passes in, the
 * buttons on the screen, the store and the rooms that the service holds. Each test starts its own
 * client or clients. Navigation is asynchronous, so a test waits for a button, a joined room or
 * settled before it goes on; several tests depend on acting while something is still under way.
 */
import { errors } from 'lib-virel-meet';
import { Linking } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { updateFlags } from '../base/flags/actions';
import { setAudioMuted } from '../base/media/actions';
import { encodeToBase64URL } from '../base/util/helpers';
import { updateDropboxToken } from '../dropbox/actions';
import { appNavigate, reloadNow } from '../meeting-entry/actions';
import { SERVER, startClient } from './testing/startClient';

beforeEach(() => {
    vi.spyOn(console, 'info').mockImplementation(() => undefined);
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
});

type Client = Awaited<ReturnType<typeof startClient>>;

const meeting = ({ store }: Client) => store.getState()['features/base/conference'];
/**
 * The room alone would not prove a join, because appNavigate sets it before it connects.
 */
const joined = (client: Client, room: string) =>
    vi.waitFor(() => {
        expect(meeting(client).conference).toBeDefined();
        expect(meeting(client).room).toBe(room);
    });

test('the client follows what the host gives it', async () => {
    const userInfo = { displayName: 'Anna' };
    const client = await startClient({ props: { url: `${SERVER}Weekly`, userInfo } });
    const state = client.store.getState();

    expect(state['features/base/flags']).toEqual({ 'call-integration.enabled': false });
    expect(state['features/base/settings']).toMatchObject({ displayName: 'Anna', disableCallIntegration: true });
    await joined(client, 'Weekly');

    const first = meeting(client).conference;

    // Only the hash differs. appNavigate compares host name and path with the joined meeting and
    // returns early, so the conference must be the very same object.
    client.update({ url: `${SERVER}Weekly#config.startSilent=true`, timestamp: 1 });
    await client.settled();
    expect(meeting(client).conference).toBe(first);

    client.update({ url: `${SERVER}Daily` });
    await joined(client, 'Daily');
    // A single room with one person in it shows that Weekly was left, and not only that Daily was
    // joined.
    expect(client.service.getRooms().map(room => room.people.length)).toEqual([1]);

    client.update({});
    await vi.waitFor(() => expect(client.service.getRooms()).toEqual([]));
    expect(meeting(client).room).toBeUndefined();
});

/**
 * Waits until a button with exactly this text is rendered; the first match is taken.
 */
const button = (label: string) =>
    vi.waitFor(() => {
        const found = [...document.querySelectorAll('[role=button]')].find(({ textContent }) => textContent === label);

        expect(found).toBeDefined();

        return found as HTMLElement;
    });

test('a deployment that is away is tried again, as the meeting was asked for', async () => {
    // The configuration is stored by base address, path included, so Elsewhere doesn't share one
    // with the tests that use the bare server.
    const client = await startClient({
        config: null,
        props: { flags: { 'prejoinpage.enabled': true }, url: `${SERVER}Elsewhere/Weekly` }
    });
    const { dispatch, getState } = client.store;

    expect(getState()['features/base/config'].error).toBeDefined();

    const rejoin = await button('Rejoin now');

    client.deployment.config = {};
    rejoin.click();
    // The failed attempt remembered that the pre-join screen was not hidden, so the retry still
    // shows it.
    (await button('Join meeting')).click();
    await joined(client, 'Weekly');
    expect(getState()['features/base/dialog'].component).toBeUndefined();
    expect(getState()['features/base/media']).toMatchObject({ audio: { muted: false }, video: { muted: 0 } });

    dispatch(setAudioMuted(true));
    // This time the meeting had opened, so reloadNow writes the mute states into the address, with
    // startWithAudioMuted as true and startWithVideoMuted as false, and skips the pre-join screen.
    // That is why no button is pressed below.
    dispatch(reloadNow());
    // The old meeting has the same name, so without waiting for its end the next check could pass
    // on the meeting being left.
    await vi.waitFor(() => expect(client.service.getRooms()).toEqual([]));
    await joined(client, 'Weekly');
    expect(getState()['features/base/media']).toMatchObject({ audio: { muted: true }, video: { muted: 0 } });
});

test('neither a link nor a deployment can lock the user out by what makes no sense', async () => {
    const client = await startClient({ props: { url: `${SERVER}Weekly#config.subject={"a":1}` } });

    await joined(client, 'Weekly');
    expect(client.container.textContent).not.toContain('something went wrong');

    // The number stands where a list of buttons belongs. appNavigate applies the configuration
    // inside its try, so a failure there ends in the same dialog as a failed load.
    client.deployment.config = { disableProfile: true, toolbarButtons: 5 as any };
    client.update({ url: `${SERVER}Daily` });
    await button('Rejoin now');
    // The bare server address has no room, so this leaves. A toolbar configuration must come about
    // even though the deployment still gives the same values.
    client.store.dispatch(appNavigate(SERVER));
    await vi.waitFor(() => expect(client.store.getState()['features/base/config'].toolbarConfig).toBeDefined());
});

test('a host that gives what makes no sense has its meeting all the same', async () => {
    // The cast is needed because the types forbid these values, which a host can still pass at run
    // time.
    const nonsense = { a: 1 } as any;
    const userInfo = { displayName: nonsense, email: nonsense, serverURL: nonsense };
    const flags = { 'welcomepage.enabled': '' as any };
    const client = await startClient({ props: { flags, url: `${SERVER}Weekly`, userInfo } });

    await joined(client, 'Weekly');
    expect(client.container.textContent).not.toContain('something went wrong');
    // The room is usable but the server is not, so the user gets a message to confirm.
    client.update({ url: { serverURL: nonsense, room: 'Daily' } });
    await button('OK');
});

test('the countdown for one meeting does not disturb the next', async () => {
    const client = await startClient({ config: null, props: { url: `${SERVER}Nowhere/Weekly` } });

    await button('Rejoin now');
    client.deployment.config = { prejoinConfig: { enabled: true } };
    // Navigating hides the dialog of the failed meeting before anything is loaded, so its
    // countdown must not reload the old address over the new one.
    client.update({ url: `${SERVER}Daily` });
    await button('Join meeting');
    expect(client.store.getState()['features/base/dialog'].component).toBeUndefined();
});

test('who must log in to come back, and does not, can still try again or leave', async () => {
    const openURL = vi.spyOn(Linking, 'openURL').mockResolvedValue(true);
    // The token ends in 100 seconds, which is less than the 180 that reloadNow asks for, so
    // confirming opens the login address instead of reloading.
    const payload = { context: {}, exp: Date.now() / 1000 + 100 };
    const jwt = ['{}', JSON.stringify(payload), 'x'].map(encodeToBase64URL).join('.');
    const config = { tokenAuthUrl: 'https://login.test/' };
    const client = await startClient({ config, props: { url: `${SERVER}Weekly?jwt=${jwt}` } });

    await joined(client, 'Weekly');
    // The service knows the room in lower case, though the address spells it Weekly.
    client.service.getRoom('weekly')?.destroy({ name: errors.conference.CONFERENCE_RESTARTED });
    await client.press('dialog.confirm');
    await vi.waitFor(() => expect(openURL).toHaveBeenCalledTimes(1));
    await client.settled();
    // Nobody has logged in, so the dialog has to stay: it is the way to try again or leave.
    expect(client.store.getState()['features/base/dialog'].component).toBe('ConfirmationDialog');
});

test('a deployment may warn of names that are easy to guess', async () => {
    // Both settings are needed, as the name is checked only where the pre-join screen is enabled.
    const config = { enableInsecureRoomNameWarning: true, prejoinConfig: { enabled: true } };
    const client = await startClient({ config, props: { url: `${SERVER}test` } });

    (await button('Proceed anyway')).click();
    (await button('Join meeting')).click();
    await joined(client, 'test');
});

test('an address that leads nowhere is told before the client closes', async () => {
    // Port 99999 is above 65535, the highest a URL allows, so no valid address comes out and a
    // message opens instead.
    const client = await startClient({ props: { url: 'https://meet.test:99999/Weekly' } });

    // With no conference held, OK navigates without an address, which ends in closing.
    (await button('OK')).click();
    await vi.waitFor(() => expect(client.events.map(({ name }) => name)).toContain('READY_TO_CLOSE'));
});

test('a silent server keeps nobody on the screen of a meeting that is over', async () => {
    const { dispatch, getState, open, settle } = await playDeployment();

    // Without a welcome page the way out would not ask the server for a configuration, and the
    // silent server would not be put to the test.
    dispatch(updateFlags({ 'welcomepage.enabled': true }));
    await open('Weekly');
    expect(getState()['features/base/conference'].room).toBe('Weekly');

    // This promise neither resolves nor rejects, so only a timeout can end the wait.
    vi.stubGlobal('fetch', () => new Promise(() => undefined));
    dispatch(appNavigate());
    // Just longer than the 2000 milliseconds that leaving waits for servers.
    await settle(2500);
    expect(getState()['features/base/conference'].room).toBeUndefined();
});

test('settings and secrets outlast the client', async () => {
    const first = await startClient({ props: { userInfo: { email: 'anna@test' } } });

    first.store.dispatch(updateDropboxToken('t0ken'));
    // The first client is stopped before the second starts, so the second has to find the values
    // in what was stored.
    first.stop();
    const second = await startClient();

    expect(second.store.getState()['features/base/settings'].email).toBe('anna@test');
    expect(second.store.getState()['features/dropbox'].token).toBe('t0ken');
    await vi.waitFor(() => expect(JSON.stringify({ ...localStorage })).toContain('anna@test'));
    // Checked only after the email has turned up, since an empty storage would pass too. The token
    // did come back above, so it is kept somewhere other than localStorage.
    expect(JSON.stringify({ ...localStorage })).not.toContain('t0ken');
});

// Each row names the request to hold up, by a part of its address, and a room that leads to it.
test.each([
    ['config.js', 'Weekly'],
    ['public/token', 'kvorm-magic-cookie-acme/Weekly']
])('a client that the host closes while %s is on its way joins nothing', async (awaited, room) => {
    const client = await startClient({ config: { vaasTokenUrl: `${SERVER}tokens` } });
    // Taken before the stub replaces it, so that other requests, and the held one once released,
    // still get their answer.
    const answer = fetch;
    // Resolves when the awaited request is made, and gives the function that lets it through. The
    // client is thereby stopped while that request is pending.
    const asked = new Promise<() => void>(resolve =>
        vi.stubGlobal('fetch', (url: string) =>
            url.includes(awaited) ? new Promise(release => resolve(() => release(answer(url)))) : answer(url)
        )
    );

    client.update({ url: SERVER + room });
    const letThrough = await asked;

    client.stop();
    letThrough();
    await client.settled();
    expect(client.store.getState()['features/base/connection'].connecting).toBeUndefined();
    expect(client.service.getRooms()).toEqual([]);
    expect(client.store.getState()['features/base/tracks']).toEqual([]);
});

test('the camera is let go when the host closes the client before a meeting', async () => {
    const client = await startClient({
        config: { prejoinConfig: { enabled: true } },
        props: { url: `${SERVER}Weekly` }
    });
    const getTracks = () => client.store.getState()['features/base/tracks'];

    // Two tracks must be there before the stop, or the empty list at the end would prove nothing.
    await vi.waitFor(() => expect(getTracks().filter(({ virelTrack }) => virelTrack)).toHaveLength(2));
    client.stop();
    await vi.waitFor(() => expect(getTracks()).toEqual([]));
});

test('a client that the host has not let go of yet leaves its meeting to the next one', async () => {
    const last = await startClient({ props: { url: `${SERVER}Weekly` } });

    await joined(last, 'Weekly');
    const next = await startClient({ props: { url: `${SERVER}Daily` } });

    await joined(next, 'Daily');
    expect(last.service.getRoom('weekly')).toBeUndefined();
    // The late stop must end only what the first client still holds, and not the meeting of the
    // second.
    last.stop();
    await next.settled();
    expect(next.service.getRoom('daily')?.people).toHaveLength(1);
});
