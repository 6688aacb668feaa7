import { readdir, readFile } from 'node:fs/promises';
import { basename, extname, join } from 'node:path';
import { deflateRawSync } from 'node:zlib';
import type { Manifest } from '../../src/engine/assets/Manifest';
import { SHIPPED, WORKING } from '../content/build';
import { writeWhole } from '../content/files';
import { palettedPng } from '../content/paletted';

/** The bundle of the loading page. What it needs lies in the main package. */
const START = 'start';
const MAIN = 'main';
/** The subpackage with all that is needed before play. */
export const BEFORE_PLAY = 'now';

/** Pictures marked `later` that a new player soon sees. On a page they come in time by themselves, here with a package. */
const SEEN_SOON = ['sleeper/me/hat', 'role/1', 'head/1', 'ribbon/red'];

/** Subpackages of their own for what is asked for most, by the pictures' paths. */
const GROUPS = { ghosts: /^ghost\//, sleepers: /^sleeper\//, portraits: /^role\/\w+$/ };

type Pack = (file: Buffer) => Promise<Buffer>;

const deflate: Pack = async (file) => deflateRawSync(file, { level: 9 });

/** How files get small, by their ending. Hosts take only some endings, and `.bin` is one. */
const FORMATS: { readonly [ending: string]: { readonly ending?: string; readonly pack: Pack } | undefined } = {
  '.png': { pack: (page) => palettedPng(page) },
  '.json': { ending: '.packed.bin', pack: deflate },
  '.bin': { ending: '.packed.bin', pack: deflate },
};

/** Packs the pages' pictures ahead, which takes most of a minute on a new machine. Packages then find them in the cache. */
export async function packPictures(root: string): Promise<void> {
  const manifests = await readManifests(join(root, WORKING.folder, 'bundles'));
  const files = manifests.flatMap(([folder, { pages }]) => pages.map(({ file }) => join(folder, file)));
  await Promise.all(files.map(async (file) => palettedPng(await readFile(file))));
}

/** Lays the content out in packages, and gives the names of the subpackages. `entry` is the file that the host runs in each. */
export async function placeContent(root: string, folder: string, entry = 'game.js'): Promise<string[]> {
  const source = join(root, WORKING.folder, 'bundles');
  const packages = new Set([BEFORE_PLAY]);
  const writing: Promise<void>[] = [];

  for (const [from, manifest] of await readManifests(source)) {
    const bundle = basename(from);
    const place = (file: string, name: string): string => {
      const home = name === MAIN ? `bundles/${bundle}` : `packages/${name}`;
      if (name !== MAIN) packages.add(name);
      const { ending = '', pack } = FORMATS[extname(file)] ?? {};
      writing.push(copy(join(from, file), join(folder, home, file + ending), pack));
      return `../../${home}/${file}${ending}`;
    };
    const now = (file: string): string => place(file, bundle === START ? MAIN : BEFORE_PLAY);
    const placed: Manifest = {
      ...manifest,
      pages: manifest.pages.map((page) => ({
        ...page,
        file: page.later ? place(page.file, packageOf(bundle, page.frames)) : now(page.file),
      })),
      data: manifest.data && now(manifest.data),
      // Deflated they are next to nothing.
      laterJson: changed(manifest.laterJson, (file) => place(file, BEFORE_PLAY)),
      sounds: changed(manifest.sounds, now) ?? {},
      laterSounds: changed(manifest.laterSounds, (file) => place(file, bundle)),
      bytes: changed(manifest.bytes, now),
    };
    writing.push(writeWhole(join(folder, 'bundles', bundle, 'manifest.json'), JSON.stringify(placed)));
  }
  // Every subpackage has code, if only in name.
  for (const name of packages) writing.push(writeWhole(join(folder, 'packages', name, entry), ''));
  await Promise.all(writing);
  return [...packages].sort();

  async function copy(from: string, to: string, pack?: Pack): Promise<void> {
    const file = await readFile(from);
    await writeWhole(to, pack ? await pack(file) : file);
  }
}

/** Of all bundles that players get, by their folders. */
async function readManifests(source: string): Promise<(readonly [folder: string, manifest: Manifest])[]> {
  const bundles = (await readdir(source)).filter((bundle) => !SHIPPED.omits.includes(bundle));
  return Promise.all(
    bundles.map(async (bundle) => {
      const folder = join(source, bundle);
      return [folder, JSON.parse(await readFile(join(folder, 'manifest.json'), 'utf8'))] as const;
    }),
  );
}

/** What comes later comes with its group or map, or else with all that its bundle has for later. */
function packageOf(bundle: string, frames: object): string {
  const paths = Object.keys(frames);
  if (paths.some((path) => SEEN_SOON.includes(path))) return BEFORE_PLAY;
  const [path = ''] = paths;
  const [group] = Object.entries(GROUPS).find(([, pictures]) => pictures.test(path)) ?? [];
  const [, map] = /^map\/(\d+)\//.exec(path) ?? [];
  return group ?? (map ? `map${map}` : bundle);
}

function changed(
  files: Readonly<Record<string, string>> | undefined,
  change: (file: string) => string,
): Record<string, string> | undefined {
  return files && Object.fromEntries(Object.entries(files).map(([path, file]) => [path, change(file)]));
}
