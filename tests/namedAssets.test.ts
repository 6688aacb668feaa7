/*
 * Collects the asset paths listed in the bundle manifests, then scans the source text for quoted
 * paths and expects each one that starts with a known folder to be listed. The manifests are read
 * from generated/public/bundles, so the bundles must be there before the test runs.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import type { Manifest } from '../src/engine/assets/Manifest';
import { listFiles } from '../tools/content/files';

const root = join(import.meta.dirname, '..');
const BUNDLES = join(root, 'generated/public/bundles');
const CODE = join(root, 'src');

/**
 * Splits a quoted path after its first folder: 'a/b/c' gives 'a/' and 'b/c'. A string with a dot
 * or a space doesn't match, so imports like '../x' are passed over.
 */
const LITERAL = /'(\w+\/)([\w/-]*\w)'/g;

const assetsOf = ({ pages, listed, sounds, laterSounds, laterJson, bytes }: Manifest): string[] => [
  ...pages.flatMap(({ frames }) => Object.keys(frames)),
  ...Object.values(listed).flat(),
  ...Object.keys({ ...sounds, ...laterSounds, ...laterJson, ...bytes }),
];

/** The game shows nothing in the place of a picture that isn't there, and says so only in its log. */
test('whatever the code names by its path is in the content', async () => {
  const manifests = (await listFiles(BUNDLES)).filter((file) => file.endsWith('/manifest.json'));
  const assets = new Set(
    manifests.flatMap((file) => assetsOf(JSON.parse(readFileSync(join(BUNDLES, file), 'utf8')) as Manifest)),
  );
  const folders = new Set([...assets].map((path) => path.slice(0, path.indexOf('/') + 1)));
  // The engine knows nothing of the game.
  const modules = (await listFiles(CODE)).filter((file) => !/^engine\/|\.test\.ts$/.test(file));
  const named = modules.flatMap((file) =>
    [...readFileSync(join(CODE, file), 'utf8').matchAll(LITERAL)].flatMap(([, folder = '', rest = '']) =>
      folders.has(folder) ? [{ file, path: folder + rest }] : [],
    ),
  );
  // Without this floor a scan that found nothing would pass the next check.
  expect(named.length).toBeGreaterThan(100);
  expect(named.filter(({ path }) => !assets.has(path))).toEqual([]);
});
