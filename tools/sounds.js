/**
 * Makes the meeting client's sounds: short tones like those of a small marimba, and a few words. Needs
 * ffmpeg and espeak-ng.
 *
 *     node tools/sounds.js
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';

import { root } from './build/paths.js';

const RATE = 24000;

/** Half-tones above or below the A of 440 Hz, and in seconds when each starts. */
const sounds = {
    'asked-unmute': [
        [3, 0],
        [7, 0.12],
        [10, 0.24],
        [15, 0.36]
    ],
    e2eeOff: [
        [10, 0],
        [3, 0.14],
        [-2, 0.28]
    ],
    e2eeOn: [
        [-2, 0],
        [3, 0.14],
        [10, 0.28]
    ],
    incomingMessage: [
        [12, 0],
        [17, 0.08]
    ],
    joined: [
        [3, 0],
        [10, 0.13]
    ],
    knock: [
        [-12, 0],
        [-12, 0.16],
        [-12, 0.32]
    ],
    left: [
        [10, 0],
        [3, 0.13]
    ],
    liveStreamingOff: [
        [12, 0],
        [8, 0.15],
        [5, 0.3]
    ],
    liveStreamingOn: [
        [5, 0],
        [8, 0.15],
        [12, 0.3]
    ],
    raiseHand: [
        [5, 0],
        [10, 0.1],
        [17, 0.2]
    ],
    recordingOff: [
        [7, 0],
        [0, 0.2]
    ],
    recordingOn: [
        [0, 0],
        [7, 0.2]
    ]
};

/** A reaction sounds fuller the more of the same kind come at once: 1, up to 4, or more. */
const reactions = {
    boo: [
        [-2, 0],
        [-7, 0.14]
    ],
    clap: [
        [-14, 0],
        [-14, 0.09]
    ],
    laugh: [
        [15, 0],
        [12, 0.07],
        [15, 0.14]
    ],
    like: [
        [8, 0],
        [15, 0.07]
    ],
    silence: [[-19, 0]],
    surprised: [
        [3, 0],
        [14, 0.05]
    ]
};

for (const [name, notes] of Object.entries(reactions)) {
    for (const [level, times] of [
        [1, 1],
        [4, 2],
        [10, 4]
    ]) {
        sounds[`${name}${level}`] = Array.from({ length: times }, (_, time) =>
            notes.map(([tone, start]) => [tone + (time % 2 ? 0 : 12 * (time > 0)), start + 0.17 * time])
        ).flat();
    }
}

/** A struck bar: its tone rings longest, what lies above it is soon gone. */
function ring(seconds, halfTones) {
    const phase = 2 * Math.PI * 440 * 2 ** (halfTones / 12) * seconds;
    const attack = Math.min(1, seconds / 0.004);

    return (
        attack *
        (Math.sin(phase) * Math.exp(-9 * seconds) +
            0.25 * Math.sin(4 * phase) * Math.exp(-30 * seconds) +
            0.08 * Math.sin(10 * phase) * Math.exp(-60 * seconds))
    );
}

function play(notes) {
    const length = Math.max(...notes.map(([, start]) => start)) + 0.5;
    const samples = Buffer.alloc(Math.ceil(length * RATE) * 2);

    for (let i = 0; i < samples.length / 2; i++) {
        const time = i / RATE;
        const level = notes.reduce((sum, [tone, start]) => sum + (time > start ? ring(time - start, tone) : 0), 0);

        samples.writeInt16LE(Math.round(Math.tanh(0.4 * level) * 32767), i * 2);
    }

    return samples;
}

const folder = join(root, 'features/base/sounds/files');

/** What a recording begins and ends with is said in French, where people hear it so. */
const spoken = {
    liveStreamingOffFrench: 'Diffusion en direct arrêtée',
    liveStreamingOnFrench: 'Diffusion en direct démarrée',
    recordingOffFrench: 'Enregistrement arrêté',
    recordingOnFrench: 'Enregistrement démarré'
};

function write(name, format, input) {
    const quality = ['-b:a', '40k', '-map_metadata', '-1', '-fflags', '+bitexact', '-flags:a', '+bitexact'];

    execFileSync(
        'ffmpeg',
        ['-y', '-loglevel', 'error', ...format, '-i', '-', '-ar', `${RATE}`, ...quality, join(folder, `${name}.mp3`)],
        { input }
    );
}

mkdirSync(folder, { recursive: true });
for (const [name, notes] of Object.entries(sounds)) {
    write(name, ['-f', 's16le', '-ar', `${RATE}`, '-ac', '1'], play(notes));
}
for (const [name, text] of Object.entries(spoken)) {
    write(name, ['-f', 'wav'], execFileSync('espeak-ng', ['-v', 'fr', '-s', '150', '--stdout', text]));
}
