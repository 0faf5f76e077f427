import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Journeys run against the built system, as users get it, in a folder of its own: `npm start` and other runs go on. */
export default async () => {
    const folder = mkdtempSync(join(tmpdir(), 'journeys-'));

    process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
    process.env.DIST = folder;
    const { build } = await import('../build/index.js');

    await build();
};
