import { report } from './report';

/** What the host didn't take. It stays readable until the game ends. */
const unsaved = new Map<string, string>();
let isReported = false;

/** Undefined where there is no store, or where it is forbidden, as in some private windows. */
function find(): Storage | undefined {
  try {
    return localStorage;
  } catch {
    return undefined;
  }
}

/** Texts that outlast the game. */
export const storage = {
  read(key: string): string | null {
    return unsaved.get(key) ?? find()?.getItem(key) ?? null;
  },

  /** Whether the text will still be there at the next start. */
  write(key: string, text: string): boolean {
    try {
      localStorage.setItem(key, text);
      unsaved.delete(key);
      return true;
    } catch (error) {
      unsaved.set(key, text);
      if (!isReported)
        report(new Error("This device doesn't save: what is new is lost when the game ends.", { cause: error }));
      isReported = true;
      return false;
    }
  },

  remove(key: string): void {
    unsaved.delete(key);
    find()?.removeItem(key);
  },

  clear(): void {
    unsaved.clear();
    find()?.clear();
  },
};
