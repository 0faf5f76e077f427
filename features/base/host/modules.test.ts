/*
 * Checks that constants can be read as properties of a host module, whether it has them directly
 * or behind `getConstants`.
 */
import { expect, test } from 'vitest';

import { stage } from '../../../local/phone/react-native-web/stage';
import { host } from './modules';

const constants = { AUDIO_CALL: 2 };
const setMode = async (mode: number) => mode;

test.each([
    ['properties', { ...constants, setMode }],
    ['a call', { getConstants: () => constants, setMode }]
])('a module gives its constants as %s', async (_, module) => {
    // Set before `host.AudioMode` is read, since the lookup happens at that moment.
    stage.modules.AudioMode = module;
    const { AudioMode } = host;

    expect(await AudioMode?.setMode(AudioMode.AUDIO_CALL)).toBe(2);
});
