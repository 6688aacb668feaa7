/*
 * Completes a package once Vite has written the game's main code. The plugin keeps the resolved
 * config for its root, settings and logger, then adds the other code, fonts, splash picture,
 * content and the host's descriptions to the same folder. Weighing comes last, so that it counts
 * all of these.
 */
import { join } from 'node:path';
import { build, type InlineConfig, mergeConfig, type Plugin, type ResolvedConfig } from 'vite';
import { writeWhole } from '../content/files';
import { writePlainFonts } from '../content/font';
import { type Host, ICON } from './hosts';
import { BEFORE_PLAY, placeContent } from './placeContent';
import { drawIcon, drawSplash } from './splash';
import { weigh } from './weigh';

const NAME = '噬眠宿舍';
const FIRST_VERSION = '1.0.0';
/** Who reads this file wants an icon with it. */
const ICON_WANTED = 'manifest.json';

/** Adds to the game's code all else that its host wants in the package. The content has been built before. */
export function packageFiles(host: Host, otherCode: readonly InlineConfig[]): Plugin {
  let config: ResolvedConfig;
  return {
    name: 'package-files',
    configResolved(resolved) {
      config = resolved;
    },
    async writeBundle({ dir = '' }) {
      const { root } = config;
      const cache = join(root, '.cache');
      for (const code of otherCode) {
        // Emptying the folder here would delete the code that was written before. The root is
        // passed on because inputs may be relative to it.
        await build(mergeConfig(code, { root, logLevel: 'warn', build: { outDir: dir, emptyOutDir: false } }));
      }
      await writePlainFonts(root, cache, join(dir, 'fonts'));
      await writeWhole(join(dir, 'splash.png'), await drawSplash(root));
      // The content is placed first, as its subpackage names go into the host's files.
      await describe(dir, await placeContent(root, dir, host.entry));
      config.logger.info(await weigh(dir, host));
    },
  };

  async function describe(dir: string, parts: readonly string[]): Promise<void> {
    const settings = config.env;
    // An empty setting becomes undefined, since a default in the host's `describe` replaces
    // undefined but not an empty string.
    const id = settings[host.idSetting] || undefined;
    const name = settings.VITE_GAME_NAME || NAME;
    const project = settings.VITE_PROJECT_NAME || NAME;
    const version = settings.VITE_PACKAGE_VERSION || FIRST_VERSION;
    const files = host.describe({ parts, first: BEFORE_PLAY, id, name, project, version });
    if (ICON_WANTED in files) await writeWhole(join(dir, ICON), await drawIcon(config.root));
    for (const [name, data] of Object.entries(files)) {
      await writeWhole(join(dir, name), `${JSON.stringify(data, null, 2)}\n`);
    }
  }
}
