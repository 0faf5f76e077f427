import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { createDeferred, type Deferred } from './helpers';
import { useLatestRequest } from './useLatestRequest';

(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const asked: Record<string, Deferred<string>> = {};
let hook: ReturnType<typeof useLatestRequest<[string], string>>;

function Search() {
    hook = useLatestRequest((text: string) => {
        asked[text] = createDeferred();

        return asked[text].promise;
    }, 500);

    return null;
}

test('only the latest request counts, whatever comes when', async () => {
    const root = createRoot(document.createElement('div'));
    const type = (text: string, pause: number) =>
        act(async () => {
            hook.request(text);
            await vi.advanceTimersByTimeAsync(pause);
        });

    act(() => root.render(<Search />));
    await type('a', 499);
    await type('an', 500);
    await type('anna', 500);
    expect(Object.keys(asked)).toEqual(['an', 'anna']);
    await act(async () => asked.anna.resolve('Anna'));
    await act(async () => asked.an.resolve('Andreas'));
    expect(hook).toMatchObject({ isLoading: false, result: 'Anna' });

    await type('ben', 500);
    expect(hook).toMatchObject({ isLoading: true, result: 'Anna' });
    await act(async () => asked.ben.reject('away'));
    expect(hook).toMatchObject({ error: 'away', isLoading: false, result: 'Anna' });
    act(() => root.unmount());
});
