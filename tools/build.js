/** Everything that is shipped, `dist/www/` and `dist/android/`, and the played phone to try it with. */
import { rmSync } from 'node:fs';
import { join } from 'node:path';

import { install } from './install.js';

install();

const { build } = await import('./build/index.js');
const { buildAndroid } = await import('./build/android.js');
const { dist } = await import('./build/paths.js');

// `npm start` leaves source maps there, and pages that are gone since.
for (const shipped of ['android', 'www']) {
    rmSync(join(dist, shipped), { recursive: true, force: true });
}
await build();
await buildAndroid();
