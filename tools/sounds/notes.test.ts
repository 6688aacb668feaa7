import { expect, test } from 'vitest';
import { readNotes } from './notes';

test('a length holds until the next one, across rests, chords and bar lines', () => {
  const notes = readNotes('C4:.5 r G#4:2 |\n Bb3+D4.? tick:1!', 3);
  expect(notes.map(({ key, beat }) => [key, beat])).toEqual([
    [60, 0],
    [68, 1],
    [58, 3],
    [62, 3],
    [76, 5],
  ]);
  expect(notes.map((note) => note.velocity)).toEqual([88, 88, 72, 72, 104]);
  expect(notes[2]?.beats).toBe(1);
});

test.each([
  ['C4:3 | D4:2 | E4:4', 'bar 2'],
  ['H4:3', '"H4"'],
  ['C4:x', '"C4:x"'],
])('a slip in "%s" is named', (line, named) => {
  expect(() => readNotes(line, 3)).toThrow(named);
});
