/** Everything that is shipped: the light apps and the client for a browser, and the phone's bundle with its bytecode. */
import { install } from './install.js';

install();

const { build } = await import('./build/index.js');
const { buildAndroid } = await import('./build/android.js');

await build();
await buildAndroid();
