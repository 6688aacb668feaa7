import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { listFiles } from './files';

/** Rows of GB 2312: punctuation, full-width letters, and the characters most in use, which players' names are made of. */
const COMMON_ROWS = [0xa1, 0xa3, ...Array.from({ length: 0xd7 - 0xb0 + 1 }, (_, i) => 0xb0 + i)];
const FIRST_CELL = 0xa1;
const LAST_CELL = 0xfe;

function commonCharacters(): string {
  const decoder = new TextDecoder('gb18030');
  const bytes: number[] = [];
  for (let ascii = 0x20; ascii < 0x7f; ascii++) bytes.push(ascii);
  for (const row of COMMON_ROWS) for (let cell = FIRST_CELL; cell <= LAST_CELL; cell++) bytes.push(row, cell);
  return decoder.decode(Uint8Array.from(bytes));
}

/** Every character that the game's own texts or a player's name may need, sorted. */
export async function gameCharacters(root: string): Promise<string> {
  const found = new Set(commonCharacters());
  for (const folder of ['content', 'src'].map((name) => join(root, name))) {
    const files = (await listFiles(folder)).filter((file) => /\.(ts|svg|json|csv)$/.test(file));
    const texts = await Promise.all(files.map((file) => readFile(join(folder, file), 'utf8')));
    for (const text of texts) for (const character of text.match(/[\u0080-\u{10ffff}]/gu) ?? []) found.add(character);
  }
  return [...found].sort().join('');
}
