/** Builds, starts the phone and its servers on this machine, and builds again at each change. */
import { install } from './install.js';

install();

const { watch } = await import('./build/index.js');
let surroundings;

await watch(() => surroundings?.reload?.());

const { startServers } = await import('../dist/servers.js');
const { dist } = await import('./build/paths.js');

surroundings = await startServers({ port: Number(process.env.PORT ?? 4400), dist });
console.log(`\nThe phone is at ${surroundings.url}\nStop with Ctrl+C.`);
