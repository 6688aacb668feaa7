import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { constants, gzip } from 'node:zlib';

/** What shrinks by less isn't worth a file. */
const MOST_LEFT = 0.9;

/** Puts a compressed copy beside each file of a page that shrinks by it. Servers send that one instead. */
export async function compress(folder: string): Promise<void> {
  const files = (await readdir(folder, { recursive: true, withFileTypes: true })).filter((entry) => entry.isFile());
  for (const { parentPath, name } of files) {
    const file = join(parentPath, name);
    const content = await readFile(file);
    const zipped = await promisify(gzip)(content, { level: constants.Z_BEST_COMPRESSION });
    if (zipped.length < MOST_LEFT * content.length) await writeFile(`${file}.gz`, zipped);
  }
}
