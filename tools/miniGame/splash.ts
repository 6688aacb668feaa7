import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';

const WIDTH = 720;
/** That of the longest phones. Others show less of it above and below. */
const HEIGHT = 1560;
const DRAWING = 360;
/** As on the players' page, down to where the drawing stands. */
const GROUND = 0.55 * HEIGHT;

/** As phone makers want it. */
const ICON_SIZE = 192;

/** The first picture of the players' page, as a file. */
export async function drawSplash(root: string): Promise<Buffer> {
  const { drawing, words } = await readPage(root);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
    <radialGradient id="night" gradientUnits="userSpaceOnUse" cx="${WIDTH / 2}" cy="${0.42 * HEIGHT}" r="${0.58 * HEIGHT}">
      <stop stop-color="#43338a" /><stop offset="0.75" stop-color="#1e1650" />
    </radialGradient>
    <rect width="${WIDTH}" height="${HEIGHT}" fill="url(#night)" />
    <svg x="${(WIDTH - DRAWING) / 2}" y="${GROUND - DRAWING}" width="${DRAWING}" height="${DRAWING}" overflow="visible" ${drawing}
    <text x="${WIDTH / 2}" y="${GROUND + 60}" font-size="40" fill="#f6ecff" text-anchor="middle">${words}</text>
  </svg>`;
  return sharp(Buffer.from(svg)).flatten().png({ palette: true, effort: 10 }).toBuffer();
}

/** The page's drawing, for the phone's home screen. */
export async function drawIcon(root: string): Promise<Buffer> {
  const { drawing } = await readPage(root);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${ICON_SIZE}" height="${ICON_SIZE}" viewBox="0 0 200 200">
    <rect width="200" height="200" fill="#43338a" />
    <svg width="200" height="200" ${drawing}
  </svg>`;
  return sharp(Buffer.from(svg)).flatten().png({ palette: true, effort: 10 }).toBuffer();
}

async function readPage(root: string): Promise<{ drawing: string; words: string }> {
  const page = await readFile(join(root, 'index.html'), 'utf8');
  const [, drawing] = /<svg ([\s\S]*?<\/svg>)/.exec(page) ?? [];
  const [, words] = /class="waiting">(.*?)</.exec(page) ?? [];
  if (!drawing || !words) throw new Error('index.html has no first picture');
  return { drawing, words };
}
