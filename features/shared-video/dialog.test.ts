/*
 * Plays out a race in the running client: Ben shares a video while the user has already typed a
 * link into the open dialog. The first confirm must be refused with a message, and the second,
 * after Ben's stop, must share the link that is still in the field.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { openDialog } from '../base/dialog/actions';
import { getSharedVideo } from './functions';

test('whoever comes second with a video is told so, and keeps the link', async () => {
    const client = await startClient({ props: { url: `${SERVER}Cinema` } });
    const ben = await client.enter('cinema', 'Ben');
    const video = () => getSharedVideo(client.store.getState()).videoUrl;
    // `from` has to be the sender's own id, or the client ignores the command.
    const share = (state: string) =>
        ben.sendCommandOnce('shared-video', {
            attributes: { from: ben.myUserId(), state, time: 0 },
            value: 'https://clips.test/a.mp4'
        });

    await client.appears('filmstrip');
    client.store.dispatch(openDialog('SharedVideoDialog'));
    const field = (await client.appears('dialog.field')) as HTMLInputElement;

    // React watches the `value` property of the element itself. The prototype's setter goes past
    // that, so React takes the event below for a real change.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, 'https://clips.test/b.mp4');
    field.dispatchEvent(new Event('input', { bubbles: true }));
    share('start');
    // Ben's video must be in the store before the confirm, or the dialog would accept the link.
    await vi.waitFor(() => expect(video()).toBe('https://clips.test/a.mp4'));
    await client.press('dialog.confirm');
    await vi.waitFor(() =>
        expect(document.body.textContent).toContain('Please wait until the other participant stops')
    );

    share('stop');
    await vi.waitFor(() => expect(video()).toBeUndefined());
    // Nothing is typed again, so this succeeds only if the refusal left the link in place.
    await client.press('dialog.confirm');
    await vi.waitFor(() => expect(video()).toBe('https://clips.test/b.mp4'));
    await client.vanishes('dialog.field');
});
