/*
 * Runs the real watcher on a temporary folder and collects the paths it reports in one set, from
 * which each awaited path is taken.
 */
import { mkdirSync, mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';

import { follow } from './watch.js';

test('a file that editors replace, and a new folder, are heard of again and again', async () => {
    const folder = mkdtempSync(join(tmpdir(), 'watch-'));
    const heard = new Set();
    const page = join(folder, 'page.tsx');
    const inside = join(folder, 'new', 'page.tsx');
    // Deleting the path makes the next wait depend on its being reported anew.
    const hears = path => vi.waitFor(() => expect(heard.delete(path)).toBe(true));

    onTestFinished(() => rmSync(folder, { recursive: true }));
    writeFileSync(page, '');
    follow(folder, path => heard.add(path));
    for (let turn = 0; turn < 3; turn++) {
        writeFileSync(join(folder, 'draft'), '');
        renameSync(join(folder, 'draft'), page);
        await hears(page);
    }
    mkdirSync(join(folder, 'new'));
    // No callback can run between these two synchronous calls, so the file exists before its
    // folder is watched, and follow must find it by listing the folder.
    writeFileSync(inside, '');
    await hears(inside);
    // Now the watch on the new folder itself must report.
    writeFileSync(inside, 'changed');
    await hears(inside);
    // A folder that is gone before it is looked at ends nothing.
    follow(join(folder, 'gone'), path => heard.add(path));
});
