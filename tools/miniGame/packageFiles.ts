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
      await writeSettings(dir, await placeContent(root, dir));
      config.logger.info(await weigh(dir, host));
    },
  };

  async function writeSettings(dir: string, packages: readonly string[]): Promise<void> {
    const write = (name: string, data: object): Promise<void> =>
      writeWhole(join(dir, name), `${JSON.stringify(data, null, 2)}\n`);
    await write('game.json', {
      deviceOrientation: 'portrait',
      subpackages: packages.map((name) => ({ name, root: `packages/${name}/` })),
      // It sets out together with the main package.
      parallelPreloadSubpackages: [{ name: BEFORE_PLAY }],
    });
    const settings = loadEnv(config.mode, config.root);
    await write('project.config.json', {
      compileType: 'game',
      appid: settings[`VITE_${channel}_APP_ID`] || host.guestId,
      projectname: settings.VITE_PROJECT_NAME || NAME,
      // The code is small already, and made for old phones.
      setting: { es6: false, minified: false, urlCheck: true },
    });
  }
}
