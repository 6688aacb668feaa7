import { watchOn } from '../../engine/host/presence';
import { stage } from '../../engine/Stage';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { host } from '../../platform/host';
import type { LaunchOptions } from '../../platform/MiniGameHost';

/** Tells when the player comes back and when they leave, by whoever knows best. Gives a function that ends this. */
export function watchShowAndHide(show: (launch?: LaunchOptions) => void, hide: () => void): () => void {
  const app = App.CHANNEL === Channel.WX ? host.weChat : App.CHANNEL === Channel.BYTE ? host.byteDance : undefined;
  if (!app) {
    stage.root.on('show', show);
    stage.root.on('hide', hide);
    return () => {
      stage.root.off('show', show);
      stage.root.off('hide', hide);
    };
  }
  if (App.CHANNEL === Channel.BYTE) {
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
