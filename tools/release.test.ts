import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { release } from './release';

const FOLDERS = ['assets', 'bundles', 'fonts', 'kavosdk', 'sounds'];
const START_PAGE = ['index.html', 'index.html.br', 'index.html.gz'];
let root: string;

beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'release-'));
});
afterEach(() => rmSync(root, { recursive: true }));

function write(page: string, folders: readonly string[]): string {
  const place = join(root, page);
  mkdirSync(place);
  for (const folder of folders) {
    mkdirSync(join(place, folder));
    writeFileSync(join(place, folder, `${page}.js`), page);
  }
  for (const file of START_PAGE) writeFileSync(join(place, file), page);
  return place;
}

test.each(FOLDERS)(
  'an update that fails at %s leaves the start page, whose scripts are still there',
  async (folder) => {
    const page = write('old', []);
    // No folder can take the place of a file.
    writeFileSync(join(page, folder), '');
    await expect(release(write('next', FOLDERS), page, join(root, 'last'))).rejects.toThrow();
    expect(START_PAGE.map((file) => readFileSync(join(page, file), 'utf8'))).toEqual(START_PAGE.map(() => 'old'));
  },
);
