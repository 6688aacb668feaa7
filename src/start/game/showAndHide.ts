import { watchOn } from '../../engine/host/presence';
import { stage } from '../../engine/Stage';
import { App } from '../../foundation/channels/App';
import { host } from '../../platform/host';
import type { LaunchOptions } from '../../platform/MiniGameHost';

/** Tells when the player comes back and when they leave, by whoever knows best. Gives a function that ends this. */
export function watchShowAndHide(show: (launch?: LaunchOptions) => void, hide: () => void): () => void {
  const app = App.host.app();
  if (!app) {
    stage.root.on('show', show);
    stage.root.on('hide', hide);
    return () => {
      stage.root.off('show', show);
      stage.root.off('hide', hide);
    };
  }
  if (app === host.byteDance) {
    app.offShow();
    app.offHide();
    watchOn();
  }
  app.onShow(show);
  app.onHide(hide);
  return () => {
    app.offShow(show);
    app.offHide(hide);
  };
}
