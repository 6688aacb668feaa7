/*
 * Tests the layout of a package and its size limits on real files in a temporary folder. The first
 * test writes small bundles, places them with `placeContent`, and reads them back through the
 * game's own file reader on a simulated host. The second gives `weigh` files of known sizes and
 * lowers one limit at a time to just below what they need.
 */
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Manifest, PageData } from '../../src/engine/assets/Manifest';
import type { Answers } from '../../src/engine/host/mini/runtime';
import { writeWhole } from '../content/files';
import { placeContent } from './placeContent';
import { weigh } from './weigh';

/**
 * Each test gets a new folder, so files of one can't add to the weight that another measures.
 */
let root: string;
beforeEach(async () => {
  root = await mkdtemp(join(tmpdir(), 'package-'));
});
afterEach(async () => {
  vi.unstubAllGlobals();
  await rm(root, { recursive: true });
});

const NOTHING: Manifest = { pages: [], listed: {}, sounds: {} };
const page = (file: string, frame: string, later?: true): PageData => ({
  file,
  density: 1,
  ...(later && { later }),
  frames: { [frame]: [0, 0, 1, 1, 1, 1, 0, 0] },
});

/**
 * Fills in the fields that a test leaves out from `NOTHING`, so that each manifest has its pages
 * and sounds.
 */
async function write(bundle: string, manifest: Partial<Manifest>, files: Record<string, Uint8Array | string>) {
  const folder = join(root, 'generated/public/bundles', bundle);
  for (const [name, data] of Object.entries(files)) await writeWhole(join(folder, name), data);
  await writeWhole(join(folder, 'manifest.json'), JSON.stringify({ ...NOTHING, ...manifest }));
}

/** A host whose line breaks once. It reads no file of a subpackage that it hasn't loaded. */
function useHost(folder: string, packages: string[]) {
  // Only the first request fails for this reason, whichever subpackage it asks for. A name outside
  // `packages` fails at any time.
  let breaks = true;
  const loaded: string[] = [];
  const readFileOf = async (path: string): Promise<ArrayBuffer> => {
    const [home, name = ''] = path.split('/');
    if (home === 'packages' && !loaded.includes(name)) throw new Error(`${path} isn't there yet`);
    // The copy has a buffer of exactly the file's length. A Buffer from Node may be a view into a
    // larger one.
    return Uint8Array.from(await readFile(join(folder, path))).buffer;
  };
  const runtime = {
    getFileSystemManager: () => ({
      readFile: ({ filePath, success, fail }: { filePath: string } & Answers<{ data: ArrayBuffer }>) =>
        void readFileOf(filePath).then(
          (data) => success({ data }),
          (error) => fail({ errMsg: String(error) }),
        ),
    }),
    loadSubpackage({ name, success, fail }: { name: string } & Answers<unknown>) {
      if (breaks || !packages.includes(name)) fail({ errMsg: 'no line' });
      else success(loaded.push(name));
      breaks = false;
    },
  };
  vi.stubGlobal('start', { runtime });
  return loaded;
}

