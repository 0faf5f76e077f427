import { dirname, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = join(dirname(fileURLToPath(import.meta.url)), '../..');
/** DIST names another folder, for a build that must leave the running phone alone. */
export const dist = resolve(root, process.env.DIST ?? 'dist');
