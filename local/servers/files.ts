import { existsSync, statSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';

/** The host's own files and its skin, which its web views find under address schemes of their own. */
const SCHEMES: [RegExp, string][] = [
    [/applocal:\/\/www\//g, '/host/www/'],
    [/reslocal:\/\/www\//g, '/host/skin/']
];

const REWRITTEN: Record<string, string> = { '.html': 'text/html', '.css': 'text/css' };

const isFile = (path: string) => existsSync(path) && statSync(path).isFile();
const isFolder = (path: string) => existsSync(path) && statSync(path).isDirectory();

function decode(address: string) {
    try {
        return decodeURIComponent(address).replaceAll('\0', '');
    } catch {
        return address;
    }
}

/** Serves the build output where no server has an operation. The phone is the page of the root, and its files are found beside it. */
export function serveFiles(app: FastifyInstance, folder: string) {
    const dist = resolve(folder);

    app.register(fastifyStatic, { root: dist, serve: false, cacheControl: false });

    app.setNotFoundHandler(async (request, reply) => {
        const [address, query] = request.url.split('?');
        const path = decode(address);
        const folders = [dist, join(dist, 'phone')];

        if (path !== '/' && !path.endsWith('/') && isFolder(join(dist, path))) {
            // Two slashes at the beginning would name another host.
            return reply.redirect(`${address.replace(/^\/+/, '/')}/${query ? `?${query}` : ''}`);
        }
        const name = path.endsWith('/') ? `${path}index.html` : path;
        const found = folders.find(each => join(each, name).startsWith(each + sep) && isFile(join(each, name)));

        if (!found || request.method !== 'GET') {
            return reply.code(404).send({ message: `There is nothing at ${address}.` });
        }
        reply.code(200).header('Cache-Control', 'no-cache');
        const type = REWRITTEN[extname(name)];

        if (!type) {
            return reply.sendFile(name, found);
        }
        const source = await readFile(join(found, name), 'utf8');

        return reply
            .type(`${type}; charset=utf-8`)
            .send(SCHEMES.reduce((result, [scheme, place]) => result.replace(scheme, place), source));
    });
}
