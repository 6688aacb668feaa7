/*
 * Searches the prefabs as JSON text, which finds bundle names at any depth; finding none fails
 * too.
 */
import { expect, test } from 'vitest';
import load from './prefabs/scenes/load';
import tips from './prefabs/scenes/tips';

test('the loading page needs no other bundle, so it can say that they failed to load', () => {
  const used = [...JSON.stringify([load, tips]).matchAll(/"bundle":"(\w+)"/g)].map(([, bundle]) => bundle);
  expect(new Set(used)).toEqual(new Set(['start']));
});
