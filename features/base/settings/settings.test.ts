/*
 * Checks which source a setting is taken from, how old storage keys are merged at mount, and how
 * long the options of a meeting link hold. The earlier tests call the functions with hand-made
 * states; the last one plays a client through two meetings.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../conference/testing/playDeployment';
import type { Action } from '../redux/types';
import { virelLocalStorage } from '../storage/virelLocalStorage';
import { getHideSelfView, getPropertyValue, isLocalVideoFlipped } from './functions';
import { reducer } from './reducer';

const NAME = 'startWithAudioMuted';

// A source counts as soon as it is not undefined, even with false or 0: the second row yields
// false from the address although settings and configuration say true.
test.each([
    //                                 token  address  settings  configuration  found
    ['the token first', [true, false, false, false], true],
    ['then the address', [undefined, false, true, true], false],
    ['then the settings', [undefined, undefined, true, false], true],
    ['then the configuration', [undefined, undefined, undefined, 0], 0],
    ['or nobody', [undefined, undefined, undefined, undefined], undefined]
])('a start option is told by %s', (_, [jwt, address, settings, config], expected) => {
    const state: any = {
        'features/base/jwt': { [NAME]: jwt },
        'features/base/connection': { overrides: { [`config.${NAME}`]: address } },
        'features/base/settings': { [NAME]: settings },
        'features/base/config': { [NAME]: config }
    };

    expect(getPropertyValue(state, NAME)).toBe(expected);
    // With the other three sources switched off only the configuration answers, so the first row
    // gives false here although its token says true.
    expect(getPropertyValue(state, NAME, { jwt: false, urlParams: false, settings: false })).toBe(config);
});

test('only what may be overridden is looked for in the address', () => {
    const state: any = {
        'features/base/jwt': {},
        'features/base/connection': { overrides: { 'config.tokenAuthUrl': 1 } },
        'features/base/settings': {},
        'features/base/config': {}
    };

    // The address does hold 1 for this name, yet it must not come through.
    expect(getPropertyValue(state, 'tokenAuthUrl')).toBeUndefined();
});

test('names of earlier versions fill only gaps', () => {
    virelLocalStorage.setItem('displayname', '<Anna>');
    virelLocalStorage.setItem('email', 'old@a');

    const mount: Action = { type: 'APP_WILL_MOUNT', app: {} as any };

    expect(reducer({ email: 'new@a' }, mount)).toEqual({ displayName: '&lt;Anna&gt;', email: 'new@a' });
});

// The same two options, once as separate parameters and once as a single encoded JSON object.
test.each([
    'config.disableSelfView=true&config.doNotFlipLocalVideo=true',
    `config=${encodeURIComponent('{"disableSelfView":true,"doNotFlipLocalVideo":true}')}`
])('what a link wants of the own picture holds in its own meeting only: %s', async link => {
    const client = await playDeployment();
    const describe = () => [getHideSelfView(client.getState()), isLocalVideoFlipped(client.getState())];

    await client.open(`daily#${link}`);
    expect(describe()).toEqual([true, false]);
    // This link carries no options, so both answers must return to the defaults: own view shown,
    // video flipped.
    await client.open('weekly');
    expect(describe()).toEqual([false, true]);
});
