/*
 * Opens the screens that lie over the meeting one after another in a running client, changes the
 * window's size under each, and expects the navigator to stay mounted.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../../app/testing/startClient';
import { clientResized } from '../../base/responsive-ui/actions';
import { conferenceNavigationRef, goBack, navigate } from './conferenceNavigation';

test('every screen over the meeting outlasts the keyboard and a turn of the phone', async () => {
    const client = await startClient({ props: { url: `${SERVER}Talk` } });

    await client.enter('talk', 'Ben');
    await client.appears('filmstrip');
    // The first route name is taken for the meeting itself, so the order in which the stack
    // registers its screens matters here.
    const [meeting, ...names] = conferenceNavigationRef.getRootState()!.routeNames;

    for (const name of names) {
        navigate(name);
        await vi.waitFor(() => expect(conferenceNavigationRef.getCurrentRoute()?.name).not.toBe(meeting));
        // The phone is turned (640 × 360), loses height as to a keyboard (640 × 170), and stands
        // upright again (360 × 640).
        for (const [width, height] of [
            [640, 360],
            [640, 170],
            [360, 640]
        ]) {
            client.store.dispatch(clientResized(width, height));
            await client.settled();
            expect(conferenceNavigationRef.isReady(), `${name}, ${width} × ${height}`).toBe(true);
        }
        goBack();
        await client.settled();
    }
});
