import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { MaxRectsPacker, PACKING_LOGIC } from 'maxrects-packer/dist/maxrects-packer.mjs';
import sharp from 'sharp';
import type { Picture } from '../../content/art/Picture';
import type { FrameData, PageData } from '../../src/engine/assets/Manifest';
import { type Drawn, densityOf, PAGE_SIZE, pixelSize, RIM } from './draw';
import { fingerprint, isThere, writeWhole } from './files';

/**
 * Which is smaller depends on the drawings. Near-lossless moves busy pixels by at most 4 steps of 255, and leaves smooth
 * areas and full or no opacity alone; lossy WebP would smear colour over our ink lines.
 */
const WEBP_KINDS = [
  { lossless: true, quality: 100, effort: 0 },
  { nearLossless: true, quality: 40, effort: 4 },
];

const WIDTHS_TO_TRY = 48;

/** Pages that were made by other rules are made anew. */
export const RULES = readFileSync(join(import.meta.dirname, 'atlas.ts'), 'utf8');

/** PNG is written at once, WebP is smaller. */
export type PageFormat = 'png' | 'webp';

/** A drawn picture and where it lies on its page, in pixels. */
interface Piece {
  readonly name: string;
  readonly picture: Picture;
  readonly drawn: Drawn;
  readonly x: number;
  readonly y: number;
}

interface Page {
  readonly width: number;
  readonly height: number;
  readonly pieces: readonly Piece[];
}

type Loose = Pick<Piece, 'name' | 'picture' | 'drawn'>;

/** Lays pictures out on as few pages as it can and writes the pages that aren't there yet. */
export async function writeAtlas(folder: string, pictures: readonly Loose[], format: PageFormat): Promise<PageData[]> {
  const pages = await Promise.all(
    groupsOf(pictures)
      .flatMap(layOut)
      .map(async (page) => {
        const file = `${fingerprint(RULES, ...page.pieces.map(({ drawn, x, y }) => `${drawn.key} ${x} ${y}`))}.${format}`;
        if (!(await isThere(join(folder, file)))) await writeWhole(join(folder, file), await drawPage(page, format));
        return pageData(file, page);
      }),
  );
  return onceEach(pages);
}

/** Two skins may look alike from the front. Their pages are one file, which the game is to load and keep once. */
function onceEach(pages: readonly PageData[]): PageData[] {
  const byFile = new Map<string, PageData>();
  for (const page of pages) {
    const twin = byFile.get(page.file);
    const frames = { ...twin?.frames, ...page.frames };
    byFile.set(page.file, { ...(twin?.later ? page : (twin ?? page)), frames });
  }
  return [...byFile.values()];
}

/** The pictures that may share pages: they are equally fine, and come at the same time. */
function groupsOf(pictures: readonly Loose[]): Loose[][] {
  const groups = new Map<string, Loose[]>();
  for (const loose of pictures) {
    const { later, soon } = loose.picture;
    const key = JSON.stringify([densityOf(loose.picture), later, soon]);
    groups.set(key, [...(groups.get(key) ?? []), loose]);
  }
  return [...groups.values()];
}

/** How full a page gets depends on its width, so it tries many and takes the smallest page. */
function layOut(pictures: readonly Loose[]): Page[] {
  const widest = Math.max(...pictures.map((picture) => sizeWithRim(picture).width));
  const step = (PAGE_SIZE - widest) / WIDTHS_TO_TRY;
  const layouts = Array.from({ length: WIDTHS_TO_TRY + 1 }, (_, i) => pack(pictures, Math.floor(widest + i * step)));
  const fewest = Math.min(...layouts.map((pages) => pages.length));
  return layouts
    .filter((pages) => pages.length === fewest)
    .reduce((best, pages) => (areaOf(pages) < areaOf(best) ? pages : best));
}

function pack(pictures: readonly Loose[], pageWidth: number): Page[] {
  const rects = pictures.map((picture) => ({ ...sizeWithRim(picture), x: 0, y: 0, picture }));
  const packer = new MaxRectsPacker<(typeof rects)[number]>(pageWidth, PAGE_SIZE, 0, {
    smart: false,
    pot: false,
    logic: PACKING_LOGIC.MAX_AREA,
  });
  packer.addArray(rects);
  return packer.bins.map(({ rects }) => ({
    width: Math.max(...rects.map(({ x, width }) => x + width)),
    height: Math.max(...rects.map(({ y, height }) => y + height)),
    pieces: rects.map(({ x, y, picture }) => ({ ...picture, x: x + RIM, y: y + RIM })),
  }));
}

const areaOf = (pages: readonly Page[]): number => pages.reduce((sum, { width, height }) => sum + width * height, 0);

function sizeWithRim({ name, drawn }: Loose): { width: number; height: number } {
  const [width, height] = [drawn.width + 2 * RIM, drawn.height + 2 * RIM];
  if (Math.max(width, height) > PAGE_SIZE) {
    const most = PAGE_SIZE - 2 * RIM;
    throw new Error(`picture "${name}" is larger than a page, which holds ${most} × ${most}`);
  }
  return { width, height };
}

function pageData(file: string, { pieces }: Page): PageData {
  const { picture } = pieces[0] as Piece;
  const frames = Object.fromEntries(pieces.map((piece) => [piece.name, frameData(piece)]));
  return {
    file,
    density: densityOf(picture),
    ...(picture.later && { later: true }),
    ...(picture.soon && { soon: true }),
    frames,
  };
}

function frameData({ picture, drawn, x, y }: Piece): FrameData {
  const data = [x, y, drawn.width, drawn.height, ...pixelSize(picture), drawn.left, drawn.top] as const;
  return picture.border ? [...data, picture.border] : data;
}

async function drawPage({ width, height, pieces }: Page, format: PageFormat): Promise<Buffer> {
  const page = Buffer.alloc(width * height * 4);
  await Promise.all(pieces.map(async (piece) => paste(page, width, piece, await piece.drawn.unpack())));
  const picture = sharp(page, { raw: { width, height, channels: 4 } });
  if (format === 'png') return picture.png({ compressionLevel: 1 }).toBuffer();
  const files = await Promise.all(WEBP_KINDS.map((kind) => picture.clone().webp(kind).toBuffer()));
  return files.reduce((smallest, file) => (file.length < smallest.length ? file : smallest));
}

function paste(page: Buffer, pageWidth: number, { x, y, drawn }: Piece, pixels: Buffer): void {
  const { width, height } = drawn;
  for (let row = -RIM; row < height + RIM; row++) {
    const from = Math.min(Math.max(row, 0), height - 1) * width * 4;
    const end = from + width * 4;
    const to = ((y + row) * pageWidth + x) * 4;
    pixels.copy(page, to, from, end);
    page.fill(pixels.subarray(from, from + 4), to - RIM * 4, to);
    page.fill(pixels.subarray(end - 4, end), to + width * 4, to + (width + RIM) * 4);
  }
}
