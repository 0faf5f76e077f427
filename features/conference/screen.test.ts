/*
 * Runs the whole client against a test deployment to check how the meeting screen works with the
 * back key, picture-in-picture, car mode, the lobby and reloads. Most tests join through meet,
 * move between screens with navigate or the back key, and then wait for the Redux state or an
 * element to follow. The host's native modules are replaced by mocks, so a test can see what the
 * app asks of the phone.
 */
import VirelMeetJS from 'lib-virel-meet';
import { expect, test, vi } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { SERVER, startClient } from '../app/testing/startClient';
import { setAudioOnly } from '../base/audio-only/actions';
import type { HostModules } from '../base/host/types';
import { setAudioMuted } from '../base/media/actions';
import { clientResized } from '../base/responsive-ui/actions';
import { updateSettings } from '../base/settings/actions';
import { toggleScreensharing } from '../base/tracks/actions';
import { getLocalTrack, isLocalTrackMuted, isLocalVideoTrackDesktop } from '../base/tracks/functions';
import { appNavigate, reloadNow } from '../meeting-entry/actions';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';

/**
 * Milliseconds for which a press lasts when it should count as held. A press and release with no
 * wait between them stands for a tap.
 */
const LONG_PRESS = 600;

interface Options {
    flags?: Record<string, boolean>;
    hash?: string;
    hostModules?: Partial<HostModules>;
}

/**
 * Joins the meeting "Weekly" without the prejoin screen and returns once the state has a
 * conference. The hash can add config to the address, as in "#config.startWithAudioMuted=true";
 * flags go in as props, and host modules are passed on as they are.
 */
async function meet({ flags, hash = '', ...options }: Options = {}) {
    const client = await startClient({
        ...options,
        config: { prejoinConfig: { enabled: false } },
        props: { flags, url: `${SERVER}Weekly${hash}` }
    });

    client.store.dispatch(clientResized(390, 844));
    await vi.waitFor(() => expect(client.store.getState()['features/base/conference'].conference).toBeDefined());

    return client;
}

const wait = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));

/**
 * The events have to bubble, because React listens at the root and not on the element itself.
 */
const touch = (target: HTMLElement, type: 'mousedown' | 'mouseup') =>
    target.dispatchEvent(new MouseEvent(type, { bubbles: true, button: 0, buttons: type === 'mousedown' ? 1 : 0 }));

test('the back key closes what lies over the meeting, then shrinks the meeting, or ends it', async () => {
    // Lets the same mock first grant and later refuse the request to shrink.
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
    // Car mode was the screen in front, so the conference's own back key handler must not have
    // acted.
    expect(enterPictureInPicture).not.toHaveBeenCalled();

    stage.pressBack();
    await client.settled();
    expect(enterPictureInPicture).toHaveBeenCalledOnce();
    expect(conference()).toBeDefined();

    // The refusal lands in the catch of shrinkOrLeave, which leaves the meeting because no screen
    // is shared.
    mayShrink = false;
    stage.pressBack();
    await vi.waitFor(() => expect(conference()).toBeUndefined());
});

test('the back key asks first while a screen is shared', async () => {
    const client = await meet();
    const { dispatch, getState } = client.store;

    // With a desktop track, the catch in shrinkOrLeave opens the hangup sheet instead of leaving.
    // The meeting must therefore outlast the back key and end only with the button in the sheet.
    dispatch(toggleScreensharing(true));
    await vi.waitFor(() => expect(isLocalVideoTrackDesktop(getState())).toBe(true));
    stage.pressBack();
    await client.appears('toolbar.leaveConference');
    expect(getState()['features/base/conference'].conference).toBeDefined();
    await client.press('toolbar.leaveConference');
    await vi.waitFor(() => expect(getState()['features/base/conference'].conference).toBeUndefined());
});

