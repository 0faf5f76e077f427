/** Builds, starts the phone and its servers on this machine, and builds again at each change. */
import { watchFile } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

import { install } from './install.js';

install();

const { dist, root } = await import('./build/paths.js');
const { watch } = await import('./build/watch.js');
let surroundings;

/** Node.js keeps a module under its address, so each build of the servers gets one of its own. */
async function startServers() {
    const servers = await import(`${pathToFileURL(join(dist, 'servers.js'))}?${Date.now()}`);
    const port = surroundings?.port ?? Number(process.env.PORT ?? 4400);

    await surroundings?.close();
    surroundings = await servers.startServers({ port, dist });
}

await watch(async built => {
    if (!built.includes('servers')) {
        surroundings?.reload(built);
    } else if (surroundings) {
        await startServers().catch(error => console.error(error));
        console.log('The servers started anew, with the data that they begin with.');
    } else {
        await startServers();
        console.log(`\nThe phone is at ${surroundings.url}\nStop with Ctrl+C.`);
    }
});

watchFile(join(root, 'package-lock.json'), () => console.log('Packages have changed: start again'));
