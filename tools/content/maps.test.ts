import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { readMaps } from './maps';
import { drawnMap } from './maps/drawnMap';

test('all maps can be played, and the one for most games has a bed for each of six sleepers', async () => {
  const maps = await readMaps(process.cwd());
  const beds = maps.get('map')?.asset.layers[2] as { data: readonly number[] };
  expect(beds.data.filter(Boolean).length).toBeGreaterThanOrEqual(6);
});

test('what is wrong with any map is told at once, with its name', async () => {
  const root = mkdtempSync(join(tmpdir(), 'maps-'));
  mkdirSync(join(root, 'content/maps/dream'), { recursive: true });
  for (const name of ['first', 'dream/second']) {
    writeFileSync(join(root, `content/maps/${name}.json`), JSON.stringify(drawnMap('#.s.#')));
  }
  const problems = await readMaps(root).catch((error) => error.message);
  rmSync(root, { recursive: true });
  expect(problems).toContain('map "first": layer "objects": there are too few ghost homes');
  expect(problems).toContain('map "dream/second": layer "objects": there are too few ghost homes');
});
