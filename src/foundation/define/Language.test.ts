import { expect, test } from 'vitest';
import { readMarks } from '../../engine/text/marks';
import { Lg } from './Language';

function texts(entry: unknown): string[] {
  return typeof entry === 'string' ? [entry] : Object.values(entry as object).flatMap(texts);
}

const marked = texts(Lg).filter((text) => text.includes('<'));

test('there are texts with marks', () => expect(marked).not.toEqual([]));

test.each(marked)('players see the words of %j and none of its marks', (text) => {
  const shown = readMarks(text, 30).map((part) => ('text' in part ? part.text : ''));
  expect(shown.join('')).toBe(text.replace(/<[^>]*>/g, ''));
});
