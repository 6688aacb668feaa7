import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import { build, loadEnv } from 'vite';
import { buildContent, WORKING } from '../content/build';
import { writeWhole } from '../content/files';
import { writePlainFonts } from '../content/font';
import { codeConfigs } from './code';
import { BEFORE_PLAY, placeFiles } from './files';
import type { Host } from './hosts';
import { drawSplash } from './splash';
import { weigh } from './weigh';

const NAME = '噬眠宿舍';

/** Writes the folder that a host without a page takes as a game, and tells how large it is. */
export async function buildPackage(root: string, channel: string, host: Host, folder: string): Promise<string> {
  const cache = join(root, '.cache');
  const { problems } = await buildContent(root, WORKING);
  if (problems.length) throw new Error(problems.join('\n'));

  await rm(folder, { recursive: true, force: true });
  for (const config of codeConfigs(host, channel, folder)) await build(config);
  const packages = await placeFiles(root, cache, folder);
  await writePlainFonts(root, cache, join(folder, 'fonts'));
  await writeWhole(join(folder, 'splash.png'), await drawSplash(root));

  const write = (name: string, data: object): Promise<void> =>
    writeWhole(join(folder, name), `${JSON.stringify(data, null, 2)}\n`);
  await write('game.json', {
    deviceOrientation: 'portrait',
    subpackages: packages.map((name) => ({ name, root: `packages/${name}/` })),
    // It sets out together with the main package.
    parallelPreloadSubpackages: [{ name: BEFORE_PLAY }],
  });
  const settings = loadEnv('production', root);
  await write('project.config.json', {
    compileType: 'game',
    appid: settings[`VITE_${channel}_APP_ID`] ?? host.guestId,
    projectname: settings.VITE_PROJECT_NAME ?? NAME,
    // The code is small already, and made for old phones.
    setting: { es6: false, minified: false, urlCheck: true },
  });
  return weigh(folder, host);
}
