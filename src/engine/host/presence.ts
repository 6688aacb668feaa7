/** When the player last touched the game, in milliseconds. Without a touch for long, what changes is nobody's doing. */
export const hand = { touchedAt: 0 };

/** Whether the page lies behind another one. Where there is no page, it doesn't. */
export function isPageHidden(): boolean {
  return globalThis.document?.hidden === true;
}

/**
 * Tells of every sign that the player turns to this page or away from it, so often several times in a row. Hiding and
 * showing are not enough: two windows can show side by side, and some browsers close a page without hiding it.
 */
export function watchPresence(arrive: () => void, leave: () => void): void {
  const { document, window } = globalThis;
  if (!document || !window) return;
  document.addEventListener('visibilitychange', () => (document.hidden ? leave() : arrive()));
  window.addEventListener('pageshow', () => document.hidden || arrive());
  window.addEventListener('pagehide', leave);
  window.addEventListener('focus', arrive);
  window.addEventListener('blur', leave);
  // Before the game hears of the touch, and also in a frame, to which a touch need not give the focus.
  window.addEventListener('pointerdown', arrive, { capture: true });
}

/** To be called after a host was told to forget everyone who listens to it. A page can't be told that. */
export function watchOn(): void {}
