import { afterEach, expect, test, vi } from 'vitest';
import { loadGameFont, loadOtherLetters } from './fonts';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('a page that can not have a font goes on without it, says so, and gets it when it asks again', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const fonts = new Set();
  const load = vi.fn().mockRejectedValue(new Error('lost'));
  const FontFace = vi.fn(function (this: object) {
    return Object.assign(this, { load });
  });
  vi.stubGlobal('FontFace', FontFace);
  vi.stubGlobal('document', { fonts });
  await loadGameFont();
  expect(String(log.mock.calls[0]?.[0])).toContain('kuaile.woff2');
  expect([await loadOtherLetters(), fonts.size]).toEqual([false, 0]);
  load.mockResolvedValue('letters');
  expect([await loadOtherLetters(), fonts]).toEqual([true, new Set(['letters'])]);
});
