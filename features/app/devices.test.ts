/*
 * Runs a client against a played deployment, host and set of devices, and checks after a sequence
 * of acts that all of them agree. `play` builds the client and its acts, `follow` carries out
 * steps and waits for quiet, and the `expect` functions compare what is open, sent, told and
 * shown. `playMeetings` builds on `play` and keeps a `wish` beside the client, to compare it with
 * the state after interruptions. Both kinds of test take listed sequences as well as ones rolled
 * from a seed. The tests share `log`, which `play` empties, so they can't run side by side.
 */
import { errors, setBackends } from 'lib-virel-meet';
import { playParticipant } from 'lib-virel-meet/room';
import { DeviceEventEmitter } from 'react-native';
import { expect, onTestFinished, test, vi } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { muteLocal } from '../av-moderation/actions';
import { isModerationNotificationDisplayed } from '../av-moderation/functions';
import { setAudioOnly } from '../base/audio-only/actions';
import { getConferenceState, getRoomName, isConnecting } from '../base/conference/functions';
import { isWayBack, isWayIn } from '../base/conference/outcome';
import { playDeployment } from '../base/conference/testing/playDeployment';
import type { Config } from '../base/config/types';
import type { HostCommand, HostCommands } from '../base/host/events';
import { toggleCameraFacingMode } from '../base/media/actions';
import { isAudioMuted, isVideoMutedByUser } from '../base/media/functions';
import { getLocalParticipant } from '../base/participants/functions';
import { getLocalVirelDesktopTrack, getTrackState, isLocalTrackMuted } from '../base/tracks/functions';
import { moveToRoom } from '../breakout-rooms/actions';
import { getBreakoutRooms } from '../breakout-rooms/functions';
import { appNavigate, reloadNow } from '../meeting-entry/actions';
import { appStateChanged } from '../mobile/background/actions';
import { handleToggleVideoMuted } from '../toolbox/actions';
import { setIsCarmode } from '../video-layout/actions';
import { commandEvent, type HostEvent, playHost } from './testing/playHost';

/**
 * Microphone, camera and screen, whatever happens and however fast. Once all is quiet,
 * - a device is open when the user wants it, nothing speaks against it and a meeting is on, and only then;
 * - the others in the room, the host and the buttons say the same;
 * - one tap on a button changes that, or the user reads why not;
 * - after a meeting nothing is open, and the host hears nothing more.
 */

/** What the host told the client, and the client the host. */
const log: HostEvent[] = [];

// The played host keeps this very array and writes to it, so `log` may be emptied but not
// replaced.
Object.assign(stage.modules, playHost(log));

/** Devices that open late, or not at all. */
function playDevices() {
    // Tracks stay in this list after they are stopped; `isHeld` tells which are still open.
    const opened: { kind: string; track: any }[] = [];
    // Acts change these values while a test runs.
    const devices = { areBroken: false, delay: 20 };
    const open = async (kind: string) => {
        // Read when the device is asked for. A request made while devices are slow still takes 300
        // ms, even if `good devices` follows at once.
        const { areBroken, delay } = devices;

        await new Promise(resolve => setTimeout(resolve, delay));
        // Comes after the delay, so a failure is as late as a success and other acts can fall in
        // between.
        if (areBroken) {
            throw new Error('In use');
        }
        const track = {
            applyConstraints: async () => {},
            enabled: true,
            isHeld: true,
            // Only a place for the client's own handler, which `takeAway` calls.
            onended: () => {},
            // Does not call `onended`, just as a browser sends no `ended` event to whoever stops a
            // track. `takeAway` therefore has to do both.
            stop: () => Object.assign(track, { isHeld: false })
        };

        opened.push({ kind, track });

        // Each stream has a single track, so both lists can return it whatever its kind.
        return { getAudioTracks: () => [track], getVideoTracks: () => [track] } as any;
    };

    vi.stubGlobal(
        'MediaStream',
        class {
            addTrack() {}
            removeTrack() {}
        }
    );
    setBackends({
        mediaDevices: {
            getDisplayMedia: () => open('screen'),
            // A request that asks for audio counts as the microphone, whatever else it asks for.
            getUserMedia: options => open(options?.audio ? 'microphone' : 'camera')
        }
    });
    onTestFinished(() => setBackends({ mediaDevices: undefined }));

    return {
        devices,
        /** For another app. */
        takeAway() {
            // `filter` makes a new list first, so a track that a handler opens in reply is not
            // taken away in the same round.
            for (const { track } of opened.filter(({ track }) => track.isHeld)) {
                track.stop();
                track.onended();
            }
        },
        // Includes tracks that are muted but not released, which `getLive` leaves out.
        getHeld: () => opened.filter(({ track }) => track.isHeld),
        /** One that is open twice is there twice. */
        getLive: () => opened.filter(({ track }) => track.isHeld && track.enabled).map(({ kind }) => kind)
    };
}

