import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';

const CONFIG = { dropbox: { appKey: 'key' }, recordingService: { enabled: true } };

async function openRecordingScreen(Dropbox: object) {
    const order: unknown[] = [];
    const authorize = vi.fn(async () => ({ token: 'secret-token', expireDate: Date.now() + 1000 }));
    const client = await startClient({
        config: CONFIG,
        hostModules: {
            Dropbox: {
                ENABLED: true,
                authorize,
                getDisplayName: async () => 'Anna',
                getSpaceUsage: async () => ({ allocated: 200 * 2 ** 20, used: 95 * 2 ** 20 }),
                ...Dropbox
            },
            PictureInPicture: {
                enterPictureInPicture: async () => undefined,
                setPictureInPictureEnabled: enabled => order.push(enabled)
            }
        },
        props: { url: `${SERVER}talk` }
    });

    await client.press('toolbar.moreActions');
    await client.press('dialog.startRecording');
    await client.appears('recording.dropbox');
    order.length = 0;

    return { ...client, authorize, order };
}

const turnOn = async ({ appears }: Awaited<ReturnType<typeof openRecordingScreen>>) =>
    (await appears('recording.dropbox')).querySelector('input')!.click();

test('signing in shows the account, keeps the token out of plain storage, and turning away signs out', async () => {
    const client = await openRecordingScreen({});

    await turnOn(client);
    expect((await client.appears('recording.account')).textContent).toContain('105 MB (approximately 10 minutes');
    expect(client.order).toEqual([false, true]);
    expect(JSON.stringify({ ...localStorage })).not.toContain('secret-token');

    (await client.appears('recording.recording-service')).querySelector('input')!.click();
    await vi.waitFor(() => expect(client.store.getState()['features/dropbox']).toEqual({}));
});

test('who cancels stays signed out and can try again, with the small window allowed again', async () => {
    const client = await openRecordingScreen({ authorize: () => Promise.reject(new Error('cancelled')) });

    await turnOn(client);
    await vi.waitFor(() => expect(client.order).toEqual([false, true]));
    expect(client.find('recording.account')).toBeNull();
    await client.press('recording.signIn');
    await vi.waitFor(() => expect(client.order).toEqual([false, true, false, true]));
});

test('an account that is expired from the start is asked for once more, not for ever', async () => {
    const authorize = vi.fn(async () => ({ token: `token ${authorize.mock.calls.length}`, expireDate: 1 }));
    const client = await openRecordingScreen({ authorize });

    await turnOn(client);
    await vi.waitFor(() => expect(authorize).toHaveBeenCalledTimes(2));
    await new Promise(resolve => setTimeout(resolve, 50));
    expect(authorize).toHaveBeenCalledTimes(2);
});
