import { existsSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import type { InlineConfig, Plugin } from 'vite';
import type { Host } from './hosts';

const MINI = join(import.meta.dirname, '../../src/engine/host/mini');

/** The package's code: its first file, and the two that this one asks for. */
const FILES = {
  game: join(MINI, 'first.ts'),
  operator: 'plugins/kavosdk/main.ts',
  main: 'src/main.ts',
};

/** How the code for a host without a page is built. Each file stands alone. */
export function codeConfigs(host: Host, channel: string, outDir: string): InlineConfig[] {
  return Object.entries(FILES).map(([name, input]) => ({
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    define: {
      'import.meta.env.CHANNEL': JSON.stringify(channel),
      'import.meta.env.RUNTIME': JSON.stringify(host.global),
      HOST: host.global,
      globalThis: 'GameGlobal',
      // A host has one of its own at most, which counts in other units.
      'performance.now': 'Date.now',
    },
    plugins: [withoutPage(), withoutPixiExtras()],
    build: {
      outDir,
      emptyOutDir: false,
      target: 'es2019',
      modulePreload: false,
      rolldownOptions: {
        input: { [name]: input },
        external: [/^\.\/(operator|main)\.js$/],
        output: { format: 'cjs', entryFileNames: '[name].js', codeSplitting: false },
      },
    },
  }));
}

/** Puts what `host/mini` has in the place of the same file for pages. */
function withoutPage(): Plugin {
  return {
    name: 'without-page',
    enforce: 'pre',
    async resolveId(source, importer, options) {
      if (!importer || !source.startsWith('.')) return null;
      // Pixi asks it while its modules load, so it can't be exchanged later.
      if (source.endsWith('/BrowserAdapter.mjs')) return join(MINI, 'BrowserAdapter.ts');
      const found = await this.resolve(source, importer, { ...options, skipSelf: true });
      if (!found || dirname(found.id) !== dirname(MINI)) return found;
      const twin = join(MINI, basename(found.id));
      return existsSync(twin) ? twin : found;
    },
  };
}

/** Pixi would load these for a page. The game goes without them anywhere. */
function withoutPixiExtras(): Plugin {
  const extras = /\/(browserAll|webworkerAll|WebGPURenderer|CanvasRenderer)\.mjs$/;
  return {
    name: 'without-pixi-extras',
    enforce: 'pre',
    load: (id) => (extras.test(id) ? 'export class WebGPURenderer {} export class CanvasRenderer {}' : null),
  };
}
