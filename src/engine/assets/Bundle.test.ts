/*
 * Loads assets through a bundle whose file readers are mocks, so that each test decides what a
 * file brings and can see how often it was read. The tests follow an asset from its first request,
 * through shared, failed and repeated readings, to a preload and a renewal. `ask` turns the
 * callback of `load` into a promise and notes whether the answer came before `load` returned.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Bundle } from './Bundle';
import type { AssetKind, Manifest } from './Manifest';

/**
 * `vi.mock` is moved above the imports, so the mocks its factory uses have to be hoisted as well.
 */
const readJson = vi.hoisted(() => vi.fn());
const readPicture = vi.hoisted(() => vi.fn());
const readBytes = vi.hoisted(() => vi.fn());
vi.mock('../host/files', () => ({ readBytes, readJson, pictureReader: (url: string) => () => readPicture(url) }));

// Takes away results and recorded calls, so that a count of readings covers one test only.
afterEach(() => vi.resetAllMocks());

/**
 * The path `view` is both a frame and a prefab, so it belongs to two files. Frame numbers are page
 * pixels: at density 1.5, `coin` has x 3 / 1.5 = 2, width 45 / 1.5 = 30 and whole width 60 / 1.5 =
 * 40.
 */
const MANIFEST: Manifest = {
  pages: [
    { file: 'page.webp', density: 1.5, frames: { coin: [3, 6, 45, 42, 60, 60, 6, 9], view: [0, 0, 3, 3, 3, 3, 0, 0] } },
  ],
  data: 'data.json',
  listed: { prefab: ['view'] },
  sounds: {},
};

/** Resolves with what a callback gets, and whether that was before the call returned. */
function ask(
  bundle: Bundle,
  path: string,
  kind?: AssetKind,
): Promise<{ error: Error | null; value: unknown; atOnce: boolean }> {
  return new Promise((resolve) => {
    let atOnce = true;
    bundle.load(path, kind, (error, value) => resolve({ error, value, atOnce }));
    // Runs as soon as `load` returns: a callback called inside `load` still sees true, a later one
    // false.
    atOnce = false;
  });
}

test('an asset comes later the first time and at once from then on, with one reading for all that wait', async () => {
  readPicture.mockResolvedValue('picture');
  const bundle = new Bundle('b', 'b/', MANIFEST);
  // Both requests are made before the picture is there, so the second joins the reading that the
  // first began.
  const [first, same] = await Promise.all([ask(bundle, 'coin', 'frame'), ask(bundle, 'coin')]);
  expect(first).toMatchObject({
    error: null,
    atOnce: false,
    value: { name: 'coin', page: { image: 'picture', density: 1.5 }, rect: { x: 2, width: 30 }, width: 40, trimX: 4 },
  });
  expect(same.value).toBe(first.value);
  expect(await ask(bundle, 'coin')).toEqual({ ...first, atOnce: true });
  expect(readPicture.mock.calls).toEqual([['b/page.webp']]);
});

test('one path may name assets of two kinds', async () => {
  readPicture.mockResolvedValue('picture');
  readJson.mockResolvedValue({ prefab: { view: { name: 'view' } } });
  const bundle = new Bundle('b', 'b/', MANIFEST);
  // Without a kind in the choice of files, this request reads the page as well as the data; the
  // kind only picks the asset afterwards.
  expect((await ask(bundle, 'view', 'prefab')).value).toEqual({ name: 'view' });
  expect((await ask(bundle, 'view', 'frame')).value).toMatchObject({ rect: { width: 2 } });
});

test('a failed reading is told, and the next request tries again', async () => {
  // Only the first reading fails. The bundle then drops its failed promise, so the second request
  // reads again instead of getting the old error.
  readPicture.mockRejectedValueOnce(new Error('lost')).mockResolvedValue('picture');
  const bundle = new Bundle('b', 'b/', MANIFEST);
  expect((await ask(bundle, 'coin')).error?.message).toBe('lost');
  expect((await ask(bundle, 'coin')).error).toBeNull();
  // No file holds this path, so nothing is read and the lookup itself fails.
  expect((await ask(bundle, 'nothing')).error?.message).toBe('b: no asset "nothing"');
});

test('a preload tells how far it is', async () => {
  readPicture.mockResolvedValue('picture');
  readJson.mockResolvedValue({ prefab: { view: {} } });
  const bundle = new Bundle('b', 'b/', MANIFEST);
  const steps: [number, number][] = [];
  await new Promise((resolve) => bundle.preload(bundle.paths, (...step) => steps.push(step), resolve));
  // `view` lies in two files but counts once, so the total is 2, and the preload still reads both
  // kinds.
  expect(bundle.paths).toEqual(['coin', 'view']);
  expect(steps.at(-1)).toEqual([2, 2]);
  expect([bundle.get('view', 'frame'), bundle.get('view', 'prefab')]).not.toContain(undefined);
});

test('bytes come as they are, and a new version takes the place of the old one', async () => {
  readBytes.mockImplementation(async (address) => `bytes of ${address}`);
  const manifest = (file: string): Manifest => ({ pages: [], listed: {}, sounds: {}, bytes: { config: file } });
  const bundle = new Bundle('b', 'b/', manifest('1.bin'));
  expect((await ask(bundle, 'config', 'bytes')).value).toBe('bytes of b/1.bin');
  // The renewal reads the new file itself and overwrites the asset under the same path and kind;
  // no `forget` is needed.
  await bundle.renew(manifest('2.bin'));
  expect((await ask(bundle, 'config', 'bytes')).value).toBe('bytes of b/2.bin');
});
