/*
 * Loads the sheets of pictures from the bundles and checks rules that hold across them: stable
 * text, complete ids, clear edges and even middles. drawAll gathers the pictures by name; the
 * first two tests compare their SVG text, the last two render it through pixelsOf and look at
 * single pixels. The font has to be set up before a sheet is loaded, which is why sheets holds
 * loaders and not pictures.
 */
import { join } from 'node:path';
import sharp from 'sharp';
import { beforeAll, expect, test, vi } from 'vitest';
import { useFontInDrawings } from '../../tools/content/font';
import type { Picture, Pictures } from './Picture';
import { wrapSvg } from './svg';

/**
 * Without the eager option the glob gives functions, so a module runs when drawAll calls its
 * loader.
 */
const sheets = Object.values(import.meta.glob<Pictures>('../bundles/*/art/*.ts', { import: 'default' }));

/** These lie beside each other without a gap, or fill a frame, so they reach the edges. */
const TILES =
  /^(backdrop|floor|wall|map\/\d+)\/|^road\/(sky|dark|lit|bank|ground)$|^stall\/booth$|^nameBoard\/\d+\/(end|middle)$/;

/**
 * Loads one sheet after another, since the order is what the first test varies. If two sheets use
 * the same name, the later one wins.
 */
async function drawAll(order: typeof sheets): Promise<Map<string, Picture>> {
  const pictures = new Map<string, Picture>();
  for (const load of order) for (const [name, picture] of Object.entries(await load())) pictures.set(name, picture);
  return pictures;
}

/**
 * ensureAlpha gives four bytes to a pixel, row by row, as the offsets below expect. In a picture
 * 10 wide, pixel (3, 2) starts at byte (2 * 10 + 3) * 4 = 92.
 */
async function pixelsOf(picture: Picture): Promise<(x: number, y: number) => readonly number[]> {
  const { data } = await sharp(Buffer.from(wrapSvg(picture)))
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return (x, y) => [...data.subarray((y * picture.width + x) * 4, (y * picture.width + x) * 4 + 4)];
}

/** Drawing all pictures takes a while on a busy machine. */
const PATIENCE = 120_000;

beforeAll(() => useFontInDrawings(join(import.meta.dirname, '../../.cache')), PATIENCE);

/**
 * The end is left out: range(2, 5) is 2, 3, 4. An end before the start gives an empty list.
 */
const range = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i);

test('a picture is the same text whatever was drawn before it', { timeout: PATIENCE }, async () => {
  const first = await drawAll(sheets);
  // Makes the modules run again; otherwise the second round would get the pictures of the first
  // from the cache.
  vi.resetModules();
  // Reversed as a copy, because the other tests share sheets.
  const second = await drawAll([...sheets].reverse());
  // With no pictures the loop below would check nothing and pass.
  expect(first.size).toBeGreaterThan(0);
  for (const [name, picture] of first) expect(wrapSvg(picture), name).toBe(wrapSvg(second.get(name) as Picture));
});

test('a document defines everything that it refers to, once', async () => {
  for (const [name, picture] of await drawAll(sheets)) {
    const svg = wrapSvg(picture);
    const ids = [...svg.matchAll(/ id="([^"]+)"/g)].map(([, id]) => id);
    const references = [...svg.matchAll(/url\(#([^)]+)\)/g)].map(([, id]) => id);
    expect(new Set(ids).size, name).toBe(ids.length);
    // Ids that nothing refers to are allowed.
    expect(ids, name).toEqual(expect.arrayContaining(references));
  }
});

test('nothing is cut off at the edges of a picture', { timeout: PATIENCE }, async () => {
  const isCutOff = async (picture: Picture): Promise<boolean> => {
    const pixel = await pixelsOf(picture);
    const { width, height } = picture;
    const rim = [
      ...range(0, width).flatMap((x) => [pixel(x, 0), pixel(x, height - 1)]),
      ...range(0, height).flatMap((y) => [pixel(0, y), pixel(width - 1, y)]),
    ];
    return rim.some(([, , , alpha]) => alpha !== 0);
  };
  // An outline holds the part that it goes around, so that part needs no look of its own.
  const all = await drawAll(sheets);
  // With both a/b and a/b/outline in the map, just the outline is looked at.
  const looked = [...all].filter(([name]) => !TILES.test(name) && !all.has(`${name}/outline`));
  // Collects names, so that a failure lists each picture that is cut off.
  const cutOff = await Promise.all(looked.map(async ([name, picture]) => ((await isCutOff(picture)) ? [name] : [])));
  expect(cutOff.flat()).toEqual([]);
});

test('what is stretched between the borders of a picture is all alike', { timeout: PATIENCE }, async () => {
  for (const [name, picture] of await drawAll(sheets)) {
    if (!picture.border) continue;
    const [left, top, right, bottom] = picture.border.map(Math.round) as [number, number, number, number];
    const { width, height } = picture;
    const pixel = await pixelsOf(picture);
    // A picture 80 × 56 with the border 24, 24, 24, 26 leaves columns 24 to 55 and rows 24 to 29.
    const [columns, rows] = [range(left, width - right), range(top, height - bottom)];
    // A border that leaves no middle would pass below, as every is true for an empty list.
    expect(Math.min(columns.length, rows.length), name).toBeGreaterThan(0);
    const alike = (a: readonly number[], b: readonly number[]) =>
      a.every((part, i) => Math.abs(part - Number(b[i])) < 3);
    const across = range(0, height).every((y) => columns.every((x) => alike(pixel(x, y), pixel(left, y))));
    const down = range(0, width).every((x) => rows.every((y) => alike(pixel(x, y), pixel(x, top))));
    expect({ across, down }, name).toEqual({ across: true, down: true });
  }
});
