import { report } from './report';
import { store } from './store';

/** What the host didn't take. It stays readable until the game ends. */
const unsaved = new Map<string, string>();
/** Keys that couldn't be read when they were last asked for. They may hold anything, so they are left alone. */
const unreadable = new Set<string>();
let isReported = false;

/** The store may be missing, full, or forbidden, as in some private windows: any use of it can throw. */
function succeeds(use: () => void): boolean {
  try {
    use();
    return true;
  } catch (error) {
    if (!isReported)
      report(new Error("This device doesn't save: what is new is lost when the game ends.", { cause: error }));
    isReported = true;
    return false;
  }
}

function mayChange(key: string): boolean {
  return !unreadable.has(key) && storage.readStored(key) !== undefined;
}

/** Texts that outlast the game. Nothing here throws. */
export const storage = {
  read(key: string): string | null {
    return unsaved.get(key) ?? storage.readStored(key) ?? null;
  },

  /** What the next start and the game's other pages would find. Undefined when the store can't be read. */
  readStored(key: string): string | null | undefined {
    let text: string | null | undefined;
    if (succeeds(() => (text = store.getItem(key) ?? null))) unreadable.delete(key);
    else unreadable.add(key);
    return text;
  },

  /** Whether the text will still be there at the next start. */
  write(key: string, text: string): boolean {
    const isWritten = mayChange(key) && succeeds(() => store.setItem(key, text));
    if (isWritten) unsaved.delete(key);
    else unsaved.set(key, text);
    return isWritten;
  },

  /** Whether it will be gone at the next start. */
  remove(key: string): boolean {
    unsaved.delete(key);
    return mayChange(key) && succeeds(() => store.removeItem(key));
  },

  clear(): void {
    unsaved.clear();
    if (!unreadable.size) succeeds(() => store.clear());
  },
};
