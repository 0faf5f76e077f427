/*
 * Runs compareSessions over a table of before and after, and compares the whole result each time.
 * A row gives the end of the test's title, the earlier session, the current one, the expected
 * change and, where they matter, other circumstances than the default ones.
 */
import { expect, test } from 'vitest';

import { compareSessions, type SessionChange } from './sessionChange';
import type { RecordingSessionData } from './types';

const NOW = 1000;

/**
 * Rows name only the fields that matter to them; the test fills in id and mode.
 */
type Session = Partial<RecordingSessionData>;

/**
 * No notice in here: that depends on the initiator being known, which may come before, with or
 * after the start.
 */
const started = { event: { action: 'start' }, plays: 'RECORDING_ON_SOUND' } as const;
const stopped = { plays: 'RECORDING_OFF_SOUND', stops: 'RECORDING_ON_SOUND' } as const;
/**
 * A session that never had a timestamp ends with duration 0, as in the row that fails while
 * pending.
 */
const stop = (duration: number) => ({ event: { action: 'stop', duration } }) as const;

const cases: [string, Session | undefined, Session, SessionChange, circumstances?: object][] = [
    ['is being prepared', undefined, { status: 'pending' }, { notice: 'pending' }],
    ['is still being prepared', { status: 'pending' }, { status: 'pending' }, {}],
    ['is on, by somebody not known yet', { status: 'pending' }, { status: 'on' }, started],
    ['is on, as is now known by whom', { status: 'on' }, { status: 'on', initiator: 'anna' }, { notice: 'started' }],
    ['is on when the user comes', undefined, { status: 'on', initiator: 'anna' }, { notice: 'started', ...started }],
    ['is still on', { status: 'on', initiator: 'anna' }, { status: 'on', initiator: 'anna' }, {}],
    [
        'may only take so long',
        { status: 'on' },
        { status: 'on', initiator: 'anna' },
        { notice: 'limited' },
        { isLimited: true }
    ],
    [
        'was stopped by somebody',
        { status: 'on', timestamp: NOW - 60 },
        { status: 'off', terminator: 'anna' },
        { notice: 'stopped', ...stop(60), ...stopped }
    ],
    [
        'failed while it was prepared',
        { status: 'pending' },
        { status: 'off', error: 'busy' },
        { ...stop(0), ...stopped }
    ],
    ['is still over', { status: 'off' }, { status: 'off', terminator: 'anna' }, {}],
    [
        'begins where one hears it already',
        undefined,
        { status: 'on' },
        { event: { action: 'start' } },
        { isTranscribed: true }
    ],
    [
        'is a live stream, which is heard all the same',
        undefined,
        { mode: 'stream', status: 'on' },
        { event: { action: 'start' }, plays: 'LIVE_STREAMING_ON_SOUND' },
        { isTranscribed: true }
    ]
];

test.each(cases)('a recording that %s', (_, previous, current, expected, circumstances) => {
    // The row's fields are spread last, so the live stream row can replace the mode 'file'.
    const complete = (session: Session): RecordingSessionData => ({ id: 'one', mode: 'file', ...session });

    // A missing earlier session has to stay undefined rather than become one without a status.
    // Since toEqual ignores undefined properties, the transcribed row can leave out plays, which
    // is then present but undefined.
    expect(
        compareSessions(previous && complete(previous), complete(current), {
            isLimited: false,
            isTranscribed: false,
            now: NOW,
            ...circumstances
        })
    ).toEqual(expected);
});
