import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import { GAME_SERVER, type OnlineServersOptions, OPERATOR_SERVER, onlineServers } from './onlineServers';

const tag = (id: string, address: string): string =>
  `<script id="${id}" type="application/json">${JSON.stringify(address)}</script>`;
/** Tells the page where its servers are: see src/foundation/channels/App.ts and plugins/kavosdk/Request.ts. */
const TAGS = tag('gameServer', GAME_SERVER) + tag('operator', OPERATOR_SERVER);
const PAGE = /^\/(index\.html)?(\?|$)/;

const withTag = (html: string): string => html.replace('</body>', `${TAGS}</body>`);

/** Serves online play at the game's own address, be it the game as it is developed or a build for players. */
export function onlinePlay(options?: OnlineServersOptions): Plugin {
  const serve = ({ middlewares, httpServer }: Pick<ViteDevServer, 'middlewares' | 'httpServer'>): void => {
    const servers = onlineServers(options);
    middlewares.use(servers.handle);
    if (httpServer) servers.listenAt(httpServer);
    httpServer?.on('close', servers.stop);
  };
  return {
    name: 'online-play',
    apply: 'serve',
    transformIndexHtml: withTag,
    configureServer: serve,
    configurePreviewServer(server) {
      serve(server);
      const { root, build } = server.config;
      server.middlewares.use((request, response, next) => {
        if (!PAGE.test(request.url ?? '')) return next();
        const send = (html: string): unknown => response.setHeader('Content-Type', 'text/html').end(withTag(html));
        readFile(join(root, build.outDir, 'index.html'), 'utf8').then(send, next);
      });
    },
  };
}
