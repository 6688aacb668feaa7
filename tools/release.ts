import { existsSync } from 'node:fs';
import { cp, readdir, realpath, rename, rm } from 'node:fs/promises';
import { join, relative } from 'node:path';

/**
 * Puts the next page in the place of the one that players get, which may be a link or another disk. Those who are just
 * loading that one still find its files, in `last`.
 */
export async function release(next: string, page: string, last: string): Promise<void> {
  const place = existsSync(page) ? await realpath(page) : page;
  await rm(last, { recursive: true, force: true });
  if (existsSync(place)) await cp(place, last, { recursive: true });
  // Whoever gets the start page, or a compressed copy of it, must find its scripts, and never half a page.
  const startPage = (await readdir(next)).filter((name) => name.startsWith('index.html'));
  await cp(next, place, { recursive: true, filter: (path) => !startPage.includes(relative(next, path)) });
  for (const name of startPage) {
    const whole = join(place, `next.${name}`);
    await cp(join(next, name), whole);
    await rename(whole, join(place, name));
  }
  for (const path of await readdir(place, { recursive: true }))
    if (!existsSync(join(next, path))) await rm(join(place, path), { recursive: true, force: true });
  await rm(next, { recursive: true });
}
