/*
 * Checks where short texts break, with equally wide letters that all allow a break, so that only
 * the costs in `evenRows` decide.
 */
import { expect, test } from 'vitest';
import { addWord, evenRows, type Letter } from './evenRows';

const SIZE = 10;

function rowsOf(text: string, letters: number, count: number): string[] {
  const all = [...text].map((letter): Letter => ({ text: letter, width: SIZE, mayBegin: true, isSpace: false }));
  const starts = evenRows(all, letters * SIZE, count) ?? [];
  return starts.map((start, i) => text.slice(start, starts[i + 1]));
}

// The first text splits 7 and 8: 0.49 + 0.64 = 1.13, while 8 and 7 adds 0.08 for missing the
// pause.
test.each([
  { text: '数羊数到一半，羊全掉进了枯井。', letters: 10, rows: ['数羊数到一半，', '羊全掉进了枯井。'] },
  // Without a pause in reach, a particle still stays with its word.
  { text: '羊群掉进了枯井底', letters: 5, rows: ['羊群掉进了', '枯井底'] },
])('$text breaks where a reader pauses', ({ text, letters, rows }) => {
  expect(rowsOf(text, letters, rows.length)).toEqual(rows);
});

test("a word of the game's own stays whole as well", () => {
  const rows = (): string[] => rowsOf('一只新的噬眠者进入了宿舍', 10, 2);
  expect(rows()).toEqual(['一只新的噬眠', '者进入了宿舍']);
  // Own words stay known afterwards, so the order matters. Splitting 6 and 6 rises from 0.8 to
  // 1.3, and 7 and 5 wins with 0.82.
  addWord('噬眠者');
  expect(rows()).toEqual(['一只新的噬眠者', '进入了宿舍']);
});
