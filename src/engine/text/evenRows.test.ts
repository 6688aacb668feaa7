import { expect, test } from 'vitest';
import { evenRows, type Letter } from './evenRows';

const SIZE = 10;

function rowsOf(text: string, letters: number, count: number): string[] {
  const all = [...text].map((letter): Letter => ({ text: letter, width: SIZE, mayBegin: true, isSpace: false }));
  const starts = evenRows(all, letters * SIZE, count) ?? [];
  return starts.map((start, i) => text.slice(start, starts[i + 1]));
}

test.each([
  { text: '数羊数到一半，羊全掉进了枯井。', letters: 10, rows: ['数羊数到一半，', '羊全掉进了枯井。'] },
  // Without a pause in reach, a particle still stays with its word.
  { text: '羊群掉进了枯井底', letters: 5, rows: ['羊群掉进了', '枯井底'] },
])('$text breaks where a reader pauses', ({ text, letters, rows }) => {
  expect(rowsOf(text, letters, rows.length)).toEqual(rows);
});
