import { existsSync } from 'node:fs';
import { basename, dirname, join, parse } from 'node:path';
import type { InlineConfig, Plugin } from 'vite';
import { TARGET } from '../floor/floor';
import { holdToFloor } from '../floor/plugin';
import { HOSTS, type Host } from './hosts';
import { packageFiles } from './packageFiles';

/** Finds the global object where the host promises no name for it. */
const FIND_WORLD =
  "var world = typeof globalThis == 'object' ? globalThis : typeof GameGlobal == 'object' ? GameGlobal : global;";

/** The first file tells it when the phone can't run the others. */
const READ_BY_ALL = ['es2015'];

const MINI = join(import.meta.dirname, '../../src/engine/host/mini');

/** How the package of a channel's host is built. */
export function packageConfig(channel: string): InlineConfig {
  const host = HOSTS[channel];
  if (!host) throw new Error(`${channel} has no packages`);
  const game = codeConfig(host, channel, 'program', 'src/main.ts');
  // The game starts without the operator's script, and shows its first picture before any other code comes.
  const others = [
    codeConfig(host, channel, parse(host.entry).name, join(MINI, 'first.ts'), READ_BY_ALL),
    codeConfig(host, channel, 'operator', 'plugins/kavosdk/main.ts'),
  ];
  return { ...game, plugins: [game.plugins, packageFiles(host, others)] };
}

/** One file of code, complete in itself. */
function codeConfig(host: Host, channel: string, name: string, input: string, target = TARGET): InlineConfig {
  const isQuickGame = host.global === 'qg';
  return {
    // That one is for pages.
    configFile: false,
    publicDir: false,
    envDir: false,
    define: {
      'import.meta.env.CHANNEL': JSON.stringify(channel),
      'import.meta.env.RUNTIME': JSON.stringify(host.global),
      HOST: host.global,
      globalThis: isQuickGame ? 'world' : 'GameGlobal',
      // A host has one of its own at most, which counts in other units.
      'performance.now': 'Date.now',
    },
    plugins: [withoutPage(), withoutPixiExtras(), holdToFloor()],
    build: {
      target,
      modulePreload: false,
      chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
      rolldownOptions: {
        input: { [name]: input },
        // Left over from code for pages, which goes away later; and a package takes its time.
        checks: { emptyImportMeta: false, bundlerTimings: false },
        external: /^\.\/(operator|program)\.js$/,
        transform: {
          inject: { TextDecoder: [join(MINI, 'TextDecoder.ts'), 'TextDecoder'] },
          // Old phones don't know fields of classes. Without this each would be defined by a call.
          assumptions: { setPublicClassFields: true },
        },
        output: {
          format: 'cjs',
          entryFileNames: '[name].js',
          codeSplitting: false,
          banner: isQuickGame ? FIND_WORLD : '',
        },
      },
    },
  };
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
