/*
 * Sends sizes through the client's own store and reads back the ratio and the reduced flag after
 * each. The steps depend on their order, since the middleware compares every size with the state
 * before it.
 */
import { TextInput } from 'react-native';
import { expect, test, vi } from 'vitest';

import { playDeployment } from '../conference/testing/playDeployment';
import { clientResized } from './actions';
import { isWide } from './functions';

test('a keyboard changes no layout, turning the phone does', async () => {
    const { dispatch, getState } = await playDeployment();
    const focused = vi.spyOn(TextInput.State, 'currentlyFocusedInput');
    const resize = (width: number, height: number, isTyping: boolean) => {
        focused.mockReturnValue((isTyping ? {} : null) as any);
        dispatch(clientResized(width, height));

        return [isWide(getState()), getState()['features/base/responsive-ui'].reducedUI];
    };

    expect(resize(360, 640, false)).toEqual([false, false]);
    // The width stayed, so the ratio does; the height of 280 is not held against it while somebody
    // types.
    expect(resize(360, 280, true)).toEqual([false, false]);
    expect(resize(640, 170, true)).toEqual([true, false]);
    // Back, with the keyboard still there, and then without it.
    expect(resize(360, 340, true)).toEqual([true, false]);
    expect(resize(360, 640, true)).toEqual([false, false]);
    // A small window over other apps, drawn larger, and the whole screen again.
    expect(resize(240, 135, true)).toEqual([true, true]);
    // Already reduced, so the height counts despite the typing: 225 is below 300.
    expect(resize(400, 225, true)).toEqual([true, true]);
    expect(resize(360, 640, false)).toEqual([false, false]);
});
