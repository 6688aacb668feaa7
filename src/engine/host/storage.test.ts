import { afterEach, beforeEach, expect, test, vi } from 'vitest';

let complain: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  vi.resetModules();
  complain = vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** A browser's store with room for some letters. */
function stubStore(room: { letters: number }): Map<string, string> {
  const kept = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem(key: string, text: string) {
      if (text.length > room.letters) throw new DOMException('full', 'QuotaExceededError');
      kept.set(key, text);
    },
    removeItem: (key: string) => kept.delete(key),
    clear: () => kept.clear(),
  });
  return kept;
}

const STORES: [string, () => void][] = [
  ['missing', () => vi.stubGlobal('localStorage', undefined)],
  ['full', () => stubStore({ letters: 0 })],
  [
    'forbidden',
    () => {
      vi.stubGlobal('localStorage', undefined);
      Object.defineProperty(globalThis, 'localStorage', {
        configurable: true,
        get() {
          throw new DOMException('denied', 'SecurityError');
        },
      });
    },
  ],
];

test.each(STORES)('a store that is %s: texts last as long as the game, and one message says so', async (_, stub) => {
  stub();
  const { storage } = await import('./storage');
  expect(storage.read('a')).toBeNull();
  expect(storage.write('a', 'old')).toBe(false);
  expect(storage.write('a', 'new')).toBe(false);
  storage.write('b', 'other');
  expect(storage.read('a')).toBe('new');
  storage.remove('a');
  expect(storage.read('a')).toBeNull();
  storage.clear();
  expect(storage.read('b')).toBeNull();
  expect(complain).toHaveBeenCalledOnce();
});

test('what could not be read is not changed until it has been read', async () => {
  const kept = stubStore({ letters: 10 }).set('a', 'precious');
  const getItem = vi.spyOn(localStorage, 'getItem').mockImplementation(() => {
    throw new DOMException('denied', 'SecurityError');
  });
  const { storage } = await import('./storage');
  expect([storage.read('a'), storage.write('b', 'new')]).toEqual([null, false]);
  getItem.mockRestore();
  expect([storage.write('a', 'new'), storage.remove('a')]).toEqual([false, false]);
  storage.clear();
  expect([...kept]).toEqual([['a', 'precious']]);
  expect([storage.read('a'), storage.write('a', 'new')]).toEqual(['precious', true]);
});

test('a store that has room again takes the next text', async () => {
  const room = { letters: 3 };
  const kept = stubStore(room);
  const { storage } = await import('./storage');
  expect(storage.write('a', 'old')).toBe(true);
  expect(storage.write('a', 'newer')).toBe(false);
  expect([kept.get('a'), storage.read('a')]).toEqual(['old', 'newer']);
  room.letters = 10;
  expect(storage.write('a', 'newest')).toBe(true);
  expect([kept.get('a'), storage.read('a')]).toEqual(['newest', 'newest']);
});
