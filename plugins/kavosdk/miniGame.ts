/*
 * Does for the script what a page would do, by the host's own calls: storing, sending, watching
 * whether the game is in sight, and showing a line of text. The host is looked up anew for each
 * call, so nothing is held between them. Failures of storing and sending become plain values, and
 * callers need not catch them.
 */
import { findHost } from './findHost';
import type { HttpAnswer, Surroundings } from './surroundings';

/** What hosts without a page have in its place. */
interface Runtime {
  getStorageSync(key: string): unknown;
  setStorageSync(key: string, text: string): void;
  request(options: {
    url: string;
    method: string;
    header: Readonly<Record<string, string>>;
    data?: string;
    dataType: 'text';
    success(answer: { statusCode: number; data: string }): void;
    fail(error?: { errMsg?: string }): void;
  }): void;
  onShow(listener: () => void): void;
  onHide(listener: () => void): void;
  offShow(listener: () => void): void;
  offHide(listener: () => void): void;
  showToast(options: { title: string; icon: 'none' }): void;
}

/**
 * The cast hides that there may be no host. `read` and `write` catch what follows from that,
 * `send` makes it an error, and `watch` falls back on an empty object.
 */
const runtime = (): Runtime => findHost().app as unknown as Runtime;

export const miniGame: Surroundings = {
  read(key) {
    try {
      // An empty text becomes null, the answer for a key that holds nothing.
      return (runtime().getStorageSync(key) as string) || null;
    } catch {
      return null;
    }
  },

  write(key, text) {
    try {
      runtime().setStorageSync(key, text);
    } catch {
      // The host's store is full.
    }
  },

  send({ url, method, headers, body }) {
    return new Promise<HttpAnswer | 'timeout' | 'error'>((resolve) => {
      runtime().request({
        url,
        method,
        header: headers,
        data: body,
        dataType: 'text',
        // Any status counts as an answer, also 404 or 500. Only a request that fails altogether
        // takes the other way.
        success: ({ statusCode, data }) => resolve({ status: statusCode, text: data }),
        fail: (error) => resolve(/timeout/.test(error?.errMsg ?? '') ? 'timeout' : 'error'),
      });
    }).catch(() => 'error');
  },

  watch(show, hide) {
    // A host that is unknown here tells nothing.
    const app: Partial<Runtime> = runtime() ?? {};
    app.onShow?.(show);
    app.onHide?.(hide);
    // The host must get the very functions that it was given before, or it could not tell which to
    // drop.
    return () => {
      app.offShow?.(show);
      app.offHide?.(hide);
    };
  },

  /** The host itself holds the timers of a game that is out of sight. */
  isHidden: () => false,

  label(text) {
    if (text) runtime().showToast({ title: text, icon: 'none' });
  },
};
