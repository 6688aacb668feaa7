import { stat } from 'node:fs/promises';
import { join } from 'node:path';
import { listFiles, readIfThere } from '../../tools/content/files';
import { type Part, UPLOADED } from './sides';

interface Manifest {
  readonly subpackages?: readonly { readonly name: string; readonly root: string }[];
}

export interface Measured {
  /** The main package comes first. */
  readonly parts: readonly Part[];
  /** Files that the host won't take. */
  readonly refused: readonly string[];
}

/** What tells the host about the package: the phone makers' hosts call it otherwise than the rest. */
export async function readManifest(folder: string): Promise<Manifest> {
  const files = ['game.json', 'manifest.json'].map((name) => readIfThere(join(folder, name)));
  const file = (await Promise.all(files)).find(Boolean);
  if (!file) throw new Error(`${folder} has no manifest`);
  return JSON.parse(String(file));
}

/** Weighs the packages of a built game, as its manifest divides it. */
export async function measurePackage(folder: string): Promise<Measured> {
  const { subpackages = [] } = await readManifest(folder);
  const parts = [{ name: 'main', root: '' }, ...subpackages].map((part) => ({ ...part, bytes: 0 }));
  const refused: string[] = [];
  for (const path of await listFiles(folder)) {
    const part = parts.findLast(({ root }) => path.startsWith(root));
    if (part) part.bytes += (await stat(join(folder, path))).size;
    if (!UPLOADED.test(path)) refused.push(path);
  }
  return { parts, refused };
}
