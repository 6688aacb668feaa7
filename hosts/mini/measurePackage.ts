import { readFile, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { listFiles } from '../../tools/content/files';
import { type Part, UPLOADED } from './sides';

export interface Measured {
  /** The main package comes first. */
  readonly parts: readonly Part[];
  /** Files that the host won't take. */
  readonly refused: readonly string[];
}

/** Weighs the packages of a built game, as `game.json` divides it. */
export async function measurePackage(folder: string): Promise<Measured> {
  const { subpackages = [] } = JSON.parse(await readFile(join(folder, 'game.json'), 'utf8')) as {
    subpackages?: { name: string; root: string }[];
  };
  const parts = [{ name: 'main', root: '' }, ...subpackages].map((part) => ({ ...part, bytes: 0 }));
  const refused: string[] = [];
  for (const path of await listFiles(folder)) {
    const part = parts.findLast(({ root }) => path.startsWith(root));
    if (part) part.bytes += (await stat(join(folder, path))).size;
    if (!UPLOADED.test(path)) refused.push(path);
  }
  return { parts, refused };
}
