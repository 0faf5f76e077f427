import { expect, test } from 'vitest';

import { runTasks } from './tasks';

test('results keep the order of the tasks; the first failure aborts all', async () => {
    const aborted: number[] = [];
    const task = (at: number, wait: number, fails = false) => ({
        execute: () =>
            new Promise<number>((resolve, reject) => setTimeout(() => (fails ? reject(at) : resolve(at)), wait)),
        abort: () => aborted.push(at)
    });

    expect(await runTasks([])).toEqual([]);
    expect(await runTasks([task(0, 9), task(1, 1)])).toEqual([0, 1]);
    await expect(runTasks([task(0, 9), task(1, 1, true), task(2, 2, true)])).rejects.toBe(1);
    expect(aborted).toEqual([0, 1, 2]);
});
