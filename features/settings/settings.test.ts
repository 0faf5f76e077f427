/*
 * Checks the normalizing of server addresses by table, then walks through the settings in a
 * running client with a simulated host. The long test is one sequence in which each step builds on
 * the screen the last one left, so its order matters.
 */
import { expect, test, vi } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { playHost } from '../app/testing/playHost';
import { isShielded, SERVER, startClient } from '../app/testing/startClient';
import { updateSettings } from '../base/settings/actions';
import { conferenceNavigationRef } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';
import { normalizeUserInputURL } from './functions';

test.each([
    [' Meet. Example.com /Team', 'https://meet.example.com/team'],
    ['ftp://meet.example.com', 'https://meet.example.com/'],
    ['http://meet.example.com:8080', 'http://meet.example.com:8080/'],
    ['https://', undefined],
    ['', '']
])('a server typed as "%s" is kept as %s', (typed, kept) => expect(normalizeUserInputURL(typed)).toBe(kept));

// The config lists only one notice, which is why the chat notice must be absent later.
// `GOOGLE_SERVICES_ENABLED` is needed for the crash reporting switch to be visible at all.
test('settings over a meeting act at once, and the back key closes only them', async () => {
    const client = await startClient({
        config: { notifications: ['notify.other'], disabledSounds: ['REACTION_SOUND'] },
        hostModules: { AppInfo: { ...playHost([]).AppInfo, GOOGLE_SERVICES_ENABLED: true } },
        props: { flags: { 'welcomepage.enabled': false }, url: `${SERVER}Weekly` }
    });
    const { appears, find, press, store } = client;
    // A function, so that each check reads the state as it is after the last step.
    const settings = () => store.getState()['features/base/settings'];
    const toggle = async (id: string) => {
        const row = await appears(id);

        // Clicks the input inside the row if there is one, and otherwise the row itself.
        (row.querySelector('input') ?? row).click();
    };

    await press('toolbar.moreActions');
    await press('settings.buttonLabel');
    await appears('settings.incomingMessage');
    // Notices that the deployment doesn't have, and what only concerns the next meeting, are no choice here.
    expect([find('notify.chatMessages'), find('settingsView.serverURL')]).toEqual([null, null]);

    await toggle('settings.incomingMessage');
    expect(settings().soundsIncomingMessage).toBe(false);
    await toggle('settings.startAudioMuted');
    expect(store.getState()['features/base/conference']).toMatchObject({ startAudioMutedPolicy: true });

    // Answers the alert with its second button, cancel, which has no `onPress`, so nothing may be
    // stored.
    const alert = vi.spyOn(stage, 'alert').mockImplementation((_title, _text, buttons) => buttons?.[1].onPress?.());

    await toggle('settingsView.disableCrashReporting');
    // The setting may be undefined or false here, as it was never written.
    expect(settings().disableCrashReporting).toBeFalsy();
    // Now the first button answers, which confirms and stores the setting.
    alert.mockImplementation((_title, _text, buttons) => buttons?.[0].onPress?.());
    await toggle('settingsView.disableCrashReporting');
    expect(settings().disableCrashReporting).toBe(true);
    alert.mockRestore();

    await press('settings.language');
    await client.appears('language.zhCN');
    // The press has to wait until the shield is gone.
    await vi.waitFor(() => expect(isShielded('settings.language')).toBe(false));
    await press('language.zhCN');
    // The second tap of a double tap would change what appears again.
    await vi.waitFor(() => expect(isShielded('settings.language')).toBe(true));
    // The Chinese word for "language" shows that the texts have switched.
    await vi.waitFor(() => expect(client.container.textContent).toContain('语言'));
    await client.vanishes('sheet');
    stage.pressBack();
    // The meeting's own navigator is back at its main screen, and the next check shows that the
    // conference wasn't left.
    await vi.waitFor(() => expect(conferenceNavigationRef.getCurrentRoute()?.name).toBe(screen.conference.main));
    expect(store.getState()['features/base/conference'].conference).toBeDefined();
    // Turns the sound that was switched off above back on.
    store.dispatch(updateSettings({ soundsIncomingMessage: true }));
});
