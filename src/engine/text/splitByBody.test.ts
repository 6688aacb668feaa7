/*
 * Checks which neighbouring letters `splitByBody` keeps in one part.
 */
import { expect, test } from 'vitest';
import { splitByBody } from './splitByBody';

test.each([
  ['letters that are equally open stay together', '门口雪', ['门口', '雪']],
  ['one that is written in two halves stays whole', '雪👻门', ['雪', '👻门']],
  ['an accent stays on its letter', '门雪\u0301', ['门雪\u0301']],
  ['a text that runs backwards stays whole', '\u202e雪门', ['\u202e雪门']],
])('%s', (_, text, parts) => {
  // Only the grouping is compared; the shares themselves stay free to change.
  expect(splitByBody(text).map(({ letters }) => letters)).toEqual(parts);
});
