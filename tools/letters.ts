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
/** At the size of most texts nobody sees a gap of this width. */
const UNSEEN = 3;
/** A place in a gap is lost when none of it can be seen within this distance, and a letter may lose so many pixels. */
const NEAR = 5;
const BEARABLE = 200;

/** From the fullest to the thinnest, which is left for those that lose too much anyway. */
const SHARES = [1, 0.75, 0.5, 0.25, 0.1];
const THINNEST = SHARES.length - 1;

const across = Array.from({ length: 2 * NEAR + 1 }, (_, i) => i - NEAR);
const around = across
  .flatMap((y) => across.map((x) => ({ x, y, far: Math.hypot(x, y) })))
  .filter(({ far }) => far <= NEAR)
  .sort((a, b) => b.far - a.far);

await useFontInDrawings(join(ROOT, '.cache'));
const letters = [...(await gameCharacters(ROOT))].filter((letter) => /\p{Script=Han}/u.test(letter));
const rows = SHARES.map((): string[] => []);
for (let i = 0; i < letters.length; i += AT_ONCE) await sort(letters.slice(i, i + AT_ONCE));
const lines = rows.map((row, i) => `  [${SHARES[i]}, '${row.join('')}'],\n`).slice(1);
await writeFile(
  join(ROOT, OUT),
  '/** Letters whose gaps a full body would close, and the share of it that each of them gets. `npm run letters` measures them. */\n' +
    `// biome-ignore format: one line for each share.\n` +
    `export const TIGHT: readonly (readonly [share: number, letters: string])[] = [\n${lines.join('')}];\n`,
);
console.log(rows.map((row, i) => `${SHARES[i]}: ${row.length} letters`).join(', '));

async function sort(some: readonly string[]): Promise<void> {
  const thin = await draw(some, 0);
  const drawn = await Promise.all(SHARES.map((share) => draw(some, (CHINESE_BODY + BOLD) * share * SIZE + UNSEEN)));
  for (const [i, letter] of some.entries()) {
    const share = drawn.findIndex((thick) => countLost(thin, thick, i) <= BEARABLE);
    rows[share < 0 ? THINNEST : share]?.push(letter);
  }
}

/** White on black, each letter with a line of its own colour around it. */
async function draw(some: readonly string[], line: number): Promise<Buffer> {
  const texts = some.map((letter, i) => `<text x="${(i + 0.5) * CELL}" y="${BASELINE}">${letter}</text>`).join('');
  const drawing =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${AT_ONCE * CELL}" height="${CELL}">` +
    `<rect width="100%" height="100%"/><g font-size="${SIZE}" text-anchor="middle" fill="#fff" stroke="#fff"` +
    ` stroke-linejoin="round" stroke-width="${line}">${texts}</g></svg>`;
  return sharp(Buffer.from(drawing)).greyscale().raw().toBuffer();
}

function countLost(thin: Buffer, thick: Buffer, letter: number): number {
  const isInk = (drawing: Buffer, x: number, y: number): boolean => (drawing[y * AT_ONCE * CELL + x] ?? 0) > 127;
  let lost = 0;
  for (let y = 0; y < CELL; y++) {
    for (let x = letter * CELL; x < (letter + 1) * CELL; x++) {
      if (isInk(thin, x, y) || !isInk(thick, x, y)) continue;
      if (around.every((away) => isInk(thick, x + away.x, y + away.y))) lost++;
    }
  }
  return lost;
}
