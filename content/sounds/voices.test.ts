import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { readSheet } from '../../tools/content/tables/readSheet';
import schema from '../tables/schema';

const { rows } = await readSheet('.', 'content/tables/voice.csv', schema.voice);
const SOUNDS = join(import.meta.dirname, 'remote');

test('every line of the chat has its sound, and every sound its line', () => {
  expect(readdirSync(SOUNDS).sort()).toEqual(rows.map(({ music }) => `${music}.mp3`).sort());
});

test.each([
  ['a room', '1', 8],
  ['a match', '2', 21],
])('whoever plays there finds the list of %s full', (_place, state, places) => {
  for (const gender of ['1', '2']) {
    for (const side of ['ghost', 'people']) {
      const lines = rows.filter((row) => row.state === state && row.gender === gender && row[side] === '1');
      expect(lines.length, `${side}, gender ${gender}`).toBeGreaterThanOrEqual(places);
    }
  }
});
