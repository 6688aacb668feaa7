import { join } from 'node:path';
import { build, type InlineConfig, loadEnv, mergeConfig, type Plugin, type ResolvedConfig } from 'vite';
import { buildContent, WORKING } from '../content/build';
import { writeWhole } from '../content/files';
import { writePlainFonts } from '../content/font';
import type { Host } from './hosts';
import { BEFORE_PLAY, placeContent } from './placeContent';
import { drawSplash } from './splash';
import { weigh } from './weigh';

const NAME = '噬眠宿舍';

/** Adds to the game's code all else that its host wants in the package. */
export function packageFiles(host: Host, channel: string, otherCode: readonly InlineConfig[]): Plugin {
  let config: ResolvedConfig;
  return {
    name: 'package-files',
    configResolved(resolved) {
      config = resolved;
    },
    async buildStart() {
      const { problems } = await buildContent(config.root, WORKING);
      if (problems.length) this.error(problems.join('\n'));
    },
    async writeBundle({ dir = '' }) {
      const { root } = config;
      const cache = join(root, '.cache');
      for (const code of otherCode) {
        await build(mergeConfig(code, { root, logLevel: 'warn', build: { outDir: dir, emptyOutDir: false } }));
      }
      await writePlainFonts(root, cache, join(dir, 'fonts'));
      await writeWhole(join(dir, 'splash.png'), await drawSplash(root));
      await describe(dir, await placeContent(root, dir));
      config.logger.info(await weigh(dir, host));
    },
  };

  async function describe(dir: string, parts: readonly string[]): Promise<void> {
    const settings = loadEnv(config.mode, config.root);
    const id = settings[`VITE_${channel}_APP_ID`] || undefined;
    const files = host.describe({ parts, first: BEFORE_PLAY, id, name: settings.VITE_PROJECT_NAME || NAME });
    for (const [name, data] of Object.entries(files)) {
      await writeWhole(join(dir, name), `${JSON.stringify(data, null, 2)}\n`);
    }
  }
}
