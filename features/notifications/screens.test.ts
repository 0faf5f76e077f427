/*
 * Runs the whole client to check that notices can be read on screens outside the usual meeting
 * view, and that a button belongs to the notice it was drawn for. Notices are dispatched straight
 * into the store, and the results are read from the document.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';
import { showNotification } from './actions';
import { RAISE_HAND_NOTIFICATION_ID } from './constants';

test.each([
    ['before a meeting', { 'prejoinpage.enabled': true }, 'prejoin.joinMeeting'],
    ['in car mode', {}, 'carmode.microphone']
])('a notice is read %s', async (_, flags, part) => {
    // The last value of a row names a part of the screen under test; its appearance shows that the
    // screen is there.
    const client = await startClient({ props: { flags, url: `${SERVER}talk` } });

    if (part === 'carmode.microphone') {
        await client.appears('toolbar.mute');
        navigate(screen.conference.carmode);
    }
    const shown = await client.appears(part);

    client.store.dispatch(showNotification({ title: 'News', uid: 'news' }));
    await vi.waitFor(() => {
        const notices = [...document.querySelectorAll('[data-testid="notification.news"]')];
        // Several screens may be mounted and draw the notice. The one that counts shares its
        // nearest aria-hidden ancestor, or the lack of one, with the visible part, and there must
        // be exactly one.
        const hidden = shown.closest('[aria-hidden]');

        expect(notices.filter(notice => notice.closest('[aria-hidden]') === hidden)).toHaveLength(1);
    });
});

test('a finger on the button of a notice answers no other notice that comes in its place', async () => {
    const client = await startClient({ props: { url: `${SERVER}Weekly` } });
    const onAllow = vi.fn();
    const raiseHand = (name: string) =>
        client.store.dispatch(
            showNotification({
                actions: [{ labelKey: 'notify.allowAction', onPress: () => onAllow(name) }],
                title: name,
                uid: RAISE_HAND_NOTIFICATION_ID
            })
        );

    await vi.waitFor(() => expect(client.events.at(-1)?.name).toBe('CONFERENCE_JOINED'));
    raiseHand('Ben');
    const touched = await client.appears('notify.allowAction');

    // The same uid puts Chen's notice in the place of Ben's, while `touched` still refers to Ben's
    // button.
    raiseHand('Chen');
    await vi.waitFor(() => expect(client.container.textContent).toContain('Chen'));
    touched.click();
    // Neither name may be answered by the old button; a new press then reaches Chen.
    expect(onAllow).not.toHaveBeenCalled();
    await client.press('notify.allowAction');
    expect(onAllow).toHaveBeenCalledWith('Chen');
});
