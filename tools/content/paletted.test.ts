import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterAll, expect, test } from 'vitest';
import { palettedPng } from './paletted';

const cache = mkdtempSync(join(tmpdir(), 'paletted-'));
afterAll(() => rmSync(cache, { recursive: true }));

const SIDE = 512;
const PATCH = 16;

const draw = (inside: string): Promise<Buffer> =>
  sharp(Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}">${inside}</svg>`))
    .png()
    .toBuffer();

/** Each patch has a colour that no other has. */
const patches = Array.from({ length: (SIDE / PATCH) ** 2 }, (_, i) => {
  const [x, y] = [(i % (SIDE / PATCH)) * PATCH, Math.floor(i / (SIDE / PATCH)) * PATCH];
  return `<path d="M${x},${y}h${PATCH}v${PATCH}h-${PATCH}z" fill="rgb(${(i * 83) % 251},${(i * 47) % 241},${(i * 29) % 239})"/>`;
}).join('');

/** A lamp's glow, which fades into nothing, and soft night behind half of it. */
const glow =
  '<radialGradient id="a"><stop stop-color="#ffe9a0"/><stop offset="1" stop-color="#ff9040" stop-opacity="0"/></radialGradient>' +
  '<linearGradient id="b"><stop stop-color="#2a1a50"/><stop offset="1" stop-color="#506090"/></linearGradient>' +
  '<path d="M0,0H256V512H0Z" fill="url(#b)"/><circle cx="256" cy="256" r="250" fill="url(#a)"/>';

/** The mean red, green and blue of every patch, as the picture is on a ground. */
async function meanColours(png: Buffer, background: string): Promise<number[]> {
  const pixels = await sharp(png).flatten({ background }).raw().toBuffer();
  const means = new Float64Array((SIDE / PATCH) ** 2 * 3);
  for (const [i, value] of pixels.entries()) {
    const [x, y] = [Math.floor(i / 3) % SIDE, Math.floor(i / 3 / SIDE)];
    const patch = Math.floor(y / PATCH) * (SIDE / PATCH) + Math.floor(x / PATCH);
    const at = patch * 3 + (i % 3);
    means[at] = (means[at] as number) + value / PATCH ** 2;
  }
  return [...means];
}

test.each([
  { what: 'few colours get a palette', svg: '<circle cx="200" cy="200" r="150" fill="#f05080"/>', hasPalette: true },
  { what: 'a thousand colours stay what they are', svg: patches, hasPalette: false },
  { what: 'a glow in the night stays smooth', svg: glow, hasPalette: false },
])('$what', async ({ svg, hasPalette }) => {
  const before = await draw(svg);
  const after = await palettedPng(before, cache);
  expect(after.length).toBeLessThan(before.length);
  expect((await sharp(after).metadata()).isPalette).toBe(hasPalette);
  for (const ground of ['#000', '#fff']) {
    const [was, is] = [await meanColours(before, ground), await meanColours(after, ground)];
    expect(Math.max(...was.map((value, i) => Math.abs(value - (is[i] as number))))).toBeLessThan(4);
  }
});

test('a picture of one pixel is taken too', async () => {
  const dot = await sharp({ create: { width: 1, height: 1, channels: 4, background: '#f00' } })
    .png()
    .toBuffer();
  const { data } = await sharp(await palettedPng(dot, cache))
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  expect([...data]).toEqual([255, 0, 0, 255]);
});
