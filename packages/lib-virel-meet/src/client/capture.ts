/*
 * Turns a list of wanted devices into local tracks. Each device is captured by a request of its
 * own, and browser errors become the library's error names. A track also keeps a function that
 * repeats its capture with the same options.
 */
import { errors, VirelError } from '../errors';
import type { CreateTracksOptions, Device } from '../types';
import { type Backends, getBackends } from './backends';
import { LocalTrack } from './localTrack';

const DEFAULT_HEIGHT = 720;

/**
 * The same refusal means two things: for 'desktop' the user closed the picker, for a camera or
 * microphone the permission is missing.
 */
function nameOf(error: unknown, device: Device): string {
    const name = (error as Error | undefined)?.name;
    if (name === 'NotAllowedError' || name === 'SecurityError') {
        return device === 'desktop' ? errors.track.SCREENSHARING_USER_CANCELED : errors.track.PERMISSION_DENIED;
    }
    return name === 'NotFoundError' || name === 'OverconstrainedError' ? errors.track.NOT_FOUND : errors.track.GENERAL;
}

/** One device, one request: so a missing camera doesn't take the microphone away. */
async function captureDevice(
    mediaDevices: NonNullable<Backends['mediaDevices']>,
    device: Device,
    options: CreateTracksOptions,
    facingMode?: string
): Promise<MediaStreamTrack> {
    const { cameraDeviceId, constraints, micDeviceId, resolution = DEFAULT_HEIGHT } = options;
    try {
        if (device === 'desktop') {
            return (await mediaDevices.getDisplayMedia({ video: true })).getVideoTracks()[0];
        }
        if (device === 'audio') {
            const audio = { ...constraints?.audio, ...(micDeviceId && { deviceId: { exact: micDeviceId } }) };
            return (await mediaDevices.getUserMedia({ audio })).getAudioTracks()[0];
        }
        // Later spreads win: the caller's constraints replace the height and facing mode, and a
        // chosen camera replaces any other deviceId. A resolution that is no number, such as 'hd',
        // falls back to 720.
        const video = {
            height: { ideal: Number(resolution) || DEFAULT_HEIGHT },
            facingMode,
            ...constraints?.video,
            ...(cameraDeviceId && { deviceId: { exact: cameraDeviceId } })
        };
        return (await mediaDevices.getUserMedia({ video })).getVideoTracks()[0];
    } catch (error) {
        throw new VirelError(nameOf(error, device), error instanceof Error ? error.message : String(error), device);
    }
}

/**
 * 'audio' gets no video type, and only a camera gets a facing mode, 'user' unless the options name
 * another.
 */
async function createTrack(device: Device, options: CreateTracksOptions): Promise<LocalTrack> {
    const { mediaDevices } = getBackends();
    const type = device === 'audio' ? 'audio' : 'video';
    const videoType = device === 'audio' ? undefined : device === 'desktop' ? 'desktop' : 'camera';
    const facingMode = videoType === 'camera' ? (options.facingMode ?? 'user') : undefined;
    if (!mediaDevices) {
        return new LocalTrack(type, videoType, facingMode);
    }
    const capture = (facing?: string) => captureDevice(mediaDevices, device, options, facing);
    return new LocalTrack(type, videoType, facingMode, await capture(facingMode), capture);
}

/** All or nothing: when one device fails, the others are let go and the promise rejects with its error. */
export async function createLocalTracks(options: CreateTracksOptions = {}): Promise<LocalTrack[]> {
    const { devices = ['audio', 'video'] } = options;
    // Waits for slow devices too, since a track that arrives after another device failed must
    // still be disposed below.
    const results = await Promise.allSettled(devices.map(device => createTrack(device, options)));
    // The first failure in the order of `devices`, not in time.
    const failed = results.find(result => result.status === 'rejected');
    const tracks = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
    if (!failed) {
        return tracks;
    }
    for (const track of tracks) {
        track.dispose();
    }
    throw failed.reason;
}
