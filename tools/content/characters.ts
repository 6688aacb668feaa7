import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { listFiles, readIfThere } from './files';

/** Rows of GB 2312: punctuation, full-width letters, and the characters most in use, which players' names are made of. */
const COMMON_ROWS = [0xa1, 0xa3, ...Array.from({ length: 0xd7 - 0xb0 + 1 }, (_, i) => 0xb0 + i)];
const FIRST_CELL = 0xa1;
const LAST_CELL = 0xfe;

const latinLetters = (): string => String.fromCodePoint(...Array.from({ length: 0x5f }, (_, i) => 0x20 + i));

function commonCharacters(): string {
  const decoder = new TextDecoder('gb18030');
  const bytes: number[] = [];
  for (const row of COMMON_ROWS) for (let cell = FIRST_CELL; cell <= LAST_CELL; cell++) bytes.push(row, cell);
  return latinLetters() + decoder.decode(Uint8Array.from(bytes));
}

/** Where the texts stand that a player may read in his first game, and the names of those he shares it with. */
const FIRST_TEXTS =
  /\/define\/Language\.ts$|\/bundles\/(start|guide)\/|\/bundles\/game\/prefabs\/[^/]+$|\/tables\/(guide|name)\.csv$|\/dormitory\.ts$/;
const PAGE = 'index.html';

/** Every character that the game's own texts or a player's name may need, sorted. */
export async function gameCharacters(root: string): Promise<string> {
  return sorted([commonCharacters(), ...(await readTexts(root, /\.(ts|svg|json|csv|txt)$/))]);
}

/** Those that the first game needs, from the page's own picture on. */
export async function firstCharacters(root: string): Promise<string> {
  const page = await readIfThere(join(root, PAGE));
  return sorted([latinLetters(), String(page ?? ''), ...(await readTexts(root, FIRST_TEXTS))]);
}

async function readTexts(root: string, which: RegExp): Promise<string[]> {
  const files = await Promise.all(
    ['content', 'src'].map(async (name) => (await listFiles(join(root, name))).map((file) => join(root, name, file))),
  );
  const texts = await Promise.all(
    files
      .flat()
      .filter((file) => which.test(file))
      .map((file) => readFile(file, 'utf8')),
  );
  return texts.flatMap((text) => text.match(/[\u0080-\u{10ffff}]/gu)?.join('') ?? []);
}

const sorted = (texts: readonly string[]): string => [...new Set(texts.join(''))].sort().join('');