test('the game finds every file where the package has it, and gets what comes later by its map or bundle', async () => {
  const png = await sharp({ create: { width: 9, height: 9, channels: 4, background: '#f80' } })
    .png()
    .toBuffer();
  await write('start', { pages: [page('a.png', 'logo')], data: 'a.json' }, { 'a.png': png, 'a.json': '{"json":{}}' });
  // One page for each way to a subpackage: `coin` isn't marked later and goes to `now`, `head/1`
  // is later but seen soon and goes there too, `map/7/wall` goes to `map7`, and `egg` fits no
  // group and falls to its bundle, `game`.
  const pages = [
    page('b.png', 'coin'),
    page('i.png', 'head/1', true),
    page('c.png', 'map/7/wall', true),
    page('d.png', 'egg', true),
  ];
  // The JSON and the bytes are deflated on their way into the package, so reading them back also
  // proves the unpacking, with text beyond ASCII. The sound has no format of its own and is copied
  // as it is.
  const data = { 'e.json': '{"text":"噬眠"}', 'f.bin': Uint8Array.from([1, 2, 3]), 'g.mp3': 'la' };
  const names = { data: 'e.json', bytes: { rows: 'f.bin' }, laterSounds: { waltz: 'g.mp3' } };
  await write('game', { pages, ...names }, { ...data, 'b.png': png, 'i.png': png, 'c.png': png, 'd.png': png });
  await write('gallery', { data: 'h.json' }, { 'h.json': '{}' });

  const folder = join(root, 'dist');
  const packages = await placeContent(root, folder);
  expect(packages).toEqual(['game', 'map7', 'now']);
  for (const name of packages) expect(String(await readFile(join(folder, 'packages', name, 'game.js')))).toBe('');

  const loaded = useHost(folder, packages);
  // Imported only now, so that the modules find the runtime in place when they load.
  const { readBytes, readJson } = await import('../../src/engine/host/mini/files');
  const start = (await readJson('bundles/start/manifest.json')) as Manifest;
  expect(await readJson(`bundles/start/${start.data}`)).toEqual({ json: {} });
  await readBytes(`bundles/start/${start.pages[0]?.file}`);
  // The loading page must get by with the main package alone.
  expect(loaded).toEqual([]);

  const game = (await readJson('bundles/game/manifest.json')) as Manifest;
  const read = (file = ''): Promise<ArrayBuffer> => readBytes(`bundles/game/${file}`);
  // The first request meets the broken line, and the same file is then read again: a failed load
  // must not be remembered as final.
  await expect(read(game.data)).rejects.toThrow('no line');
  expect(await readJson(`bundles/game/${game.data}`)).toEqual({ text: '噬眠' });
  expect([...new Uint8Array(await read(game.bytes?.rows))]).toEqual([1, 2, 3]);
  await read(game.pages[0]?.file);
  await read(game.pages[1]?.file);
  // Several reads from `now` have led to one load, and the picture seen soon needed no other
  // subpackage.
  expect(loaded).toEqual(['now']);
  await read(game.pages[2]?.file);
  expect(loaded).toEqual(['now', 'map7']);
  expect(Buffer.from(await read(game.laterSounds?.waltz)).toString()).toBe('la');
  // `gallery` was written like the others, but is among the bundles that players don't get.
  await expect(readFile(join(folder, 'bundles/gallery/manifest.json'))).rejects.toThrow('ENOENT');
});

test('a package that is too large is refused, with its largest files', async () => {
  // In units of 10,000 bytes: the main package has 30, before play it is 30 + 20 = 50, the largest
  // subpackage has 50, and all is 100, which is 1.00 MB.
  const sizes = { 'main.js': 30, 'packages/now/a.png': 20, 'packages/map7/b.png': 50 };
  for (const [path, size] of Object.entries(sizes)) await writeWhole(join(root, path), Buffer.alloc(size * 1e4));
  const host = (main: number, beforePlay: number, all: number, part = all) => ({
    limits: { main: main * 1e4, beforePlay: beforePlay * 1e4, part: part * 1e4, all: all * 1e4 },
  });
  // Sizes that equal their limits still pass.
  expect(await weigh(root, host(30, 50, 100))).toContain('all 1.00 MB');
  await expect(weigh(root, host(29, 50, 100))).rejects.toThrow(/^main package: 0.30 MB.*\n.*main\.js$/);
  // Both files count before play, and the larger is listed first. `map7` stays out of this sum.
  await expect(weigh(root, host(30, 49, 100))).rejects.toThrow(/^before play.*\n.*main\.js\n.*now\/a\.png$/);
  await expect(weigh(root, host(30, 50, 100, 49))).rejects.toThrow(/^largest subpackage.*\n.*map7\/b\.png$/);
  await expect(weigh(root, host(30, 50, 99))).rejects.toThrow(/^all.*\n.*map7\/b\.png\n/);
});
