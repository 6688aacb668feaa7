/*
 * Sets up a Vite server that shows the page and, under one path, serves a built game. The root of
 * that path answers with the measured package as JSON, and all else below it with the file's
 * bytes. The page asks for the former first and then knows what there is to load.
 */
import { readFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import type { InlineConfig, Plugin } from 'vite';
import { HOSTS } from '../../tools/miniGame/hosts';
import { measurePackage } from './measurePackage';

const ROOT = join(import.meta.dirname, '../..');
const FILES = '/package/';

/** Serves the phone of the stand-in, with a channel's built game on it. */
export function miniServer(folder = 'dist', channel = 'WX'): InlineConfig {
  return {
    configFile: false,
    root: import.meta.dirname,
    server: { fs: { allow: [ROOT] } },
    appType: 'mpa',
    publicDir: false,
    define: { 'import.meta.env.CHANNEL': JSON.stringify(HOSTS[channel] ? channel : 'WX') },
    optimizeDeps: { noDiscovery: true },
    plugins: [servePackage(resolve(ROOT, folder))],
  };
}

function servePackage(folder: string): Plugin {
  return {
    name: 'mini-package',
    configureServer({ middlewares }) {
      // As they are: the server would rewrite scripts for a page.
      middlewares.use(FILES, async ({ url = '/' }, response) => {
        // The server has already cut off the mount path. Parsing drops the query and resolves
        // dots: `/a/../b.js?x=1` becomes `/b.js`.
        const path = new URL(url, 'file:///').pathname;
        try {
          // The folder is measured anew for each request, so a new build shows after a reload.
          const file = path === '/' ? JSON.stringify(await measurePackage(folder)) : await readFile(join(folder, path));
          response.setHeader('cache-control', 'no-store');
          response.end(file);
        } catch {
          // Any failure ends here, a folder without a manifest too, and the page then says that
          // there is no package.
          response.statusCode = 404;
          response.end();
        }
      });
    },
  };
}
