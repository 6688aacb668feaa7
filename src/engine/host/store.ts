/** The browser's store. It may be missing or forbidden, and then each of these throws. */
export const store = {
  getItem: (key: string): string | null => localStorage.getItem(key) ?? null,
  setItem: (key: string, text: string): void => localStorage.setItem(key, text),
  removeItem: (key: string): void => localStorage.removeItem(key),
  clear: (): void => localStorage.clear(),
};
