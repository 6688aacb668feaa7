/*
 * Serves the script on a web page: `localStorage` keeps, `fetch` sends, the document's visibility
 * tells whether the player is there, and a paragraph shows the text. Storing and sending give null
 * or a word instead of throwing. The paragraph is the one state kept between calls.
 */
import type { Surroundings } from './surroundings';

/** Milliseconds without an answer after which none is expected any more. The hosts wait as long. */
const PATIENCE = 60_000;

let words: HTMLElement | undefined;

export const page: Surroundings = {
  read(key) {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  },

  write(key, text) {
    try {
      localStorage.setItem(key, text);
    } catch {
      // Some private windows store nothing.
    }
  },

  async send({ url, body, ...request }) {
    const patience = new AbortController();
    const timer = setTimeout(() => patience.abort(), PATIENCE);
    try {
      const answer = await fetch(url, {
        ...request,
        body: request.method === 'GET' ? undefined : body,
        signal: patience.signal,
      });
      // The body is awaited inside the `try`, so the timer covers it too: an answer whose text
      // stalls is still a timeout.
      return { status: answer.status, text: await answer.text() };
    } catch {
      // An abort comes only from the timer, so it tells a timeout from a line that failed.
      return patience.signal.aborted ? 'timeout' : 'error';
    } finally {
      clearTimeout(timer);
    }
  },

  watch(show, hide) {
    // Taken from `globalThis`, as naming a missing global directly would throw. Without a document
    // nothing is watched.
    const { document } = globalThis;
    const turn = (): void => (document.hidden ? hide() : show());
    document?.addEventListener('visibilitychange', turn);
    return () => document?.removeEventListener('visibilitychange', turn);
  },

  isHidden: () => globalThis.document?.hidden === true,

  label(text = '') {
    // Made at the first call and used again after that, so `document.body` must exist by then.
    words ??= document.body.appendChild(document.createElement('p'));
    words.style.cssText =
      'position: fixed; z-index: 1; top: 90px; left: 50px; margin: 0; color: #fff; font: 20px sans-serif; pointer-events: none';
    words.textContent = text;
  },
};
