/*
 * Plays a meeting in which another participant names the shared document, and reads the resulting
 * address from the store.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { getSharedDocumentUrl } from './functions';

test('the meeting names its document, below the document server or elsewhere on the web', async () => {
    const { enter, getState, open, settle } = await playDeployment({
        config: { etherpad_base: 'https://docs.test/pads/' }
    });

    await open('write');
    const ben = await enter('write', 'Ben');
    const name = async (value: string) => {
        ben.sendCommandOnce('etherpad', { value });
        await settle();

        return getSharedDocumentUrl(getState());
    };

    expect(await name('notes')).toBe('https://docs.test/pads/notes');
    expect(await name('https://other.test/a')).toBe('https://other.test/a');
    // This parses as an address of its own, so the base doesn't help; it has to be refused by its
    // scheme.
    expect(await name('javascript:alert(1)')).toBeUndefined();
    // Puts a document back, so that the next meeting has something to clear.
    expect(await name('notes')).toBeDefined();
    await open('next');
    expect(getSharedDocumentUrl(getState())).toBeUndefined();
});
