import { expect, test, vi } from 'vitest';

import { hearCommand, hearMessage } from './messages';
import { playDeployment } from './testing/playDeployment';

const heard: unknown[] = [];

vi.mock('../../app/featureList', async original => {
    const list = await original<typeof import('../../app/featureList')>();

    return {
        ...list,
        features: [
            ...list.features,
            {
                name: 'sample',
                observers: [
                    hearCommand(
                        'turn',
                        ({ attributes }) => (attributes.by ? Number(attributes.by) : undefined),
                        (by, from) => heard.push([from, by])
                    ),
                    hearMessage(
                        'greeting',
                        ({ text }) => (typeof text === 'string' ? text : undefined),
                        (text, from) => heard.push([from, text])
                    )
                ]
            }
        ]
    };
});

test('messages arrive once, with their true sender, and malformed ones not at all', async () => {
    const { enter, getState, open, settle } = await playDeployment();

    await open('Weekly');
    const own = getState()['features/base/conference'].conference!;
    const ben = await enter('weekly', 'Ben');
    const [me, him] = [own.myUserId(), ben.myUserId()];

    own.sendCommandOnce('turn', { attributes: { by: 1 } });
    ben.sendCommandOnce('turn', { attributes: { by: 2, from: me } });
    ben.sendCommandOnce('turn', { attributes: {} });
    own.sendMessage({ type: 'greeting', text: 'own' });
    ben.sendMessage({ type: 'greeting', text: 'to all', from: me });
    ben.sendEndpointMessage('', { name: 'greeting', text: 'by name' });
    for (const malformed of [
        { type: 'greeting' },
        { type: 'other', name: 'greeting', text: '' },
        null,
        [],
        'greeting'
    ]) {
        ben.sendMessage(malformed);
    }
    await settle();

    expect(heard).toEqual([
        [me, 1],
        [him, 2],
        [me, 'own'],
        [him, 'to all'],
        [him, 'by name']
    ]);
});