test('a meeting may shrink while it is in front, and not over what the user shares', async () => {
    const setPictureInPictureEnabled = vi.fn();
    const client = await meet({
        flags: { 'welcomepage.enabled': true },
        hostModules: { PictureInPicture: { enterPictureInPicture: async () => undefined, setPictureInPictureEnabled } }
    });
    const { dispatch, getState } = client.store;
    const openParticipants = () => navigate(screen.conference.participants);
    const share = (enabled: boolean) => () => dispatch(toggleScreensharing(enabled));
    // Each step builds on the state that the one before it left, so their order matters. Shrinking
    // is allowed only when the meeting is in front and nothing is shared. In step 7 sharing ends
    // behind the participants screen, which changes nothing yet; step 8 goes back to the meeting,
    // and only then may it shrink.
    const steps: [act: () => unknown, isInFront: boolean, mayShrink: boolean][] = [
        [() => undefined, true, true],
        [openParticipants, false, false],
        [stage.pressBack, true, true],
        [share(true), true, false],
        [openParticipants, false, false],
        [stage.pressBack, true, false],
        [openParticipants, false, false],
        [share(false), false, false],
        [stage.pressBack, true, true],
        [share(true), true, false],
        [() => dispatch(appNavigate()), false, false]
    ];

    for (const [index, [act, isInFront, mayShrink]] of steps.entries()) {
        await act();
        await vi.waitFor(() =>
            expect(getState()['features/mobile/picture-in-picture'].isMeetingInFront).toBe(isInFront)
        );
        // Only the latest call counts, since the host acts on the last value it was given. The
        // index names the step, as many rows expect the same.
        expect(setPictureInPictureEnabled, `step ${index}`).toHaveBeenLastCalledWith(mayShrink);
    }
});

test('a meeting that ends in car mode leaves nothing that could shrink', async () => {
    const setPictureInPictureEnabled = vi.fn();
    const client = await meet({
        hostModules: { PictureInPicture: { enterPictureInPicture: async () => undefined, setPictureInPictureEnabled } }
    });

    navigate(screen.conference.carmode);
    await client.appears('carmode.microphone');
    // Stops the client with car mode still in front, so the meeting screen doesn't get the focus
    // back before the end.
    client.stop();
    expect(setPictureInPictureEnabled).toHaveBeenLastCalledWith(false);
});

test('in car mode a held microphone is open until it is let go, and a tap turns it on or off', async () => {
    const client = await meet();
    const { dispatch, getState } = client.store;
    const isMuted = () => isLocalTrackMuted(getState()['features/base/tracks'], 'audio');

    // The microphone starts muted, so that holding it has something to open and letting go has
    // something to restore.
    dispatch(setAudioMuted(true));

    navigate(screen.conference.carmode);
    const microphone = await client.appears('carmode.microphone');

    expect(getState()['features/base/media'].video.muted).toBe(8);
    touch(microphone, 'mousedown');
    await vi.waitFor(() => expect(isMuted()).toBe(false));
    await wait(LONG_PRESS);
    touch(microphone, 'mouseup');
    await vi.waitFor(() => expect(isMuted()).toBe(true));

    // With no wait in between this is a tap, so the microphone stays open after the release.
    touch(microphone, 'mousedown');
    touch(microphone, 'mouseup');
    await vi.waitFor(() => expect(isMuted()).toBe(false));
});

test('a microphone that opens after the finger is gone stays off', async () => {
    const client = await meet({ hash: '#config.startWithAudioMuted=true' });
    const getMicrophone = () => getLocalTrack(client.store.getState()['features/base/tracks'], 'audio');
    // Taken before the spy is in place, so the delayed call still creates a real track.
    const { createLocalTracks } = VirelMeetJS;

    // The delay of 600 + 200 = 800 milliseconds outlasts the hold of 600, so the finger is gone
    // before the track exists. Without that, the test would only repeat the ordinary hold.
    vi.spyOn(VirelMeetJS, 'createLocalTracks').mockImplementationOnce(async options => {
        await wait(LONG_PRESS + 200);

        return createLocalTracks(options);
    });
    // Starting muted has left no audio track, so the press has to create one.
    expect(getMicrophone()).toBeUndefined();
    navigate(screen.conference.carmode);
    const microphone = await client.appears('carmode.microphone');

    touch(microphone, 'mousedown');
    await wait(LONG_PRESS);
    touch(microphone, 'mouseup');
    await vi.waitFor(() => expect(getMicrophone()).toBeDefined());
    expect(getMicrophone()?.muted).toBe(true);
});

test('whoever wants it starts in car mode', async () => {
    const client = await startClient({ config: { prejoinConfig: { enabled: false } } });

    // Has to be set before the address is opened, because useStandIns decides on car mode when it
    // first goes to the meeting. The setting alone is not enough: the meeting must be audio-only
    // as well, which the address asks for.
    client.store.dispatch(updateSettings({ startCarMode: true }));
    client.store.dispatch(appNavigate(`${SERVER}Drive#config.startAudioOnly=true`));
    await client.appears('carmode.microphone');
});

