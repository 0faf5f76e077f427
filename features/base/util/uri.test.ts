import { expect, test } from 'vitest';

import { generateRoomWithoutSeparator } from './generateRoomName';
import isInsecureRoomName from './isInsecureRoomName';
import {
    appendURLHashParam,
    appendURLParam,
    getBackendSafeRoomName,
    getURLWithoutParamsNormalized,
    parseURIString,
    parseURLParams,
    redactURL,
    toURLString
} from './uri';

test.each([
    //  text                                        protocol    host              root       room              tenant
    ['https://meet.example/Weekly', 'https:', 'meet.example', '/', 'Weekly', undefined],
    ['HTTP://Meet.Example:8080/meeting/Weekly?jwt=a#b', 'http:', 'meet.example:8080', '/meeting/', 'Weekly', 'meeting'],
    ['https://meet.example/team/blue/room', 'https:', 'meet.example', '/team/blue/', 'room', 'team/blue'],
    ['https://meet.example', 'https:', 'meet.example', '/', undefined, undefined],
    ['https://me:secret@meet.example/r', 'https:', 'meet.example', '/', 'r', undefined],
    ['quorvane-meet://meet.example/r', 'quorvane-meet:', 'meet.example', '/', 'r', undefined],
    ['//meet.example/r', '', 'meet.example', '/', 'r', undefined],
    [' Weekly: plans ', '', '', '/', 'Weekly: plans', undefined],
    ['/team/room', '', '', '/team/', 'room', 'team'],
    ['http://[::1]:8080/r', 'http:', '[::1]:8080', '/', 'r', undefined]
])('%s is taken apart', (text, protocol, host, contextRoot, room, tenant) => {
    expect(parseURIString(text)).toMatchObject({ protocol, host });
    expect([parseURIString(text)?.contextRoot, parseURIString(text)?.room, parseURIString(text)?.tenant]).toEqual([
        contextRoot,
        room,
        tenant
    ]);
});

test('an address changes with its parts', () => {
    const uri = parseURIString('room?a=1#b')!;

    Object.assign(uri, { protocol: 'https:', hostname: 'meet.example', pathname: '/meeting/room' });

    expect([String(uri), uri.contextRoot]).toEqual(['https://meet.example/meeting/room?a=1#b', '/meeting/']);
    expect(parseURIString('  ')).toBeUndefined();
});

test.each([
    [
        '#config.startSilent=true&config.subject=%22Weekly%22',
        { 'config.startSilent': true, 'config.subject': 'Weekly' }
    ],
    ['#config.subject=Weekly&config.p2p=5', { 'config.p2p': 5 }],
    ['#/team/room', {}],
    ['#a.constructor.b=1&__proto__.x=1&=1&b=%22x\\%26y%22', { b: 'x&y' }],
    [
        '#config=%7B%22__proto__%22%3A%7B%22a%22%3A1%7D%2C%22b%22%3A%7B%22constructor%22%3A1%7D%7D',
        { config: { b: {} } }
    ],
    ['#a=1&a=2&flag', { a: 2, flag: undefined }]
])('the fragment %s says', (fragment, expected) => {
    const params = parseURLParams(`https://meet.example/room${fragment}`);

    expect(params).toEqual(expected);
    expect(Object.hasOwn(params.config ?? {}, '__proto__')).toBe(false);
});

test('parameters of the query stay texts when asked for', () => {
    expect(parseURLParams('https://meet.example/r?jwt=a.b%20c&x=1', true, 'search')).toEqual({
        jwt: 'a.b%20c',
        x: '1'
    });
});

test('parameters are added where they belong', () => {
    expect(appendURLParam('https://a/r#f', 'x', 'a b')).toBe('https://a/r?x=a%20b#f');
    expect(appendURLParam('https://a/r?y=1', 'x', '2')).toBe('https://a/r?y=1&x=2');
    expect(appendURLHashParam('https://a/r#x=1&y=2', 'x', '3')).toBe('https://a/r#y=2&x=3');
});

test('a meeting that the host describes has an address', () => {
    expect(toURLString({ serverURL: 'https://a/meeting', room: 'Big room', config: { subject: 'x' } })).toBe(
        'https://a/meeting/Big%20room#config.subject=%22x%22'
    );
    expect(toURLString({ serverURL: 'meet.example/', room: 'Weekly' })).toBe('https://meet.example/Weekly');
    expect(toURLString({ serverURL: 'https://a', room: 'Big \ud83d' })).toBe('https://a/Big%20');
    expect(toURLString(new URL('https://a/r'))).toBe('https://a/r');
    expect([toURLString({}), toURLString(undefined), toURLString('')]).toEqual([undefined, undefined, undefined]);
});

test('log lines show no secrets of an address', () => {
    expect(redactURL('https://me:pw@a/r?jwt=secret#config.x=1')).toBe('https://a/r');
    expect(redactURL(new URL('https://a/r?jwt=secret'))).toBe('https://a/r');
    expect(redactURL(undefined)).toBe('');
});

test('a room is one room however it is written', () => {
    const forms = ['Tägliche Runde', 'T%C3%A4gliche%20runde', 'Ta\u0308gliche Runde'];

    expect(new Set(forms.map(getBackendSafeRoomName))).toEqual(new Set(['t%C3%A4gliche%20runde']));
    expect(getURLWithoutParamsNormalized(new URL('https://A.example/Room/?x=1'))).toBe('https://a.example/room');
});

test('a room name that is suggested is never easy to guess', () => {
    const suggested = Array.from({ length: 500 }, generateRoomWithoutSeparator);

    expect(suggested.filter(isInsecureRoomName)).toEqual([]);
});

test.each([
    ['weekly', true],
    ['WeeklyMeeting', true],
    ['test123', true],
    ['standup-2024', true],
    ['%E5%91%A8%E4%BC%9A', true],
    ['testtesttesttesttest', true],
    ['Test Test Test Test Test', true],
    ['周会周会周会周会周会', true],
    ['24122026', true],
    ['2026-12-24', true],
    ['Party20261224', true],
    ['qwertyuiopasdfghjkl', true],
    ['0987654321', true],
    ['abcdefghijklmnop', true],
    ['совещание', true],
    ['00000000-0000-0000-0000-000000000000', true],
    ['', true],
    ['3f0c7a52-6f0e-4a2b-9c55-0f6d8d0e1c11', false],
    ['QuietPenguinsDanceSlowly', false],
    ['xk3jq9zptw4', false],
    ['产品部每周例会讨论', false],
    ['58203917461', false],
    ['a'.repeat(200), false]
])('the room name %s is easy to guess: %s', (name, insecure) => {
    expect(isInsecureRoomName(name)).toBe(insecure);
});
