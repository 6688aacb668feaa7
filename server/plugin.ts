import type { Plugin } from 'vite';
import { type OnlineServersOptions, onlineServers } from './onlineServers';
import { withServers } from './pages';

/** Serves online play at the address of the game as it is developed. */
export function onlinePlay(options?: OnlineServersOptions): Plugin {
  return {
    name: 'online-play',
    apply: 'serve',
    transformIndexHtml: withServers,
    configureServer({ middlewares, httpServer }) {
      const servers = onlineServers(options);
      middlewares.use(servers.handle);
      if (httpServer) servers.listenAt(httpServer);
      httpServer?.on('close', servers.stop);
    },
  };
}
