/*
 * Presses the buttons of a running client and checks where actions stand at different widths, how
 * a shield catches hasty taps, and what the microphone button does under moderation or without a
 * line. Most tests begin with meet, which returns once the toolbar is drawn. The client reacts
 * with a delay, so the checks poll until the expected state is there.
 */
import { expect, test, vi } from 'vitest';

import { isShielded, SERVER, startClient } from '../app/testing/startClient';
import { getConferenceState } from '../base/conference/functions';
import { openSheet } from '../base/dialog/actions';
import { clientResized } from '../base/responsive-ui/actions';
import { isLocalTrackMuted } from '../base/tracks/functions';
import { appNavigate } from '../meeting-entry/actions';

/**
 * Without alwaysVisible the toolbar could go once a second person comes. The spread is shallow: a
 * toolbarConfig in the argument would replace this one whole.
 */
async function meet(config?: object) {
    const client = await startClient({
        config: { toolbarConfig: { alwaysVisible: true }, ...config },
        props: { url: `${SERVER}Weekly` }
    });

    await client.appears('toolbar');

    return client;
}

test.each([
    ['the hand', 'toolbar.raiseYourHand', true],
    ['reactions', 'toolbar.openReactionsMenu', false]
])(
    'every action is in the toolbar or in the overflow sheet, at any width, with %s',
    async (_, hand, disableReactions) => {
        const { appears, find, store } = await meet({ disableReactions });
        // The movable buttons that also have a row in the sheet. Chat and the camera switch have
        // none, so they are left out of the counts: at 440 the bar has room for three movable
        // buttons, of which the hand alone counts.
        const movable = ['toolbar.enterTileView', hand, 'toolbar.startScreenSharing'];
        const findIn = (part: string) => movable.filter(id => find(part)?.querySelector(`[data-testid="${id}"]`));

        store.dispatch(openSheet('OverflowMenu'));
        await appears('sheet');
        for (const [width, inBar] of [
            [360, 0],
            [440, 1],
            [500, 2],
            [560, 3]
        ]) {
            store.dispatch(clientResized(width, 800));
            await vi.waitFor(() => expect(findIn('toolbar')).toHaveLength(inBar));
            // With reactions the hand in the sheet is looked for as reactionMenu, not by its own
            // id. Were it in the bar as well, the id would be in the list twice and the comparison
            // would fail.
            const inSheet = find('reactionMenu') ? [...findIn('sheet'), hand] : findIn('sheet');

            expect([...findIn('toolbar'), ...inSheet].sort()).toEqual(movable.toSorted());
        }
    }
);

test('a double press opens the overflow sheet and does not close it at once, but the end of the meeting does', async () => {
    const { appears, emit, find, press, vanishes } = await meet();
    // While the shield is there, it lies over the rest.
    const touchBeside = () => (find('tapShield') ?? find('sheet.close'))?.click();

    await press('toolbar.moreActions');
    await appears('sheet');
    // This is the second half of the double press, and it should land on the shield.
    touchBeside();
    // Gives a sheet that was wrongly told to close the time to vanish. Checked at once, it might
    // still be found on its way out.
    await new Promise(resolve => setTimeout(resolve, 500));
    expect(find('sheet')).not.toBeNull();
    // The touch is repeated in each try, since an early one may still hit the shield.
    await vi.waitFor(() => {
        touchBeside();
        expect(find('sheet')).toBeNull();
    });

    await press('toolbar.moreActions');
    await appears('sheet');
    emit('HANG_UP');
    await vanishes('sheet');
});

test('whoever closes a screen with two taps does nothing in the meeting', async () => {
    const { appears, press, vanishes } = await meet();

    await press('toolbar.participants');
    await appears('participants.search');
    // The shield from opening the screen has to be gone first, so that the one found after closing
    // comes from the closing.
    await vi.waitFor(() => expect(isShielded('toolbar.participants')).toBe(false));
    await press('screen.close');
    await vanishes('participants.search');
    expect(isShielded('toolbar.participants')).toBe(true);
    await vi.waitFor(() => expect(isShielded('toolbar.participants')).toBe(false));
});

test('a microphone that a moderator keeps closed says so when it is pressed', async () => {
    // Started without a meeting, because Dora has to be there and moderate before the user joins.
    const { appears, enter, press, store } = await startClient({ config: { toolbarConfig: { alwaysVisible: true } } });
    const dora = await enter('weekly', 'Dora');

    dora.enableAVModeration('audio');
    // Joining muted makes the press below an attempt to unmute.
    store.dispatch(appNavigate(`${SERVER}Weekly#config.startWithAudioMuted=true`));
    await vi.waitFor(() => expect(store.getState()['features/av-moderation'].audioModerationEnabled).toBe(true));
    await press('toolbar.mute');
    await appears('notification.audio-moderation');
});

test('a microphone turned on while the line is away can be turned off again before it goes live', async () => {
    const { appears, press, settled, store, transport } = await meet();
    const getLabel = async () => (await appears('toolbar.mute')).getAttribute('aria-label');
    const isMuted = () => isLocalTrackMuted(store.getState()['features/base/tracks'], 'audio');
    // The label names what the next press does: 'Unmute' means that the microphone is off now.
    const tap = async (label: string) => {
        await press('toolbar.mute');
        await vi.waitFor(async () => expect(await getLabel()).toBe(label));
    };

    await vi.waitFor(() => expect(getConferenceState(store.getState()).conference).toBeDefined());
    await tap('Unmute');
    transport.setDown(true);
    // The button already offers to mute, while the track is still muted: this is the pending state
    // of getDeviceState.
    await tap('Mute');
    expect(isMuted()).toBe(true);
    await tap('Unmute');
    transport.setDown(false);
    await vi.waitFor(() => expect(getConferenceState(store.getState()).isInterrupted).toBeUndefined(), 5000);
    // Lets work that the returning line set off come to its end, so that a late unmuting would be
    // noticed.
    await settled();
    expect(isMuted()).toBe(true);
});
