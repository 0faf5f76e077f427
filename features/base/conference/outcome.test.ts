/*
 * Checks the step that `getOutcome` picks for a failure in a given state of the client. Each row
 * of the table pairs a failure with the slices of state that matter to it, which are laid over a
 * fresh store's state. The helpers build those slices, with times counted back from now, because
 * several decisions depend on how long ago something happened.
 */
import { errors } from 'lib-virel-meet';
import { expect, test } from 'vitest';

import { createStore } from '../../app/createStore';
import type { ConnectionFailure } from '../connection/types';
import type { RootState } from '../redux/types';
import type { NextStep } from './outcome';
import { getOutcome } from './outcome';
import type { ConferenceFailure } from './types';

/**
 * `PASSWORD_REQUIRED` exists in both groups and leads to different steps; the table uses the
 * connection's.
 */
const { conference: c, connection: l } = errors;
/**
 * Both the message and `shard_changed` are needed to be taken for a wrong machine.
 */
const moved = { name: l.CONNECTION_DROPPED_ERROR, message: 'item-not-found', details: { shard_changed: true } };
/**
 * The age counts from when the table is built, so it has grown a little when the case runs: 1000
 * stays under the threshold of 1500, 5000 is well over it.
 */
const connectedFor = (time: number) => ({ 'features/base/connection': { timeEstablished: Date.now() - time } });
const wasOffline = { 'features/base/connection': { wasOffline: true } };
const isOffline = { 'features/base/net-info': { isOnline: false } };
const returned = (time: number) => ({ 'features/background': { appState: 'active', since: Date.now() - time } });
const inMeeting = { 'features/base/conference': { conference: {} } };
/**
 * `restoreConferenceOptions` reads `oldConfig.hosts.domain`, so `hosts` has to be there, even if
 * empty.
 */
const visiting = { 'features/base/config': { oldConfig: { hosts: {} } } };
const reloading = { 'features/base/config': { enableForcedReload: true } };

// With a connection 90 s old, a return 12 s ago is within the 20 s of `RETURN_TIME` and reloads;
// one 60 s ago isn't. A connection 5 s old was made after a return 12 s ago, so that return
// explains nothing.
test.each<[string, NextStep, ConferenceFailure | ConnectionFailure, object?]>([
    ['a login is wanted', 'logIn', { name: l.PASSWORD_REQUIRED }],
    ['a token is refused', 'countdown', { name: l.PASSWORD_REQUIRED }, { 'features/base/jwt': { jwt: 'x' } }],
    ['the line is lost', 'countdown', { name: l.CONNECTION_DROPPED_ERROR }],
    ['the phone was offline', 'reload', { name: l.CONNECTION_DROPPED_ERROR }, wasOffline],
    ['the phone is offline', 'countdown', { name: l.CONNECTION_DROPPED_ERROR }, { ...wasOffline, ...isOffline }],
    [
        'the app has just returned',
        'reload',
        { name: l.CONNECTION_DROPPED_ERROR },
        { ...connectedFor(90_000), ...returned(12_000) }
    ],
    [
        'the app returned long ago',
        'countdown',
        { name: l.CONNECTION_DROPPED_ERROR },
        { ...connectedFor(90_000), ...returned(60_000) }
    ],
    [
        'the line was made after the return',
        'countdown',
        { name: l.CONNECTION_DROPPED_ERROR },
        { ...connectedFor(5000), ...returned(12_000) }
    ],
    ['it led to another machine', 'reload', moved, connectedFor(1000)],
    ['it led there long ago', 'countdown', moved, connectedFor(5000)],
    ['no moderator is there', 'waitForHost', { name: c.AUTHENTICATION_REQUIRED, params: [] }],
    ['there is a lobby', 'lobby', { name: c.MEMBERS_ONLY_ERROR, params: [] }],
    ['a lobby waits for a moderator', 'lobbyUntilHost', { name: c.MEMBERS_ONLY_ERROR, params: ['', true] }],
    ['it restarts', 'offerReturn', { name: c.CONFERENCE_RESTARTED, params: [] }, inMeeting],
    ['it restarts by force', 'reload', { name: c.CONFERENCE_RESTARTED, params: [] }, { ...inMeeting, ...reloading }],
    ['it restarts before one is in', 'countdown', { name: c.CONFERENCE_RESTARTED, params: [] }, reloading],
    ['it is full', 'farewell', { name: c.CONFERENCE_MAX_USERS, params: [] }],
    ['it is full for visitors', 'mainRoom', { name: c.CONFERENCE_MAX_USERS, params: [] }, visiting],
    ['nobody knows', 'countdown', { name: 'new', params: [] }]
])('when %s, "%s" follows', (_, next, error, state = {}) => {
    // A given slice replaces the store's whole slice, it isn't merged into it. The texts of an
    // outcome aren't compared.
    expect(getOutcome(error, { ...createStore().getState(), ...state } as RootState).next).toBe(next);
});
