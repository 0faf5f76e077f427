import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';
import { showNotification } from './actions';

test.each([
    ['before a meeting', { 'prejoinpage.enabled': true }, 'prejoin.joinMeeting'],
    ['in car mode', {}, 'carmode.microphone']
])('a notice is read %s', async (_, flags, part) => {
    const client = await startClient({ props: { flags, url: `${SERVER}talk` } });

    if (part === 'carmode.microphone') {
        await client.appears('toolbar.mute');
        navigate(screen.conference.carmode);
    }
    const shown = await client.appears(part);

    client.store.dispatch(showNotification({ title: 'News', uid: 'news' }));
    await vi.waitFor(() => {
        const notices = [...document.querySelectorAll('[data-testid="notification.news"]')];
        const hidden = shown.closest('[aria-hidden]');

        expect(notices.filter(notice => notice.closest('[aria-hidden]') === hidden)).toHaveLength(1);
    });
});
