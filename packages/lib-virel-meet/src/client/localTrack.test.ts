/*
 * Tries LocalTrack with capture functions made up here instead of real cameras, chiefly where a
 * second call comes before the first has finished. What counts is the end state: which cameras
 * still run, whether the track is muted and which way it faces.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LocalTrack } from './localTrack';

beforeEach(() => {
    vi.stubGlobal(
        'MediaStream',
        vi.fn(function (this: object) {
            Object.assign(this, { addTrack() {}, removeTrack() {} });
        })
    );
});
afterEach(() => vi.unstubAllGlobals());

test.each<[string, (track: LocalTrack) => Promise<void>[], string[]]>([
    ['switched and muted', track => [track.switchCamera(), track.mute()], []],
    ['switched and let go', track => [track.switchCamera(), track.dispose()], []],
    ['switched and switched back', track => [track.switchCamera(), track.switchCamera()], ['user']],
    [
        'unmuted and switched',
        track => [track.mute(), track.unmute(), Promise.resolve().then(() => track.switchCamera())],
        ['environment']
    ]
])('a camera that is %s before it is open does what it was told last', async (_, act, expected) => {
    // Holds the cameras that are open at the moment; one that is opened and not stopped shows up
    // in the comparison below.
    const running = new Set<string>();
    const open = async (facing = ''): Promise<any> => {
        // Opening takes a timer's turn, so the calls made by act, even the one behind a resolved
        // promise, come before the camera is there.
        await new Promise(resolve => setTimeout(resolve));
        running.add(facing);
        return { stop: () => running.delete(facing) };
    };
    const track = new LocalTrack('video', 'camera', 'user', await open('user'), open);
    await Promise.all(act(track));
    expect([...running]).toEqual(expected);
});

test('a camera that is let go as it is switched on stays closed', async () => {
    const open = vi.fn();
    const track = new LocalTrack('video', 'camera', 'user', { stop() {} } as MediaStreamTrack, open);

    await track.mute();
    // An unmute waits once even without an owner. The dispose falls into that gap and sets
    // wantsMuted, so the camera isn't asked for.
    await Promise.all([track.unmute(), track.dispose()]);
    expect(open).not.toHaveBeenCalled();
});

test('who is muted by somebody else while the camera opens gets to know it, once', async () => {
    const open = async () => ({ stop() {} }) as MediaStreamTrack;
    const track = new LocalTrack('video', 'camera', 'user', await open(), open);

    await track.mute();
    const opened = track.unmute();
    // The first call finds an unmute under way and cancels it; the second finds that mute is
    // already wanted.
    expect([track.muteFromOutside(), track.muteFromOutside()]).toEqual([true, false]);
    await opened;
    expect(track.isMuted()).toBe(true);
});

test('a phone whose other camera does not open has it off, and keeps to the first one', async () => {
    const open = () => Promise.reject(new Error('In use'));
    const track = new LocalTrack('video', 'camera', 'user', { stop() {} } as MediaStreamTrack, open);

    await expect(track.switchCamera()).rejects.toThrow('In use');
    // The facing turned to "environment" at the call and is turned back when opening fails.
    expect([track.isMuted(), track.getCameraFacingMode()]).toEqual([true, 'user']);
});