async function play(config?: Config) {
    const client = await playDeployment({ config });
    const { dispatch, getState, transport } = client;
    // Dora comes first and prepares the breakout room. The client itself is in no meeting until a
    // step opens one.
    const dora = await client.enter('talk', 'Dora');

    dora.getBreakoutRooms().createBreakoutRoom('Corner');
    await client.settle();
    // Drops what was logged during the preparation, so that the checks see only what the steps
    // caused.
    log.length = 0;

    const { devices, getHeld, getLive, takeAway } = playDevices();
    // Looked up at each call, because the id may be another one after the user has joined again.
    const me = () => getLocalParticipant(client.getState())!.id;
    const command = <Name extends HostCommand>(name: Name, data: HostCommands[Name]) => {
        // Logged before it is sent, so that a command stands ahead of the events it causes.
        // `expectOffStaysOff` finds the commands here.
        log.push({ name, data });
        DeviceEventEmitter.emit(commandEvent(name), data);
    };
    // A room without `isMainRoom` counts as a breakout room, so `moveTo(false)` finds the corner.
    const moveTo = (isMain: boolean) => {
        const room = Object.values(getBreakoutRooms(client.getState())).find(
            ({ isMainRoom = false }) => isMainRoom === isMain
        );

        dispatch(moveToRoom(room?.id));
    };
    // Does nothing while the user is not in the room `talk`, for example after a move to another
    // meeting.
    const withMe = (act: (id: string) => void) => client.room('talk')?.occupants.has(me()) && act(me());

    // Acts that need a meeting. `follow` skips them while the state has no room name, so a random
    // sequence may contain them anywhere.
    const inMeeting = {
        'microphone off': () => command('SET_AUDIO_MUTED', { muted: true }),
        'microphone on': () => command('SET_AUDIO_MUTED', { muted: false }),
        'camera off': () => command('SET_VIDEO_MUTED', { muted: true }),
        'camera on': () => command('SET_VIDEO_MUTED', { muted: false }),
        'other camera': () => dispatch(toggleCameraFacingMode()),
        share: () => command('TOGGLE_SCREEN_SHARE', { enabled: true }),
        'stop sharing': () => command('TOGGLE_SCREEN_SHARE', { enabled: false }),
        'the phone stops sharing': () => getLocalVirelDesktopTrack(getState())?.getTrack()?.onended?.(new Event('')),
        'audio only': () => dispatch(setAudioOnly(true)),
        'audio and video': () => dispatch(setAudioOnly(false)),
        'car mode': () => dispatch(setIsCarmode(true)),
        'no car mode': () => dispatch(setIsCarmode(false)),
        'to the corner': () => moveTo(false),
        'to the main room': () => moveTo(true),
        reload: () => dispatch(reloadNow())
    };
    const anywhere = {
        'open talk': () => dispatch(appNavigate('https://meet.test/talk')),
        'open other': () => dispatch(appNavigate('https://meet.test/other')),
        'hang up': () => dispatch(appNavigate()),
        background: () => dispatch(appStateChanged('background')),
        foreground: () => dispatch(appStateChanged('active')),
        'Dora mutes the microphone': () => withMe(id => dora.muteParticipant(id, 'audio')),
        'Dora mutes the camera': () => withMe(id => dora.muteParticipant(id, 'video')),
        'Dora asks to speak': () => withMe(id => dora.avModerationApprove('audio', id)),
        'Dora removes the user': () => withMe(id => dora.kickParticipant(id)),
        'microphones forbidden': () => dora.enableAVModeration('audio'),
        'microphones allowed': () => dora.disableAVModeration('audio'),
        'cameras forbidden': () => dora.enableAVModeration('video'),
        'cameras allowed': () => dora.disableAVModeration('video'),
        'the phone takes all devices': takeAway,
        'slow devices': () => Object.assign(devices, { delay: 300 }),
        'broken devices': () => Object.assign(devices, { areBroken: true }),
        'good devices': () => Object.assign(devices, { areBroken: false, delay: 20 }),
        'line breaks': () => transport.setDown(true),
        'line is back': () => transport.setDown(false)
    };
    const acts: Record<string, () => unknown> = { ...inMeeting, ...anywhere };

    /** Does one thing after the other, at once or after so many milliseconds. */
    async function follow(steps: Step[]) {
        for (const step of steps) {
            if (typeof step === 'number') {
                await client.settle(step);
            } else if (step in anywhere || getRoomName(getState())) {
                // Not awaited: the next step begins while this one is still under way, which is
                // how acts come to overlap. Only a number between them lets time pass.
                acts[step]();
            }
        }
        // Ten seconds outlast the slowest device, at 300 ms, and give other work time to finish.
        await client.settle(10_000);
        // The client may have begun to go back to the meeting just now: it waits for a random time before.
        if (isConnecting(getState())) {
            await client.settle(1000);
        }
    }

    return { acts: Object.keys(acts), client, command, follow, getHeld, getLive, me };
}

