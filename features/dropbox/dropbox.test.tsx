/*
 * Runs the whole client with a faked Dropbox host module and works the recording screen by its
 * labels: signing in, cancelling and an expired account. openRecordingScreen opens that screen and
 * lets a test replace parts of the module.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';

const CONFIG = { dropbox: { appKey: 'key' }, recordingService: { enabled: true } };

async function openRecordingScreen(Dropbox: object) {
    const setPictureInPictureEnabled = vi.fn();
    // Expires a second ahead, so the account is looked up and not renewed.
    const authorize = vi.fn(async () => ({ token: 'secret-token', expireDate: Date.now() + 1000 }));
    const client = await startClient({
        config: CONFIG,
        hostModules: {
            Dropbox: {
                ENABLED: true,
                authorize,
                getDisplayName: async () => 'Anna',
                // 200 MB less 95 MB leaves the 105 MB that the first test reads.
                getSpaceUsage: async () => ({ allocated: 200 * 2 ** 20, used: 95 * 2 ** 20 }),
                ...Dropbox
            },
            PictureInPicture: { enterPictureInPicture: async () => undefined, setPictureInPictureEnabled }
        },
        props: { url: `${SERVER}talk` }
    });

    await client.press('toolbar.moreActions');
    await client.press('dialog.startRecording');
    await client.appears('recording.dropbox');

    return { ...client, authorize, setPictureInPictureEnabled };
}

const turnOn = async ({ appears }: Awaited<ReturnType<typeof openRecordingScreen>>) =>
    (await appears('recording.dropbox')).querySelector('input')!.click();

test('signing in shows the account, keeps the token out of plain storage, and turning away signs out', async () => {
    const client = await openRecordingScreen({});

    await turnOn(client);
    expect((await client.appears('recording.account')).textContent).toContain('105 MB (approximately 10 minutes');
    expect(client.setPictureInPictureEnabled).toHaveBeenLastCalledWith(false);
    expect(JSON.stringify({ ...localStorage })).not.toContain('secret-token');

    (await client.appears('recording.recording-service')).querySelector('input')!.click();
    // toEqual ignores keys that are undefined, so a slice whose three values were cleared equals
    // {}.
    await vi.waitFor(() => expect(client.store.getState()['features/dropbox']).toEqual({}));
});

test('who cancels stays signed out and can try again', async () => {
    // authorizeDropbox catches this rejection and logs it, so no token is stored and the button
    // can start a second try.
    const authorize = vi.fn(() => Promise.reject(new Error('cancelled')));
    const client = await openRecordingScreen({ authorize });

    await turnOn(client);
    await vi.waitFor(() => expect(authorize).toHaveBeenCalledOnce());
    await client.press('recording.signIn');
    await vi.waitFor(() => expect(authorize).toHaveBeenCalledTimes(2));
    expect(client.find('recording.account')).toBeNull();
});

test('an account that is expired from the start is asked for once more, not for ever', async () => {
    // The token differs with each call, so that storing it makes the hook's effect run again; 1 is
    // a millisecond after the epoch and thus long past.
    const authorize = vi.fn(async () => ({ token: `token ${authorize.mock.calls.length}`, expireDate: 1 }));
    const client = await openRecordingScreen({ authorize });

    await turnOn(client);
    await vi.waitFor(() => expect(authorize).toHaveBeenCalledTimes(2));
    // waitFor ends as soon as the second call is made, so a third one needs this time to show up.
    await new Promise(resolve => setTimeout(resolve, 50));
    expect(authorize).toHaveBeenCalledTimes(2);
});
