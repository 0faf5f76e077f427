import AsyncStorage from '@react-native-async-storage/async-storage';

import { logger } from './logger';

/** What the phone keeps for the client, held in memory so that reading needs no waiting. */
class VirelLocalStorage {
    private items = new Map<string, string>();
    private loading: Promise<void> | undefined = this.load();

    private async load() {
        try {
            const stored = await AsyncStorage.getMany(await AsyncStorage.getAllKeys());

            for (const [key, text] of Object.entries(stored)) {
                if (text !== null && !this.items.has(key)) {
                    this.items.set(key, text);
                }
            }
        } catch (error) {
            logger.error('Stored data cannot be read', error);
        }
        this.loading = undefined;
    }

    /** The stored text. For "_initializing" a promise, as long as the storage is still being read. */
    getItem(key: '_initializing'): Promise<void> | undefined;
    getItem(key: string): string | null;
    getItem(key: string) {
        return key === '_initializing' ? this.loading : (this.items.get(key) ?? null);
    }

    setItem(key: string, text: string) {
        this.items.set(key, text);
        AsyncStorage.setItem(key, text).catch(error => logger.error(`"${key}" cannot be stored`, error));
    }

    removeItem(key: string) {
        this.items.delete(key);
        AsyncStorage.removeItem(key).catch(error => logger.error(`"${key}" cannot be removed`, error));
    }
}

export const virelLocalStorage = new VirelLocalStorage();