/**
 * A number is a pause in milliseconds, a string the name of an act.
 */
type Step = string | number;
type Phone = Awaited<ReturnType<typeof play>>;

const BUTTONS = { camera: 'video', microphone: 'audio' } as const;
const isOff = ({ client }: Phone, button: keyof typeof BUTTONS) =>
    isLocalTrackMuted(getTrackState(client.getState()), BUTTONS[button]);

function expectTruth(phone: Phone) {
    const { client, getHeld, getLive, me } = phone;
    const state = client.getState();
    const { conference, outcome } = getConferenceState(state);

    // With no room name, no track may be left, and the host must have heard `READY_TO_CLOSE` as
    // the very last entry of the log.
    if (!getRoomName(state)) {
        expect(getTrackState(state)).toEqual([]);
        expect(log.at(-1)?.name).toBe('READY_TO_CLOSE');
    }
    if (!conference) {
        // Whoever may try again keeps the devices.
        if (!isWayIn(outcome) && !isWayBack(outcome)) {
            // Checks held devices rather than live ones: a muted track that was not released would
            // fail here too.
            expect(getHeld()).toEqual([]);
        }

        return;
    }
    // The latest event of that name counts, since earlier ones are out of date.
    const told = (event: string) => log.findLast(({ name }) => name === event)?.data;
    // Keeps the order of the keys. They are written alphabetically below, so the lists can be
    // compared with the sorted live devices.
    const only = (on: Record<string, boolean>) => Object.keys(on).filter(kind => on[kind]);
    const isSharing = !state['features/base/media'].screenshare.muted;
    // What should be open, from the state alone. With the microphone on, the camera not muted and
    // the screen shared, this is `['microphone', 'screen']`: sharing rules out the camera.
    const wanted = only({
        camera: !(
            isVideoMutedByUser(state) ||
            isSharing ||
            state['features/background'].appState !== 'active' ||
            state['features/base/audio-only'].enabled ||
            state['features/video-layout'].carMode
        ),
        microphone: !isAudioMuted(state),
        screen: isSharing
    });
    // Looks through all rooms, since the user may be in a breakout room. If the user is in none,
    // the list is empty and nothing counts as received.
    const sources = client.rooms().flatMap(room => Object.values(room.occupants.get(me())?.sources ?? {}));
    // `videoType` goes before `type`, which tells a camera from a shared screen; audio without a
    // `videoType` is found by its `type`.
    const received = (kind: string) =>
        sources.some(({ muted, type, videoType }) => !muted && (videoType ?? type) === kind);

    // Compared in one object, so a failure shows at once which of the four views differs. If the
    // host was told nothing, the microphone counts as on and the screen as off, while for the
    // camera an event must have come: its `muted` is a number, and 0 means on.
    expect({
        devices: getLive().sort(),
        others: only({ camera: received('camera'), microphone: received('audio'), screen: received('desktop') }),
        host: only({
            camera: told('VIDEO_MUTED_CHANGED').muted === 0,
            microphone: !told('AUDIO_MUTED_CHANGED')?.muted,
            screen: Boolean(told('SCREEN_SHARE_TOGGLED')?.sharing)
        }),
        buttons: only({ camera: !isOff(phone, 'camera'), microphone: !isOff(phone, 'microphone'), screen: isSharing })
    }).toEqual({ devices: wanted, others: wanted, host: wanted, buttons: wanted });
}

