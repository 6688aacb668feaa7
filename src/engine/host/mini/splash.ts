import { refuse } from './refuse';
import { drawSplash, runtime } from './runtime';

/** The package's first file has drawn it before this code came. */
export const splash = {
  /** The renderer has wiped the screen by now, and there is nothing yet that it could draw. */
  awaitFiles(): void {
    drawSplash();
  },

  remove(): void {},

  offerRetry(error: unknown): void {
    // What the host tells of its files and of the network is a plain error. These mean that something is missing here.
    if (error instanceof TypeError || error instanceof ReferenceError) return refuse(runtime);
    runtime.showModal({
      content: '网络好像睡着了，请检查网络后再试一次',
      showCancel: false,
      confirmText: '再试一次',
      success: () => runtime.restartMiniProgram?.({}),
    });
  },
};
