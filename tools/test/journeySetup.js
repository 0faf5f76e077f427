import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Journeys run against the built system, as users get it, in a folder of its own: `npm start` and other runs go on. */
export default async () => {
    process.env.DIST = mkdtempSync(join(tmpdir(), 'journeys-'));

    const { build } = await import('../build/index.js');

    await build();

    return () => rmSync(process.env.DIST, { recursive: true, force: true });
};
