import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { LIMITS, limitsFrom } from './limits';

test('the environment sets a limit or a rate, and what makes no sense is refused', () => {
  const limits = limitsFrom({ LIMIT_ROOMS: '300', LIMIT_CHATS: '0.5,5', LIMIT_LINES: '' });
  expect(limits).toEqual({ ...LIMITS, ROOMS: 300, CHATS: { perSecond: 0.5, atOnce: 5 } });
  for (const text of ['many', '0', '-1', '1,2', 'NaN'])
    expect(() => limitsFrom({ LIMIT_ROOMS: text })).toThrow('LIMIT_ROOMS');
  for (const text of ['5', '1,2,3', '5,']) expect(() => limitsFrom({ LIMIT_CHATS: text })).toThrow('LIMIT_CHATS');
  expect(() => limitsFrom({ LIMIT_ROMS: '300' })).toThrow('LIMIT_ROMS');
});

test('an operator reads of each limit, with its usual value', () => {
  const readme = readFileSync(join(import.meta.dirname, 'README.md'), 'utf8');
  const listed = [...readme.matchAll(/^\| `(LIMIT_\w+)` +\| ([\d.,]+) +\|/gm)].map(([, name, value]) => [name, value]);
  const usual = Object.entries(LIMITS).map(([name, value]) => {
    return [`LIMIT_${name}`, typeof value === 'object' ? `${value.perSecond},${value.atOnce}` : String(value)];
  });
  expect(listed).toEqual(usual);
});
