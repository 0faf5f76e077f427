/*
 * Checks how typed or pasted text becomes a meeting, and how touches on the start page act while
 * the keyboard is up. The table calls the function directly with one known domain. The other two
 * tests start a whole client with the welcome page switched on, and wait for the tap shield to
 * come and go between steps.
 */
import { Keyboard } from 'react-native';
import { expect, test, vi } from 'vitest';

import { startClient } from '../app/testing/startClient';
import { readTypedMeeting } from './functions';

// Meet.test counts as known because the host is compared in lower case, yet it keeps its spelling
// in the result. As v1.2 is no known domain, that text stays a room's name, slash included.
test.each([
    ['Weekly Talk', 'Weekly Talk'],
    ['Team #1', 'Team %231'],
    ['100% sure?', '100%25 sure%3F'],
    ['Caf%C3%A9', 'Caf%C3%A9'],
    ['Team?jwt=x#config.startSilent=true', 'Team?jwt=x#config.startSilent=true'],
    ['https://new.test/My Room/', 'https://new.test/My Room'],
    ['https://new.test/Daily/?jwt=x', 'https://new.test/Daily?jwt=x'],
    ['https://new.test/', 'https://new.test'],
    ['Meet.test/team/Daily', 'https://Meet.test/team/Daily'],
    ['v1.2/Daily', 'v1.2/Daily'],
    ['Click the link to join: https://new.test/Daily.\n\n=====\n\nhttps://new.test/phones', 'https://new.test/Daily']
])('%s typed on the start page opens %s', (text, meeting) =>
    expect(readTypedMeeting(text, ['meet.test'])).toBe(meeting)
);

test('a double tap that puts the keyboard away opens no meeting of the list', async () => {
    const { appears, vanishes } = await startClient({ props: { flags: { 'welcomepage.enabled': true } } });
    const field = await appears('welcomepage.roomname');

    field.focus();
    await appears('tapShield');
    await vanishes('tapShield');
    // Losing the focus must raise the shield anew, so the wait before this makes sure that the
    // first one is gone.
    field.blur();
    await appears('tapShield');
});

test('a touch beside the recent meetings is taken only from who types', async () => {
    const { appears, container, vanishes } = await startClient({ props: { flags: { 'welcomepage.enabled': true } } });
    const dismiss = vi.spyOn(Keyboard, 'dismiss');
    const field = await appears('welcomepage.roomname');
    const touch = () => {
        const text = [...container.querySelectorAll('[dir=auto]')].find(({ textContent }) =>
            textContent?.startsWith('Your recent list')
        );

        for (const type of ['mousedown', 'mouseup']) {
            // The events start at the text and must bubble to reach a handler further up.
            text!.dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: Number(type === 'mousedown') }));
        }

        return dismiss.mock.calls.length;
    };

    expect(touch()).toBe(0);
    field.focus();
    await appears('tapShield');
    await vanishes('tapShield');
    // The spy's count adds up over both touches, so 1 means that the first did nothing.
    expect(touch()).toBe(1);
});
