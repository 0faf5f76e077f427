import AsyncStorage from '@react-native-async-storage/async-storage';
import { expect, test } from 'vitest';

import { readSecret } from './keystore';
import { PersistedStateRegistry } from './PersistedStateRegistry';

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
    expect(stored).not.toMatch(/t0p|s3cret|d1/);
    expect(await readSecret('all')).toContain('s3cret');

    await registry.load();
    expect(registry.getPersistedState()).toEqual({
        plain: { name: 'Anna', sounds: true },
        tokens: { token: 't0p', type: 'google' },
        all: { token: 's3cret' }
    });
});
