import { GameMgr } from '../../app/GameMgr';
import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import type { UI } from '../../foundation/define/UIDefine';

/** The channel has banners, and the player has played long enough for them. */
export function isBannerTime(): boolean {
  const start = App.SHOW_BANNER_START_TIME;
  return App.SHOW_BANNER && (start === 0 || GameMgr.inst.getPlayGameTime() >= start);
}

/** A custom ad stands in for this screen's banner, not the list of our games. */
export function allowsCustomAd(key: UI): boolean {
  return App.BANNER_UI[key]?.allowCustomViewWhenMP ?? false;
}

/** The operator wants that custom ad even while the banner shows: above it. */
export function stacksOnBanner(key: UI): boolean {
  return allowsCustomAd(key) && Boolean(getLimitConfig().qtysqm);
}
