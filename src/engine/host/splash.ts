/**
 * The page's own first picture, which index.html shows before any script has come. It can also say that the game
 * doesn't start, with a button that loads the page anew, and does so by itself when the scripts fail or take too long.
 */
export const splash = {
  /** All scripts are there. What is still missing are files, and their downloads notice a stall themselves. */
  awaitFiles(): void {
    element()?.setAttribute('data-state', 'files');
  },

  offerRetry(): void {
    element()?.setAttribute('data-state', 'failed');
  },

  remove(): void {
    element()?.remove();
  },
};

const element = (): Element | null => document.querySelector('#splash');
