import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { Mp3Key } from '../../src/foundation/define/Const';
import { readNotes } from '../../tools/sounds/notes';
import { fileOf, scores } from './scores';

const FOLDER = join(import.meta.dirname, '../bundles/sound/sounds');
const NEVER_PLAYED: string[] = [Mp3Key.NOTICE, Mp3Key.GAME_START];

const files = ['music', 'effect'].flatMap((kind) => readdirSync(join(FOLDER, kind)).map((name) => `${kind}/${name}`));

test('every key that is played has its score and its file, and there are no others', () => {
  const paths = Object.values(Mp3Key)
    .filter((key) => !NEVER_PLAYED.includes(key))
    .map((key) => `${key === Mp3Key.BACK_GROUND ? 'music' : 'effect'}/${key}`);
  expect(Object.keys(scores).sort()).toEqual(paths.sort());
  expect(files.toSorted()).toEqual(paths.map(fileOf).sort());
});

test('all sounds together stay a small download', () => {
  expect(files.reduce((sum, file) => sum + statSync(join(FOLDER, file)).size, 0)).toBeLessThan(1_500_000);
});

test.each(Object.entries(scores))('the notes of %s can be read, and lie within its loop', (_path, score) => {
  const { parts = [], tempo = 120, loop = Number.POSITIVE_INFINITY } = score;
  for (const { beat, beats } of parts.flatMap((part) => readNotes(part.notes, score.beatsPerBar))) {
    expect(((beat + beats) * 60) / tempo).toBeLessThanOrEqual(loop);
  }
});
