/*
 * Presses the start button of the recording screen twice in a row and expects a single recording
 * to be started.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../../app/testing/startClient';

test('a header button whose press closes the screen takes no second one', async () => {
    const client = await startClient({
        config: { recordingService: { enabled: true } },
        props: { url: `${SERVER}talk` }
    });

    await client.press('toolbar.moreActions');
    await client.press('dialog.startRecording');
    const start = await client.appears('dialog.start');
    const { conference } = client.store.getState()['features/base/conference'];
    const startRecording = vi.spyOn(conference!, 'startRecording');

    // No wait stands between the clicks, so the second one arrives before the screen has had time
    // to go.
    start.click();
    start.click();
    expect(startRecording).toHaveBeenCalledTimes(1);
});
