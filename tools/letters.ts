import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';
import { gameCharacters } from './content/characters';
import { useFontInDrawings } from './content/font';

const ROOT = join(import.meta.dirname, '..');
const OUT = 'src/engine/text/tightLetters.ts';

/** The game writes Chinese in its own colour's thin line. Pixels of the measured letters, and the widest gap that it may close. */
const [SIZE, CELL, BASELINE] = [100, 140, 105];
const GAP = 7.4;
const AT_ONCE = 100;

/** The share of a full body that a letter gets, and how much of its square such gaps take up at least, in hundredths. */
const SHARES = [
  [0.1, 7.5],
  [0.4, 5.5],
  [0.7, 4],
] as const;

type Pixels = Uint8Array;

const REACH = Math.floor(GAP / 2);
const around = Array.from({ length: 2 * REACH + 1 }, (_, i) => i - REACH);
const disc = around.flatMap((y) => around.filter((x) => Math.hypot(x, y) <= GAP / 2).map((x) => [x, y] as const));

await useFontInDrawings(join(ROOT, '.cache'));
const letters = [...(await gameCharacters(ROOT))].filter((letter) => /\p{Script=Han}/u.test(letter));
const rows = SHARES.map(([share]) => ({ share, letters: '' }));
for (let i = 0; i < letters.length; i += AT_ONCE) await sort(letters.slice(i, i + AT_ONCE));
const lines = rows.map((row) => `  [${row.share}, '${row.letters}'],\n`);
await writeFile(
  join(ROOT, OUT),
  '/** Letters whose gaps a full body would close, and the share of it that each of them gets. `npm run letters` measures them. */\n' +
    `export const TIGHT: readonly (readonly [share: number, letters: string])[] = [\n${lines.join('')}];\n`,
);
console.log(rows.map((row) => `${row.share}: ${row.letters.length} letters`).join(', '));

async function sort(some: readonly string[]): Promise<void> {
  const width = some.length * CELL;
  const texts = some.map((letter, i) => `<text x="${(i + 0.5) * CELL}" y="${BASELINE}">${letter}</text>`).join('');
  const drawing =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${CELL}"><rect width="100%" height="100%"/>` +
    `<g font-size="${SIZE}" text-anchor="middle" fill="#fff">${texts}</g></svg>`;
  const grey = await sharp(Buffer.from(drawing)).greyscale().raw().toBuffer();
  const ink = Uint8Array.from(grey, (light) => (light < 128 ? 0 : 1));
  // Whatever grows and shrinks again has lost its narrow gaps.
  const closed = inverse(grown(inverse(grown(ink, width)), width));
  for (const [i, letter] of some.entries()) {
    let gaps = 0;
    for (let y = 0; y < CELL; y++) {
      for (let x = i * CELL; x < (i + 1) * CELL; x++) gaps += (closed[y * width + x] ?? 0) - (ink[y * width + x] ?? 0);
    }
    const tight = SHARES.findIndex(([, least]) => gaps / SIZE ** 2 >= least / 100);
    const row = rows[tight];
    if (row) row.letters += letter;
  }
}

function grown(ink: Pixels, width: number): Pixels {
  const result = new Uint8Array(ink.length);
  for (let at = 0; at < ink.length; at++) if (ink[at]) for (const [x, y] of disc) result[at + y * width + x] = 1;
  return result;
}

function inverse(ink: Pixels): Pixels {
  return ink.map((pixel) => 1 - pixel);
}
