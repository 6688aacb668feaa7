/**
 * The page's own first picture, which index.html shows before any script has come. It can also say that the game
 * doesn't start, with a button that loads the page anew, and does so by itself when the scripts fail or take too long.
 */
export const splash = {
  /** All scripts are there. What is still missing are files, and their downloads notice a stall themselves. */
  awaitFiles(): void {
    show('files');
  },

  offerRetry(_reason: unknown): void {
    show('failed');
  },

  remove(): void {
    element()?.remove();
  },
};

const element = (): HTMLElement | null => document.querySelector('#splash');

function show(state: 'files' | 'failed'): void {
  const splash = element();
  // Where the browser is too old, the network isn't to blame.
  if (splash && splash.dataset.state !== 'outdated') splash.dataset.state = state;
}
