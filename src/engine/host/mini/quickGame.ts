import type { Runtime } from './runtime';

/** Where the phone makers' hosts want something told in another way than WeChat. */
interface QuickHost {
  getStorageSync(options: { key: string }): unknown;
  setStorageSync(options: { key: string; value: string }): void;
  deleteStorageSync?(options: { key: string }): void;
  removeStorageSync?(options: { key: string }): void;
  clearStorageSync(): void;
  loadSubpackage(options: object): never;
  setClipboardData(options: object): void;
}

type Store = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear'>;

declare const localStorage: Store | undefined;

/** Lies in the store that works. */
const MARK = 'keepsTexts';

/**
 * One of the phone makers' hosts, as if it were WeChat: what the game and the operator's script ask of a host has the same
 * words everywhere.
 */
export function quickGame(host: Runtime): Runtime {
  const quick = host as unknown as QuickHost & Record<string, unknown>;
  let store: Store | undefined;
  const found = (): Store => {
    store ??= findStore(quick, host);
    return store;
  };
  const words: Partial<Runtime> & Record<string, unknown> = {
    getStorageSync: (key) => found().getItem(key) ?? '',
    setStorageSync: (key, text) => found().setItem(key, text),
    removeStorageSync: (key) => found().removeItem(key),
    clearStorageSync: () => found().clear(),
    // Huawei has another name for the name.
    loadSubpackage: (options) => quick.loadSubpackage({ ...options, subpackage: options.name }),
    setClipboardData: (options) => quick.setClipboardData({ ...options, text: options.data }),
  };
  // Not the host itself: it may refuse to be changed, and its methods may want to be called on it.
  return new Proxy({} as Runtime, {
    get(_, name: string) {
      if (name in words) return words[name];
      const own = quick[name];
      return typeof own === 'function' ? own.bind(host) : own;
    },
  });
}

/**
 * The hosts keep texts in three ways, and no list tells who has which. The one that once gave back what was written is
 * taken at every later start, even when it is full by then.
 */
function findStore(quick: QuickHost, host: Runtime): Store {
  const stores: Store[] = [
    {
      getItem: (key) => text(quick.getStorageSync({ key })),
      setItem: (key, value) => quick.setStorageSync({ key, value }),
      removeItem: (key) => (quick.deleteStorageSync ?? quick.removeStorageSync)?.call(quick, { key }),
      clear: () => quick.clearStorageSync(),
    },
    {
      getItem: (key) => text(host.getStorageSync(key)),
      setItem: (key, value) => host.setStorageSync(key, value),
      removeItem: (key) => host.removeStorageSync(key),
      clear: () => host.clearStorageSync(),
    },
  ];
  // Last: on some it may end with the game.
  if (typeof localStorage === 'object') stores.push(localStorage);
  const holds = (store: Store): boolean => {
    try {
      return store.getItem(MARK) === MARK;
    } catch {
      return false;
    }
  };
  const takes = (store: Store): boolean => {
    try {
      store.setItem(MARK, MARK);
    } catch {
      return false;
    }
    return holds(store);
  };
  const store = stores.find(holds) ?? stores.find(takes);
  if (!store) throw new Error('the host keeps no texts');
  return store;
}

const text = (kept: unknown): string | null => (typeof kept === 'string' ? kept : null);