/** What the host switched off in this meeting, nobody else switches on. */
function expectOffStaysOff({ getLive }: Phone) {
    // Commands from before the last joining belong to an earlier meeting and don't count here.
    const meeting = log.slice(log.findLastIndex(({ name }) => name === 'CONFERENCE_WILL_JOIN'));
    // Only the last command of a kind matters: after `microphone off` and `microphone on` the
    // microphone may be live.
    const last = (command: HostCommand) => meeting.findLast(({ name }) => name === command)?.data;
    // The screen needs the strict comparison, because without any command `enabled` is undefined,
    // which must not count as switched off. Entries that are not a name match no device.
    const off = [
        last('SET_AUDIO_MUTED')?.muted && 'microphone',
        last('SET_VIDEO_MUTED')?.muted && 'camera',
        last('TOGGLE_SCREEN_SHARE')?.enabled === false && 'screen'
    ];

    expect(getLive().filter(kind => off.includes(kind))).toEqual([]);
}

async function expectButtonsWork(phone: Phone) {
    const { client, follow } = phone;
    // Functions, so that each tap reads the button as it is at that moment and asks for the
    // opposite.
    const taps = {
        camera: () => handleToggleVideoMuted(!isOff(phone, 'camera'), true),
        microphone: () => muteLocal(!isOff(phone, 'microphone'), 'audio')
    };

    for (const button of ['camera', 'microphone'] as const) {
        const wasOff = isOff(phone, button);

        client.dispatch(taps[button]());
        // Long enough for a good device, which opens after 20 ms.
        await client.settle(500);
        // Read before `follow([])` lets another ten seconds pass, after which the notification may
        // be gone.
        const isExplained = isModerationNotificationDisplayed(BUTTONS[button], client.getState());

        expect(isOff(phone, button) !== wasOff || isExplained, `the ${button}'s button works`).toBe(true);
        await follow([]);
        expectTruth(phone);
    }
}

async function expectAllWell(phone: Phone, steps: Step[]) {
    // The line is restored at the end, because the steps may leave it down and the client could
    // not settle.
    await phone.follow(['open talk', 500, ...steps, 'line is back']);
    expectTruth(phone);
    // Must come before the acts below, since the taps in `expectButtonsWork` may rightly switch on
    // what the host had switched off.
    expectOffStaysOff(phone);
    // Clears what could keep a button from working: broken devices, the background and car mode.
    await phone.follow(['good devices', 'foreground', 'no car mode']);
    // While the screen is shared the camera is not wanted, so its button could not be checked
    // against the open devices.
    if (phone.getLive().includes('screen')) {
        await phone.follow(['stop sharing']);
    }
    // After a removal, for example, there is no meeting and so no button to tap.
    if (getConferenceState(phone.client.getState()).conference) {
        await expectButtonsWork(phone);
    }
    // Ends each sequence without a room, where `expectTruth` wants no tracks and a host that may
    // close.
    await phone.follow(['hang up']);
    expectTruth(phone);
}

// The inner brackets are needed: the outer list of a row is spread into arguments, so the steps
// arrive as one array. Acts without a number between them follow each other at once.
test.each<Step[][]>([
    [['microphone off', 'microphone on']],
    [['camera off', 500, 'camera on', 10, 'camera off']],
    [['camera off', 500, 'broken devices', 'camera on']],
    [['car mode', 500, 'open other', 500, 'no car mode']],
    [['open other', 1, 'camera off', 1, 'camera on']],
    [['background', 500, 'Dora removes the user', 500, 'foreground']],
    [['slow devices', 'share', 'cameras forbidden', 500, 'cameras allowed']],
    [['slow devices', 'share', 100, 'stop sharing']],
    [['share', 500, 'stop sharing', 500, 'line breaks', 'share', 500, 'hang up']],
    [['share', 500, 'background', 500, 'stop sharing']],
    [['share', 500, 'hang up']],
    [['hang up', 500, 'background']],
    [['Dora asks to speak', 500, 'microphones forbidden', 500, 'microphone off']],
    [['microphone off', 500, 'line breaks', 'microphone on', 500, 'hang up', 3000]],
    [['the phone takes all devices']],
    [['open other', 'the phone takes all devices', 'slow devices', 'open other']],
    [['to the corner', 'open talk']],
    [['line breaks', 500, 'line is back', 'open other', 200, 'hang up']]
])('all is well after %j', async steps => {
    await expectAllWell(await play(), steps);
});

