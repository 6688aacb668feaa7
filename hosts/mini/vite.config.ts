/*
 * Loads the server's module through Vite's runner and exports what `miniServer` returns.
 */
import { join } from 'node:path';
import { runnerImport } from 'vite';

const file = join(import.meta.dirname, 'server.ts');

export default (await runnerImport<typeof import('./server')>(file)).module.miniServer('dist', process.env.CHANNEL);
