import { readdir, readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { deflateRawSync } from 'node:zlib';
import sharp from 'sharp';
import type { Manifest } from '../../src/engine/assets/Manifest';
import { SHIPPED, WORKING } from '../content/build';
import { fingerprint, keep, writeWhole } from '../content/files';

/** The bundle of the loading page. It lies in the main package. */
const START = 'start';
/** The subpackage with all that is needed before play. */
export const BEFORE_PLAY = 'now';

type Pack = (file: Buffer) => Promise<Buffer>;

const packData: Pack = async (file) => deflateRawSync(file, { level: 9 });

/** How files get small, by their ending. Hosts take only some endings, and `.bin` is one. */
const FORMATS: { readonly [ending: string]: { readonly ending?: string; readonly pack: Pack } | undefined } = {
  '.png': { pack: (page) => sharp(page).png({ palette: true, effort: 10 }).toBuffer() },
  '.json': { ending: '.packed.bin', pack: packData },
  '.bin': { ending: '.packed.bin', pack: packData },
};

/** Lays the content out in packages, and gives the names of the subpackages. */
export async function placeContent(root: string, cache: string, folder: string): Promise<string[]> {
  const source = join(root, WORKING.folder, 'bundles');
  const packages = new Set([BEFORE_PLAY]);
  const writing: Promise<void>[] = [];

  for (const bundle of await readdir(source)) {
    if (SHIPPED.omits.includes(bundle)) continue;
    const manifest: Manifest = JSON.parse(await readFile(join(source, bundle, 'manifest.json'), 'utf8'));
    const place = (file: string, name: string): string => {
      const home = name === START ? `bundles/${START}` : `packages/${name}`;
      if (name !== START) packages.add(name);
      const { ending = '', pack } = FORMATS[extname(file)] ?? {};
      writing.push(copy(join(source, bundle, file), join(folder, home, file + ending), pack));
      return `../../${home}/${file}${ending}`;
    };
    const now = (file: string): string => place(file, bundle === START ? START : BEFORE_PLAY);
    const later = (file: string): string => place(file, bundle);
    const placed: Manifest = {
      ...manifest,
      pages: manifest.pages.map((page) => ({
        ...page,
        file: page.later ? place(page.file, packageOf(bundle, page.frames)) : now(page.file),
      })),
      data: manifest.data && now(manifest.data),
      laterJson: changed(manifest.laterJson, later),
      sounds: changed(manifest.sounds, now) ?? {},
      laterSounds: changed(manifest.laterSounds, later),
      bytes: changed(manifest.bytes, now),
    };
    writing.push(writeWhole(join(folder, 'bundles', bundle, 'manifest.json'), JSON.stringify(placed)));
  }
  // Every subpackage has code, if only in name.
  for (const name of packages) writing.push(writeWhole(join(folder, 'packages', name, 'game.js'), ''));
  await Promise.all(writing);
  return [...packages].sort();

  async function copy(from: string, to: string, pack?: Pack): Promise<void> {
    const file = await readFile(from);
    await writeWhole(to, pack ? await keep(join(cache, 'packed', fingerprint(file)), () => pack(file)) : file);
  }
}

/** What comes later comes with its map, or else with all that its bundle has for later. */
function packageOf(bundle: string, frames: object): string {
  const [path = ''] = Object.keys(frames);
  const [, map] = /^map\/(\d+)\//.exec(path) ?? [];
  return map ? `map${map}` : bundle;
}

function changed(
  files: Readonly<Record<string, string>> | undefined,
  change: (file: string) => string,
): Record<string, string> | undefined {
  return files && Object.fromEntries(Object.entries(files).map(([path, file]) => [path, change(file)]));
}
