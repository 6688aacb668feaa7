/** What the host keeps of the browser for itself. The game finds none of it: see `onlyPromised.ts`. */
export const {
  FontFace,
  OffscreenCanvas,
  TextDecoder,
  TextEncoder,
  URL,
  WebSocket,
  XMLHttpRequest,
  createImageBitmap,
  fetch,
  indexedDB,
} = globalThis;

export const fonts = (globalThis as unknown as { fonts: FontFaceSet }).fonts;

/** Runs a script outside of all modules, as a page does. */
// biome-ignore lint/security/noGlobalEval: the host brings the game's code by itself.
export const runScript: (code: string) => unknown = globalThis.eval;

export const nextFrame = globalThis.requestAnimationFrame.bind(globalThis);

/** A worker's line to its page. */
export const page = {
  postMessage: globalThis.postMessage.bind(globalThis) as Worker['postMessage'],
  addEventListener: globalThis.addEventListener.bind(globalThis) as Worker['addEventListener'],
};
