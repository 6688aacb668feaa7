import { runtime } from './runtime';

export const store = {
  getItem: (key: string): string | null => (runtime.getStorageSync(key) as string) || null,
  setItem: (key: string, text: string): void => runtime.setStorageSync(key, text),
  removeItem: (key: string): void => runtime.removeStorageSync(key),
  clear: (): void => runtime.clearStorageSync(),
};
