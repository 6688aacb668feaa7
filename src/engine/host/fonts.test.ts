import { afterEach, expect, test, vi } from 'vitest';
import { loadGameFont, loadOtherLetters } from './fonts';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('a page that can not have a font goes on without it, says so, and gets what is missing when it asks again', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const fonts = new Set<FontFace>();
  const asked: string[] = [];
  let lost = /kuaile/;
  class Face {
    constructor(
      _: string,
      readonly source: string,
    ) {
      asked.push(source);
    }
    async load(): Promise<this> {
      if (lost.test(this.source)) throw new Error('lost');
      return this;
    }
  }
  vi.stubGlobal('FontFace', Face);
  vi.stubGlobal('document', { fonts });
  const sources = (): string[] => [...fonts].map((face) => (face as unknown as Face).source);
  const [chinese, latin, others] = ['kuaile', 'lilita', 'kuaile.others'].map((file) => `url(fonts/${file}.woff2)`);
  expect([await loadGameFont(), await loadOtherLetters(), sources()]).toEqual([false, false, [latin]]);
  expect(String(log.mock.calls[0]?.[0])).toContain('kuaile.woff2');
  lost = /others/;
  // Of two fonts with the same letters, the later one writes them.
  expect([await loadGameFont(), await loadOtherLetters(), sources()]).toEqual([true, false, [chinese, latin]]);
  lost = /none/;
  expect([await loadGameFont(), await loadOtherLetters()]).toEqual([true, true]);
  expect(asked).toEqual([chinese, latin, others, chinese, others, others]);
});
