import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { fingerprint, keep } from './files';
import { looksAlike, type Pixels } from './looksAlike';

/** A part of this size, in pixels, that looks wrong with its own palette keeps its colours. */
const SMALLEST_PART = 64;
/** Of 100. With fewer than 256 colours where they do, the files are a tenth smaller. */
const PART_QUALITY = 85;

const CACHE = join(import.meta.dirname, '../../.cache');
/** Pictures that were made by other rules are made anew. */
const RULES =
  ['paletted.ts', 'looksAlike.ts'].map((file) => readFileSync(join(import.meta.dirname, file), 'utf8')).join() +
  JSON.stringify(sharp.versions);

/**
 * A lossless picture as a small PNG that looks the same. One palette of 256 colours does for most pages. Where it would
 * show, each part of the page gets a palette of its own; the file then holds full colours, but fewer, and packs better.
 */
export async function palettedPng(picture: Buffer, cache = CACHE): Promise<Buffer> {
  const png = await keep(join(cache, 'paletted', fingerprint(RULES, picture)), async () => {
    const pixels = await unpack(sharp(picture));
    const paletted = await withPalette(pixels, 100);
    if (looksAlike(pixels, await unpack(sharp(paletted)))) return paletted;
    return imageOf(await simplifyParts(pixels))
      .png({ compressionLevel: 9 })
      .toBuffer();
  });
  return Buffer.from(png);
}

const imageOf = ({ data, width, height }: Pixels): Sharp => sharp(data, { raw: { width, height, channels: 4 } });

const withPalette = (pixels: Pixels, quality: number): Promise<Buffer> =>
  imageOf(pixels).png({ palette: true, quality, effort: 10 }).toBuffer();

async function unpack(image: Sharp): Promise<Pixels> {
  const { data, info } = await image.ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return { data, width: info.width, height: info.height };
}

async function simplify(part: Pixels): Promise<Pixels> {
  const simple = await unpack(sharp(await withPalette(part, PART_QUALITY)));
  if (looksAlike(part, simple)) return simple;
  return Math.max(part.width, part.height) > SMALLEST_PART ? simplifyParts(part) : part;
}

/** Simplifies each quarter for itself. */
async function simplifyParts(whole: Pixels): Promise<Pixels> {
  const data = Buffer.from(whole.data);
  const [halfWidth, halfHeight] = [Math.ceil(whole.width / 2), Math.ceil(whole.height / 2)];
  for (const top of [0, halfHeight]) {
    for (const left of [0, halfWidth]) {
      const width = Math.min(halfWidth, whole.width - left);
      const height = Math.min(halfHeight, whole.height - top);
      // A picture of one pixel's width has no right half.
      if (!width || !height) continue;
      const part = await simplify(await unpack(imageOf(whole).extract({ left, top, width, height })));
      for (let row = 0; row < height; row++) {
        const pixels = part.data.subarray(row * width * 4, (row + 1) * width * 4);
        data.set(pixels, ((top + row) * whole.width + left) * 4);
      }
    }
  }
  return { ...whole, data };
}
