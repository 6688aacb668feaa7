import { createHash, randomUUID } from 'node:crypto';
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises';
import { dirname, join, sep } from 'node:path';

/** A short name for what these parts hold: the same parts have the same name, in every run. */
export function fingerprint(...parts: (string | Uint8Array)[]): string {
  const hash = createHash('sha256');
  for (const part of parts) hash.update(String(part.length)).update('\n').update(part);
  return hash.digest('hex').slice(0, 16);
}

/** Every file below a folder, as sorted paths with "/" from there. A folder that isn't there holds nothing. */
export async function listFiles(folder: string): Promise<string[]> {
  const found = await readdir(folder, { recursive: true, withFileTypes: true }).catch(absent);
  return (found ?? [])
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name).slice(folder.length + 1))
    .map((path) => path.replaceAll(sep, '/'))
    .sort();
}

/** The file's content, or undefined when there is none. */
export async function readIfThere(file: string): Promise<Buffer | undefined> {
  return readFile(file).catch(absent);
}

export async function isThere(file: string): Promise<boolean> {
  return Boolean(await stat(file).catch(absent));
}

/** Removes a file unless it was written less than so many seconds ago. */
export async function removeOld(file: string, seconds: number): Promise<void> {
  const found = await stat(file).catch(absent);
  if (found && Date.now() - found.mtimeMs >= seconds * 1000) await rm(file, { force: true });
}

/** Writes under another name first: who reads meanwhile gets the old file or the new one, never half of one. */
export async function writeWhole(file: string, data: string | Uint8Array): Promise<void> {
  await mkdir(dirname(file), { recursive: true });
  const draft = `${file}.${randomUUID()}`;
  await writeFile(draft, data);
  await rename(draft, file);
}

/** Reads the file, or makes it first when it isn't there. */
export async function keep(file: string, make: () => Promise<Uint8Array>): Promise<Uint8Array> {
  const known = await readIfThere(file);
  if (known) return known;
  const made = await make();
  await writeWhole(file, made);
  return made;
}

/** Puts in front of an error what it is about. */
export async function about<T>(subject: string, work: () => T | Promise<T>): Promise<T> {
  try {
    return await work();
  } catch (error) {
    throw new Error(`${subject}: ${error instanceof Error ? error.message : error}`, { cause: error });
  }
}

function absent(error: NodeJS.ErrnoException): undefined {
  if (error.code !== 'ENOENT') throw error;
}
