import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';
import { BOLD, CHINESE_BODY } from '../src/engine/text/drawText';
import { gameCharacters } from './content/characters';
import { useFontInDrawings } from './content/font';

const ROOT = join(import.meta.dirname, '..');
const OUT = 'src/engine/text/tightLetters.ts';

/** Pixels of the letters that are measured, and of the square that each of them has. */
const [SIZE, CELL, BASELINE] = [100, 140, 105];
const AT_ONCE = 100;
/** Seen from afar, a letter is a blot where more than so many pixels are darker than this. */
const FAR = 8;
const BLOT = { light: 0.9 * 255, pixels: 200 };

/** From the fullest to the thinnest, which is left for those that are dark anyway. */
const SHARES = [1, 0.75, 0.5, 0.25, 0.1];
const THINNEST = SHARES.length - 1;

await useFontInDrawings(join(ROOT, '.cache'));
const letters = [...(await gameCharacters(ROOT))].filter((letter) => /\p{Script=Han}/u.test(letter));
const rows = SHARES.map((): string[] => []);
for (let i = 0; i < letters.length; i += AT_ONCE) await sort(letters.slice(i, i + AT_ONCE));
const lines = rows.map((row, i) => `  [${SHARES[i]}, '${row.join('')}'],\n`).slice(1);
await writeFile(
  join(ROOT, OUT),
  '/** Letters that a full body would turn into blots, and the share of it that each of them gets. `npm run letters` measures them. */\n' +
    `export const TIGHT: readonly (readonly [share: number, letters: string])[] = [\n${lines.join('')}];\n`,
);
console.log(rows.map((row, i) => `${SHARES[i]}: ${row.length} letters`).join(', '));

async function sort(some: readonly string[]): Promise<void> {
  let left = some;
  for (const [i, share] of SHARES.entries()) {
    const blots = i < THINNEST ? await findBlots(left, share) : [];
    rows[i]?.push(...left.filter((letter) => !blots.includes(letter)));
    left = blots;
  }
}

async function findBlots(some: readonly string[], share: number): Promise<string[]> {
  if (!some.length) return [];
  const width = some.length * CELL;
  const texts = some.map((letter, i) => `<text x="${(i + 0.5) * CELL}" y="${BASELINE}">${letter}</text>`).join('');
  const drawing =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${CELL}"><rect width="100%" height="100%"/>` +
    `<g font-size="${SIZE}" text-anchor="middle" fill="#fff" stroke="#fff" stroke-linejoin="round"` +
    ` stroke-width="${(CHINESE_BODY + BOLD) * share * SIZE}">${texts}</g></svg>`;
  const light = await sharp(Buffer.from(drawing)).greyscale().blur(FAR).raw().toBuffer();
  return some.filter((_, i) => {
    let pixels = 0;
    for (let y = 0; y < CELL; y++) {
      const row = light.subarray(y * width + i * CELL, y * width + (i + 1) * CELL);
      for (const pixel of row) if (pixel > BLOT.light) pixels++;
    }
    return pixels > BLOT.pixels;
  });
}
