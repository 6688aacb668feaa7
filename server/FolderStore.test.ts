import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { FolderStore } from './FolderStore';

test('a folder keeps its texts for the next server, gives each number once, and forgets what was for a while', async () => {
  const path = mkdtempSync(join(tmpdir(), 'store-'));
  const [store, other] = [new FolderStore(path), new FolderStore(path)];
  await store.set('record', '{"power":3}');
  await store.set('notice', 'here', 0.01);
  const numbers = await Promise.all(Array.from({ length: 10 }, (_, n) => (n % 2 ? store : other).count('players')));
  const added = await Promise.all([store, other].map((each, n) => each.add('secret', `${n}`)));
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(await Promise.all(['record', 'notice'].map((key) => other.get(key)))).toEqual(['{"power":3}', undefined]);
  expect([new Set(numbers).size, added.filter(Boolean)]).toEqual([10, [true]]);
  rmSync(path, { recursive: true });
});
