import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { deflate, inflate } from 'node:zlib';
import sharp from 'sharp';
import type { Picture } from '../../content/art/Picture';
import { fingerprint, keep } from './files';

/** A page's longest side, in pixels: what every phone can show. */
export const PAGE_SIZE = 2048;
/**
 * Around every picture its outermost pixels are repeated, or it would show what lies beside it. One is too few for a
 * tile that is drawn smaller than it is packed, as in a window at pixel ratio 1.
 */
export const RIM = 2;
/** Phones draw 1.1 to 1.2 pixels for each pixel of the design. More would be loaded and never seen. */
const DENSITY = 1.2;

/** A picture that was drawn by other rules is drawn anew. */
const RULES = readFileSync(join(import.meta.dirname, 'draw.ts'), 'utf8') + JSON.stringify(sharp.versions);

/** Where a drawn picture is within the whole one, in pixels of the atlas: its empty edges are cut off. */
export interface Place {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

/** A drawn picture. Most pages of an atlas stay as they are, so pixels are only unpacked when they are asked for. */
export interface Drawn extends Place {
  readonly key: string;
  unpack(): Promise<Buffer>;
}

/** Pixels of an atlas for each pixel of the design. Backgrounds are too large for a page that way, and soft anyway. */
export function densityOf({ width, height }: Picture): number {
  return Math.max(width, height) * DENSITY + 2 * RIM <= PAGE_SIZE ? DENSITY : 1;
}

/** The size of a whole picture in an atlas: it is stretched by less than a pixel where it would end between two. */
export function pixelSize(picture: Picture): [width: number, height: number] {
  const density = densityOf(picture);
  return [Math.ceil(picture.width * density), Math.ceil(picture.height * density)];
}

/** Stands for everything that the pixels of a picture depend on. */
export function drawingKey({ svg, width, height, border }: Picture): string {
  return fingerprint(RULES, svg, JSON.stringify([width, height, Boolean(border)]));
}

/** Draws a picture whose `svg` is a whole document, or takes it from the cache if it was drawn before. */
export async function draw(cache: string, picture: Picture): Promise<Drawn> {
  const key = drawingKey(picture);
  const stored = await keep(join(cache, 'pictures', key), async () => {
    const [whole, width, height] = await drawWhole(picture);
    // A picture with a border is measured from its edges, so they stay.
    const place = picture.border ? { left: 0, top: 0, width, height } : findInk(whole, width, height);
    const pixels = await promisify(deflate)(cut(whole, width, place), { level: 1 });
    return Buffer.concat([Buffer.from(`${JSON.stringify(place)}\n`), pixels]);
  });
  const end = stored.indexOf(10);
  const place = JSON.parse(Buffer.from(stored.subarray(0, end)).toString()) as Place;
  return { ...place, key, unpack: () => promisify(inflate)(stored.subarray(end + 1)) };
}

async function drawWhole(picture: Picture): Promise<[pixels: Buffer, width: number, height: number]> {
  const [width, height] = pixelSize(picture);
  const page =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"` +
    ` viewBox="0 0 ${picture.width} ${picture.height}" preserveAspectRatio="none">` +
    `${picture.svg.slice(picture.svg.indexOf('<svg'))}</svg>`;
  return [await sharp(Buffer.from(page)).ensureAlpha().raw().toBuffer(), width, height];
}

function findInk(pixels: Buffer, width: number, height: number): Place {
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (!pixels[(y * width + x) * 4 + 3]) continue;
      left = Math.min(left, x);
      top = Math.min(top, y);
      right = Math.max(right, x + 1);
      bottom = Math.max(bottom, y + 1);
    }
  }
  // An empty picture keeps one pixel: every frame has a place on its page.
  return right ? { left, top, width: right - left, height: bottom - top } : { left: 0, top: 0, width: 1, height: 1 };
}

function cut(pixels: Buffer, wholeWidth: number, { left, top, width, height }: Place): Buffer {
  const rows = Array.from({ length: height }, (_, row) => {
    const start = ((top + row) * wholeWidth + left) * 4;
    return pixels.subarray(start, start + width * 4);
  });
  return Buffer.concat(rows);
}
