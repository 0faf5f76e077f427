import { expect, test, vi } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { appNavigate } from '../app/actions';
import { SERVER, startClient } from '../app/testing/startClient';
import { setAudioMuted } from '../base/media/actions';
import { clientResized } from '../base/responsive-ui/actions';
import { updateSettings } from '../base/settings/actions';
import { isLocalTrackMuted } from '../base/tracks/functions';
import type { HostModules } from '../mobile/host/types';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';

const LONG_PRESS = 600;

async function meet({ flags = {}, ...options }: { flags?: object; hostModules?: Partial<HostModules> } = {}) {
    const client = await startClient({
        ...options,
        config: { prejoinConfig: { enabled: false } },
        props: { flags: flags as {}, url: `${SERVER}Weekly` }
    });

    client.store.dispatch(clientResized(390, 844));
    await vi.waitFor(() => expect(client.store.getState()['features/base/conference'].conference).toBeDefined());

    return client;
}

const wait = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));

const touch = (target: HTMLElement, type: 'mousedown' | 'mouseup') =>
    target.dispatchEvent(new MouseEvent(type, { bubbles: true, button: 0, buttons: type === 'mousedown' ? 1 : 0 }));

test('the back key closes what lies over the meeting, then shrinks the meeting, or ends it', async () => {
    let mayShrink = true;
    const enterPictureInPicture = vi.fn(() => (mayShrink ? Promise.resolve() : Promise.reject(new Error('No room'))));
    const client = await meet({
        flags: { 'pip.enabled': true },
        hostModules: { PictureInPicture: { enterPictureInPicture, setPictureInPictureEnabled: () => undefined } }
    });
    const conference = () => client.store.getState()['features/base/conference'].conference;

    navigate(screen.conference.carmode);
    await client.appears('carmode.microphone');
    stage.pressBack();
    await vi.waitFor(() => expect(client.store.getState()['features/video-layout'].carMode).toBe(false));
    expect(enterPictureInPicture).not.toHaveBeenCalled();

    stage.pressBack();
    await client.settled();
    expect(enterPictureInPicture).toHaveBeenCalledOnce();
    expect(conference()).toBeDefined();

    mayShrink = false;
    stage.pressBack();
    await vi.waitFor(() => expect(conference()).toBeUndefined());
});

test('in car mode a held microphone is open until it is let go, and a tap turns it on or off', async () => {
    const client = await meet();
    const { dispatch, getState } = client.store;
    const isMuted = () => isLocalTrackMuted(getState()['features/base/tracks'], 'audio');

    dispatch(setAudioMuted(true));

    navigate(screen.conference.carmode);
    const microphone = await client.appears('carmode.microphone');

    expect(getState()['features/base/media'].video.muted).toBe(8);
    touch(microphone, 'mousedown');
    await vi.waitFor(() => expect(isMuted()).toBe(false));
    await wait(LONG_PRESS);
    touch(microphone, 'mouseup');
    await vi.waitFor(() => expect(isMuted()).toBe(true));

    touch(microphone, 'mousedown');
    touch(microphone, 'mouseup');
    await vi.waitFor(() => expect(isMuted()).toBe(false));
});

test('whoever wants it starts in car mode', async () => {
    const client = await startClient({ config: { prejoinConfig: { enabled: false } } });

    client.store.dispatch(updateSettings({ startCarMode: true }));
    client.store.dispatch(appNavigate(`${SERVER}Drive#config.startAudioOnly=true`));
    await client.appears('carmode.microphone');
});