/** The same every time: the next number below `limit`. */
const createDice = (seed: number) => (limit: number) => {
    // The closure's `seed` is the state and is replaced at each call. `>>> 0` keeps it a whole
    // number from 0 to 2 ** 32 - 1, so the division below stays under 1.
    seed = (Math.imul(seed ^ (seed >>> 15), 0x2c1b3c6d) + 0x9e3779b9) >>> 0;

    // Gives 0 to `limit - 1`. A state of 2 ** 31 and a limit of 4 make 0.5 * 4, which is 2.
    return Math.floor((seed / 2 ** 32) * limit);
};

/** One for each random sequence; the environment may ask for more of them. */
const seeds = (count: number) =>
    Array.from({ length: Number(process.env.SEQUENCES ?? count) }, (_, index) => index + 1);

function rollSteps(seed: number, acts: string[], pauses: number[][]): Step[] {
    const roll = createDice(seed);
    const pick = <T>(list: T[]) => list[roll(list.length)];

    // Twelve acts, each with a pause. `flat(2)` unpacks the pairs and the pauses: `['share',
    // [10]]` becomes `'share', 10`, while an empty pause vanishes and the next act follows at
    // once. A seed stands for the same steps only as long as both lists keep their order and
    // length.
    return Array.from({ length: 12 }, () => [pick(acts), pick(pauses)]).flat(2);
}

const tellAfter = (steps: Step[]) => (error: Error) => {
    // Changes the error in place and throws it on, which keeps its stack. The steps are printed as
    // JSON, ready to be copied into a list of fixed sequences.
    error.message = `After ${JSON.stringify(steps)}: ${error.message}`;
    throw error;
};

test.each(seeds(60))('all is well after anything, try %i', async seed => {
    const phone = await play();
    const steps = rollSteps(seed, phone.acts, [[], [0], [2], [10], [200], [1000]]);

    await expectAllWell(phone, steps).catch(tellAfter(steps));
});

/**
 * Each meeting begins with the microphone and the camera on. From then on only people change what is wanted, however often
 * the line, the service or the host makes the client open the meeting again.
 */
