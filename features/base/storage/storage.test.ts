/*
 * Checks that the registry brings back what it stored, keeps secrets out of the open storage and
 * copes with damaged data and a failing keystore, and that the middleware stores nothing after the
 * client's end. The tests share one registry, so those that register slices use names of their
 * own. They write with persistState, call load to fetch the secrets, and only then read the state
 * back.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { expect, onTestFinished, test, vi } from 'vitest';
import { appWillUnmount } from '../app/actions';
import { readSecret } from './keystore';
import { middleware } from './middleware';
import { PersistedStateRegistry } from './PersistedStateRegistry';

// The keystore's real functions keep working under the spies, until a test makes readSecret fail.
vi.mock('./keystore', { spy: true });

test('what is kept comes back, and secrets lie apart', async () => {
    const registry = PersistedStateRegistry as any;

    registry.register('plain', { filter: { name: true, device: false }, defaults: { name: 'x', sounds: true } });
    registry.register('tokens', { secure: ['token'] });
    registry.register('all', { secure: true });
    registry.persistState({
        plain: { name: 'Anna', device: 'd1' },
        tokens: { token: 't0p', type: 'google' },
        all: { token: 's3cret' }
    });

    const stored = JSON.stringify(Object.values(await AsyncStorage.getMany(await AsyncStorage.getAllKeys())));

    expect(stored).toContain('Anna');
    // The two tokens belong in the keystore, and "d1" is dropped by the filter.
    expect(stored).not.toMatch(/t0p|s3cret|d1/);
    expect(await readSecret('all')).toContain('s3cret');

    await registry.load();
    // The plain slice was stored without sounds, so that value comes from the defaults.
    expect(registry.getPersistedState()).toEqual({
        plain: { name: 'Anna', sounds: true },
        tokens: { token: 't0p', type: 'google' },
        all: { token: 's3cret' }
    });
});

test('what was damaged is left out', async () => {
    const registry = PersistedStateRegistry as any;
    const isUsable = (value: unknown) => typeof value === 'string';

    registry.register('list', { isList: true, isUsable });
    registry.register('record', { defaults: { name: 'x' }, isUsable });
    registry.register('broken', { isList: true });
    // Each slice is damaged in its own way: the list loses null and 5, name falls back to "x"
    // because {} is no string, and broken is an object where a list is expected.
    registry.persistState({ list: ['a', null, 5], record: { name: {}, city: 'Ulm' }, broken: { length: 1 } });
    await registry.load();
    expect(registry.getPersistedState()).toMatchObject({
        broken: undefined,
        list: ['a'],
        record: { name: 'x', city: 'Ulm' }
    });
});

test('secrets that cannot be read for once are not lost', async () => {
    const registry = PersistedStateRegistry as any;

    vi.spyOn(console, 'error').mockReturnValue();
    registry.register('vault', { secure: true });
    registry.persistState({ vault: { token: 's3cret' } });
    vi.mocked(readSecret).mockRejectedValue(new Error('The phone is locked'));
    await registry.load();
    // The failed load left null as the known secret, and an empty slice also gives null, so
    // nothing is written and the stored secret survives.
    registry.persistState({ vault: {} });

    vi.mocked(readSecret).mockReset();
    await registry.load();
    expect(registry.getPersistedState().vault).toEqual({ token: 's3cret' });

    // Now the secret is known, so an empty slice differs from it and erases it. It must be a new
    // object, since persistState skips the one it saw last.
    registry.persistState({ vault: {} });
    expect(await readSecret('vault')).toBeNull();
});

test('a client that has ended stores nothing over what the next one has stored', () => {
    const persist = vi.spyOn(PersistedStateRegistry, 'persistState').mockReturnValue();
    let state = {};
    const dispatch = middleware({ dispatch: (action: any) => action, getState: () => state as any })(() => {
        // A new object each time, because the middleware detects a change by identity.
        state = {};
    });

    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    dispatch({ type: 'SET_AUDIO_ONLY', audioOnly: true });
    dispatch({ type: 'SET_AUDIO_ONLY', audioOnly: false });
    dispatch(appWillUnmount({} as any));
    // The first change is stored at once, the second waits for the throttle until the unmount
    // flushes it.
    expect(persist).toHaveBeenCalledTimes(2);
    dispatch({ type: 'SET_AUDIO_ONLY', audioOnly: true });
    vi.advanceTimersByTime(60_000);
    expect(persist).toHaveBeenCalledTimes(2);
});