test('a meeting that is opened again shows the screen that was there, and a driver is never seen', async () => {
    const client = await startClient({ config: { prejoinConfig: { enabled: false } } });
    const { dispatch, getState } = client.store;
    const isJoined = () => Boolean(getState()['features/base/conference'].conference?.isJoined());
    const openAgain = async () => {
        // Empties the array in place, so that what is read later comes from the reload alone.
        client.events.length = 0;
        dispatch(reloadNow());
        await vi.waitFor(() => expect(isJoined()).toBe(true));
        // Gives a wrong screen or a late event the time to show up.
        await wait(1000);
    };

    dispatch(updateSettings({ startCarMode: true }));
    dispatch(appNavigate(`${SERVER}Drive#config.startAudioOnly=true`));
    await client.appears('carmode.microphone');
    // With audio-only off, the setting no longer calls for car mode. If it is still there after
    // the reload, that is because its route was kept in the stack.
    dispatch(setAudioOnly(false));
    await openAgain();
    expect(client.find('carmode.microphone')).not.toBeNull();
    // Exactly one event, and it mutes: the video was at no time reported as on while the meeting
    // was opened again.
    expect(client.events.filter(({ name }) => name === 'VIDEO_MUTED_CHANGED').map(({ data }) => data)).toEqual([
        { muted: 8 }
    ]);

    // The reverse case: the setting calls for car mode again, but the user has left it. The return
    // must not open it a second time.
    dispatch(setAudioOnly(true));
    stage.pressBack();
    await client.vanishes('carmode.microphone');
    await openAgain();
    expect(client.find('carmode.microphone')).toBeNull();
});

test.each([
    ['another meeting', []],
    ['the same one after another was tried in vain', ['https://nowhere.test/Other']]
])('a driver who opens %s gets ready for it as anybody else', async (_, addresses) => {
    const client = await meet();
    const { dispatch, getState } = client.store;
    // Without a failed try the driver goes on to a different meeting; after one, back to "Weekly",
    // which meet had joined.
    const address = addresses.length > 0 ? 'Weekly' : 'Other';

    navigate(screen.conference.carmode);
    await client.appears('carmode.microphone');
    for (const other of addresses) {
        dispatch(appNavigate(other));
        // The dialog shows that the try has failed. Going on earlier would test an interrupted
        // attempt instead.
        await vi.waitFor(() => expect(getState()['features/base/dialog'].component).toBe('PageReloadDialog'));
    }
    // Changed only now, so that the first meeting could be joined without the prejoin screen.
    client.deployment.config = { prejoinConfig: { enabled: true } };
    dispatch(appNavigate(SERVER + address));
    await client.appears('prejoin.joinMeeting');
    await client.vanishes('carmode.microphone');
    // The mute that came with car mode must be gone, or the camera would stay off on the prejoin
    // screen.
    await vi.waitFor(() => expect(getState()['features/base/media'].video.muted).toBe(0));
});

test('where nobody gets ready first, a driver who is led back after a vain try elsewhere is not seen', async () => {
    const client = await meet();
    const { dispatch, getState } = client.store;

    navigate(screen.conference.carmode);
    await client.appears('carmode.microphone');
    // The prejoin screen stays off in this test, so the way back leads straight into the meeting.
    // Car mode and its mute both have to survive the detour, as no screen in between would let the
    // driver choose.
    dispatch(appNavigate('https://nowhere.test/Other'));
    await vi.waitFor(() => expect(getState()['features/base/dialog'].component).toBe('PageReloadDialog'));
    dispatch(appNavigate(`${SERVER}Weekly`));
    await vi.waitFor(() => expect(getState()['features/base/conference'].conference).toBeDefined());
    await client.settled();
    expect(client.find('carmode.microphone')).not.toBeNull();
    expect(getState()['features/base/media'].video.muted).not.toBe(0);
});

test('a driver who comes back into a lobby cannot turn on a camera that would be seen only after car mode', async () => {
    const client = await startClient({ config: { prejoinConfig: { enabled: false } } });
    const { dispatch, getState } = client.store;
    const getMuted = () => getState()['features/base/media'].video.muted;
    const dora = await client.enter('drive', 'Dora');

    dispatch(appNavigate(`${SERVER}Drive#config.startWithVideoMuted=true`));
    await vi.waitFor(() => expect(getState()['features/base/conference'].conference).toBeDefined());
    navigate(screen.conference.carmode);
    await client.appears('carmode.microphone');
    // Taken with both mutes in place, the one from the address and the one from car mode. The end
    // of the test compares with this value and not with a fixed number.
    const muted = getMuted();

    // Dora is in the room already and turns the lobby on, so the driver's reload ends there
    // instead of in the meeting.
    void dora.enableLobby();
    await client.settled();
    dispatch(reloadNow());
    await client.appears('lobby.knockButton');
    // If the lobby shows no such button, the loop does nothing and the check below still holds.
    for (const button of document.querySelectorAll<HTMLElement>('[data-testid="toolbar.videomute"]')) {
        button.click();
    }
    expect(getMuted()).toBe(muted);
});
