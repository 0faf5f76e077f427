/*
 * Runs a client in a meeting against a faked phone and checks what the app asks of it: staying
 * awake, full screen, audio mode and device, the proximity sensor, and the system's settings after
 * a refused permission. meet() starts the client and returns a record in which the fakes leave the
 * last value they were given. The tests dispatch actions or send device events and then compare
 * that record with what the phone should have been told.
 */
import { DeviceEventEmitter } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';

import { type AlertButton, stage } from '../../local/phone/react-native-web/stage';
import { AUDIO_DEVICES_EVENT, playHost } from '../app/testing/playHost';
import { SERVER, startClient } from '../app/testing/startClient';
import { setAudioOnly } from '../base/audio-only/actions';
import { hideDialog, openDialog, openSheet } from '../base/dialog/actions';

/**
 * Vitest moves vi.mock above the imports, so the fakes that its factories return have to be made
 * in vi.hoisted to exist by then.
 */
const awake = vi.hoisted(() => ({ activateKeepAwake: vi.fn(), deactivateKeepAwake: vi.fn() }));
const bars = vi.hoisted(() => ({ hideSystemBars: vi.fn() }));

vi.mock('@sayem314/react-native-keep-awake', () => awake);
vi.mock('./full-screen/systemBars', () => bars);

beforeEach(() => {
    // console.error is left out, so errors still show in the output.
    for (const level of ['debug', 'info', 'log', 'warn'] as const) {
        vi.spyOn(console, level).mockImplementation(() => undefined);
    }
});

/** A client in a meeting, and what it last asked of the phone. */
async function meet() {
    // One value for each subject, overwritten by the next call: ask('full')(true) followed by
    // ask('full')(false) leaves asked.full at false.
    const asked: Record<string, unknown> = {};
    const ask = (what: string) => (value: unknown) => {
        asked[what] = value;
    };
    const played = playHost([]);

    // Set before the client starts, so that requests made during the start are recorded too.
    bars.hideSystemBars.mockImplementation(ask('full'));
    const client = await startClient({
        hostModules: {
            AudioMode: {
                ...played.AudioMode!,
                setAudioDevice: ask('device'),
                // The mode arrives as a number and is recorded by name: 2 becomes 'video'.
                setMode: async mode => ask('mode')(['none', 'audio', 'video'][mode])
            },
            Proximity: { setEnabled: ask('proximity') }
        },
        props: { url: `${SERVER}Weekly` }
    });

    // Set only after the start, so this record holds the wake-lock calls that come from here on.
    awake.activateKeepAwake.mockImplementation(() => ask('awake')(true));
    awake.deactivateKeepAwake.mockImplementation(() => ask('awake')(false));
    await vi.waitFor(() => expect(client.store.getState()['features/base/conference'].conference).toBeDefined());

    return { asked, dispatch: client.store.dispatch, emit: client.emit };
}

const reportDevices = (...devices: object[]) => DeviceEventEmitter.emit(AUDIO_DEVICES_EVENT, devices);

test('the phone follows the meeting', async () => {
    const { asked, dispatch, emit } = await meet();

    reportDevices({ selected: false, type: 'SPEAKER' }, { selected: true, type: 'EARPIECE' });
    // The selected earpiece switches the proximity sensor on, and a meeting with video keeps the
    // phone awake.
    expect(asked).toEqual({ awake: true, full: true, mode: 'video', proximity: true });

    dispatch(openDialog('ConfirmationDialog'));
    expect(asked.full).toBe(false);
    dispatch(hideDialog());
    expect(asked.full).toBe(true);

    // Two changes at once: audio only lets the phone sleep, and the speaker in place of the
    // earpiece switches the proximity sensor off.
    dispatch(setAudioOnly(true));
    reportDevices({ selected: true, type: 'SPEAKER' }, { selected: false, type: 'EARPIECE' });
    expect(asked).toEqual({ awake: false, full: false, mode: 'audio', proximity: false });

    emit('HANG_UP');
    // Hanging up takes effect later, so the mode is polled instead of read at once.
    await vi.waitFor(() => expect(asked.mode).toBe('none'));
});

test('the user chooses where the meeting is heard', async () => {
    const { asked, dispatch } = await meet();
    // Queries the document at each call, because the sheet's rows change when devices are
    // reported.
    const rows = () => [...document.querySelectorAll<HTMLElement>('[data-testid=sheet] [role=button]')];
    const expectRows = (...labels: string[]) =>
        vi.waitFor(() => expect(rows().map(({ textContent }) => textContent)).toEqual(labels));

    dispatch(openSheet('AudioRoutePicker'));
    await expectRows('No audio devices available');
    reportDevices(
        { selected: true, type: 'SPEAKER' },
        { name: 'Office', selected: false, type: 'BLUETOOTH', uid: 'b1' },
        { selected: false, type: 'BLUETOOTH', uid: 'b2' },
        { name: 'HDMI', selected: false, type: 'CINEMA' }
    );
    // The device without a name goes by its type, the CINEMA device gets no row, and the order
    // isn't that of the report. Row 1 is therefore Office, whose uid is b1.
    await expectRows('Bluetooth', 'Office', 'Speaker');
    rows()[1].click();
    expect(asked.device).toBe('b1');
});

test('whoever refused a permission is led to the settings', async () => {
    const open = vi.fn(async () => undefined);
    const alerts: [title: string, text: string, buttons: AlertButton[]][] = [];
    const { dispatch } = await meet();

    vi.spyOn(stage, 'alert').mockImplementation((title, text = '', buttons = []) => {
        alerts.push([title, text, buttons]);
    });
    stage.modules.AndroidSettings = { open };
    dispatch({ type: 'TRACK_CREATE_ERROR', permissionDenied: true, trackType: 'video' });
    dispatch({ type: 'TRACK_CREATE_ERROR', permissionDenied: true, trackType: 'audio' });
    // Only the first word of the text is compared, which is enough to tell the camera's alert from
    // the microphone's.
    expect(
        alerts.map(([title, text, buttons]) => [title, text.split(' ')[0], ...buttons.map(each => each.text)])
    ).toEqual([
        ['Permission required', 'Camera', 'Cancel', 'Settings'],
        ['Permission required', 'Microphone', 'Cancel', 'Settings']
    ]);
    // Presses the second button of the first alert, the one labelled Settings.
    alerts[0][2][1].onPress?.();
    expect(open).toHaveBeenCalled();
});
