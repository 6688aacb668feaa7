import { afterEach, expect, test, vi } from 'vitest';
import { quickGame } from './quickGame';
import type { Runtime } from './runtime';

afterEach(() => void vi.unstubAllGlobals());

const kept = new Map<string, string>();
let isFull = false;
const write = (key: string, text: string): void => {
  if (isFull) throw new Error('full');
  kept.set(key, text);
};

const byName = {
  getStorageSync: ({ key }: { key: string }) => kept.get(key),
  setStorageSync: ({ key, value }: { key: string; value: string }) => write(key, value),
  deleteStorageSync: ({ key }: { key: string }) => kept.delete(key),
};
const byPlace = {
  getStorageSync: (key: string) => kept.get(String(key)) ?? '',
  setStorageSync: (key: string, text: string) => write(String(key), text),
  removeStorageSync: (key: string) => kept.delete(key),
};
const likeAPage = {
  getItem: (key: string) => kept.get(key) ?? null,
  setItem: write,
  removeItem: (key: string) => kept.delete(key),
};

test.each([
  ['by name', byName, undefined],
  ['by place', byPlace, undefined],
  ['like a page', {}, likeAPage],
])('texts outlast the game on a host that takes them %s, even when it is full', (_, methods, localStorage) => {
  vi.stubGlobal('localStorage', localStorage);
  kept.clear();
  isFull = false;
  const start = (): Runtime => quickGame(methods as unknown as Runtime);
  start().setStorageSync('record', 'coins');
  isFull = true;
  const host = start();
  expect([host.getStorageSync('record'), host.getStorageSync('other')]).toEqual(['coins', '']);
  expect(() => host.setStorageSync('record', 'more coins')).toThrow('full');
  host.removeStorageSync('record');
  expect(start().getStorageSync('record')).toBe('');
});

test('a host that may not be changed hears all other calls as itself', () => {
  const host = Object.freeze({
    provider: 'vivo',
    getProvider() {
      return this.provider;
    },
  });
  const { getProvider } = quickGame(host as unknown as Runtime) as unknown as typeof host;
  expect(getProvider()).toBe('vivo');
});
