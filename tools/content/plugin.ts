import { join } from 'node:path';
import type { Plugin, RunnableDevEnvironment, ViteDevServer } from 'vite';
import { REMOTE } from '../../src/foundation/define/const/Def';
import { Overlay } from '../Overlay';
import { buildContent, SHIPPED, WORKING } from './build';
import type { RunModules } from './modules';
import { pageTags } from './pageTags';

/** What the content build writes, as the game asks for it. */
const SERVED = new RegExp(`^/(bundles|fonts|${REMOTE})/`);

/** Builds the content before the game is built or served, and again whenever a piece of it changes. */
export function content(): Plugin[] {
  return [shipContent(), serveContent()];
}

function shipContent(): Plugin {
  let root = '';
  return {
    name: 'content:ship',
    apply: 'build',
    config: () => ({ publicDir: SHIPPED.folder }),
    configResolved(config) {
      root = config.root;
    },
    async buildStart() {
      const { problems } = await buildContent(root, SHIPPED);
      if (problems.length) this.error(problems.join('\n'));
    },
    transformIndexHtml: () => pageTags(join(root, SHIPPED.folder, 'bundles')),
  };
}

function serveContent(): Plugin {
  let renew = (): void => {};
  return {
    name: 'content:serve',
    apply: 'serve',
    // Vite looks for public files once, when it starts. Ours come and go, so they are served like the sources.
    config: ({ server }) => ({
      publicDir: false,
      // Who wants nothing watched gets it.
      ...(server?.watch === null
        ? {}
        : { server: { watch: { ignored: ['**/generated/**', '**/.cache/**', '**/dist/**', '**/out/**'] } } }),
    }),
    async configureServer(server) {
      server.middlewares.use((request, _response, next) => {
        if (SERVED.test(request.url ?? '')) request.url = `/${WORKING.folder}${request.url}`;
        next();
      });
      renew = await keepBuilding(server);
    },
    hotUpdate({ file, server }) {
      // Our modules run in the server's own environment. When it hears of a change it has forgotten the old module.
      if (this.environment.name !== 'ssr' || !file.startsWith(`${server.config.root}/content/`)) return;
      renew();
      return [];
    },
  };
}

/** Builds the content and gives a function that does it again. */
async function keepBuilding({ config, ws, environments }: ViteDevServer): Promise<() => void> {
  const { runner } = environments.ssr as RunnableDevEnvironment;
  const run: RunModules = (files) => Promise.allSettled(files.map((file) => runner.import(file)));
  const overlay = Overlay.of(ws);
  let waiting = false;
  let last = build();
  await last;

  return async () => {
    // However many files change during a build, one more build takes them all.
    if (waiting) return;
    waiting = true;
    await last;
    waiting = false;
    last = build();
  };

  async function build(): Promise<void> {
    const { changed, problems } = await buildContent(config.root, WORKING, run).catch((error: Error) => ({
      changed: [],
      problems: [error.message],
    }));
    const message = problems.join('\n\n');
    if (message) config.logger.error(message, { timestamp: true });
    overlay.tell('content', message);
    if (changed.length) ws.send({ type: 'custom', event: 'content', data: { bundles: changed } });
  }
}