async function playMeetings() {
    const phone = await play({ enableForcedReload: true });
    const { client, command, follow, me } = phone;
    const { dispatch, getState, settle, transport } = client;
    const start = { camera: true, lowBandwidth: false, microphone: true };
    // A copy, so that changed wishes leave `start` intact for the next meeting.
    const wish = { ...start };
    let address = 'https://meet.test/talk';
    const open = () => void dispatch(appNavigate(address));
    // For a new meeting, where the wishes start afresh. `open` alone goes to the same address
    // again and has to keep them.
    const begin = () => {
        Object.assign(wish, start);
        open();
    };
    const want = (what: keyof typeof wish, isOn: boolean) => {
        if (what === 'microphone') {
            command('SET_AUDIO_MUTED', { muted: !isOn });
        } else if (what === 'camera') {
            command('SET_VIDEO_MUTED', { muted: !isOn });
        } else if (isConnecting(getState())) {
            // No screen with this button is there.
            return;
        } else {
            dispatch(setAudioOnly(isOn));
        }
        // Reached only if the act was carried out; low bandwidth during connecting returns earlier
        // and leaves the wish as it was.
        wish[what] = isOn;
    };
    const setDown = async (isDown: boolean) => {
        transport.setDown(isDown);
        await settle(10);
    };
    const fail = async (name: string) => {
        await settle(10);
        // Without a room that the line reaches, nothing fails and the step has no effect.
        getRoom()?.destroy({ name, message: '', params: [] });
    };
    /** The room, as far as the line reaches it. */
    const getRoom = () =>
        getConferenceState(getState()).isInterrupted
            ? undefined
            : client.rooms().find(({ occupants }) => occupants.has(me()));
    const acts: Record<string, () => unknown> = {
        'microphone off': () => want('microphone', false),
        'microphone on': () => want('microphone', true),
        'camera off': () => want('camera', false),
        'camera on': () => want('camera', true),
        'low bandwidth': () => want('lowBandwidth', true),
        'full bandwidth': () => want('lowBandwidth', false),
        'somebody mutes the microphone': async () => {
            const room = getRoom();

            if (room) {
                // Somebody else in the room is a person too, so the wish changes, but only if
                // there is a room to be muted in.
                wish.microphone = false;
                room.muteSources(room.get(me()), 'audio', playParticipant(room, { name: 'Ben' }).id);
                await settle(10);
            }
        },
        background: () => dispatch(appStateChanged('background')),
        foreground: () => dispatch(appStateChanged('active')),
        'line breaks': () => setDown(true),
        'line is back': () => setDown(false),
        'the service restarts': () => fail(errors.conference.CONFERENCE_RESTARTED),
        'the service fails': () => fail(errors.conference.CONNECTION_ERROR),
        'open it once more': open,
        'open another': () => {
            // Each use lengthens the address, from `talk` to `talk-` and `talk--`, so it is always
            // a meeting not opened before in this test.
            address += '-';
            begin();
        },
        'hang up and come again': () => {
            // Not awaited, so the new meeting is opened while the old one may still be closing.
            dispatch(appNavigate());
            begin();
        },
        'be removed and come again': async () => {
            const room = getRoom();

            room?.remove(me(), playParticipant(room, { name: 'Ben' }).id);
            await settle(500);
            // If there was no room to be removed from, the meeting goes on and the wishes must not
            // be reset.
            if (room) {
                begin();
            }
        }
    };

    // Much can happen until the deployment has answered.
    const answerAtOnce = fetch;

    // The original is kept above because this name now leads to the stub, which would otherwise
    // call itself. The 400 ms leave room for acts such as muting while the client still connects.
    vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
        await new Promise(resolve => setTimeout(resolve, 400));

        return answerAtOnce(...request);
    });

    async function expectWishes(steps: Step[]) {
        open();
        await settle(2000);
        // Whatever the steps were, the line and the foreground come back at the end, or the client
        // could not return to the meeting.
        for (const step of [...steps, 'line is back', 'foreground']) {
            // Waits for what an act returns, unlike `follow`. `open` returns nothing, so the next
            // step may come while the meeting is still opening.
            await (typeof step === 'number' ? settle(step) : acts[step]());
        }
        // The client comes back by itself, or the user says so.
        await settle(40_000);
        if (!getConferenceState(getState()).conference) {
            dispatch(reloadNow());
        }
        await follow([]);
        expectTruth(phone);
        // `expectTruth` shows only that the views agree with the state. This compares the state
        // itself with what people asked for.
        expect({
            camera: !isVideoMutedByUser(getState()),
            lowBandwidth: getState()['features/base/audio-only'].enabled,
            microphone: !isAudioMuted(getState())
        }).toEqual(wish);
    }

    return { acts: Object.keys(acts), expectWishes };
}

test.each<Step[][]>([
    [['microphone off', 'camera off', 'line breaks', 30_000, 'line is back', 'open it once more']],
    [['the service restarts', 100, 'microphone off']],
    [['open another', 200, 'microphone off', 'camera off']],
    [['low bandwidth', 'line breaks', 30_000]],
    [['camera off', 'the service fails', 1000]],
    [['microphone off', 'be removed and come again']]
])('only people change what is wanted: %j', async steps => {
    const { expectWishes } = await playMeetings();

    await expectWishes(steps);
});

// The pauses reach 30 seconds, so a sequence can hold long interruptions as well as acts in quick
// succession.
test.each(seeds(40))('only people change what is wanted, try %i', async seed => {
    const { acts, expectWishes } = await playMeetings();
    const steps = rollSteps(seed, acts, [[], [100], [1000], [30_000]]);

    await expectWishes(steps).catch(tellAfter(steps));
});
