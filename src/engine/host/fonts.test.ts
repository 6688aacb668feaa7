import { expect, test, vi } from 'vitest';
import { loadGameFont } from './fonts';

test('a page that can not have the font goes on without it, and says so', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const FontFace = vi.fn(function (this: object) {
    return Object.assign(this, { load: () => Promise.reject(new Error('lost')) });
  });
  vi.stubGlobal('FontFace', FontFace);
  await loadGameFont();
  expect(String(log.mock.calls[0]?.[0])).toContain('kuaile.woff2');
  vi.unstubAllGlobals();
  log.mockRestore();
});
