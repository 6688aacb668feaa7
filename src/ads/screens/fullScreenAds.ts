/*
 * Runs the full-screen ads that go with a screen's opening and closing. The channel's
 * `interstitialAfter` and its tables of screens choose the interstitials, while the pacing
 * managers are called for every screen and decide for themselves.
 */
import { GameMgr } from '../../app/GameMgr';
import { App } from '../../foundation/channels/App';
import type { UI } from '../../foundation/define/UIDefine';
import { KsMgr } from '../kuaishou/KsMgr';
import { GfMgr } from '../pacing/GfMgr';
import { IosMgr } from '../pacing/IosMgr';
import { OvxMgr } from '../pacing/OvxMgr';
import { VivoMgr } from '../vivo/VivoMgr';

/** Each of them acts on its own channel only. */
const pacers = () => [IosMgr.inst, KsMgr.inst, GfMgr.inst];

export function insertAdjustUI(key: UI): void {
  if (App.ads.interstitialAfter === 'time' && App.OPEN_UI_INSERT[key]) GameMgr.inst.showByteInsertAd(key);
}

export function afterShow(key: UI): void {
  for (const pacer of pacers()) pacer.setIsPlayVideo(false);
  OvxMgr.inst.showFullAd(key);
}

export function beforeClose(key: UI): void {
  VivoMgr.inst.hideBanner(key);
  // Two passes, so that the video flag is down in all pacers before the first of them is asked for
  // an ad.
  for (const pacer of pacers()) pacer.setIsPlayVideo(false);
  for (const pacer of pacers()) pacer.showFull(key);
  if (!App.CLOSE_UI_INSERT[key]) return;
  if (App.ads.interstitialAfter === 'screens') GameMgr.inst.showWXInsertAd(key);
  if (App.ads.interstitialAfter === 'time') GameMgr.inst.showByteInsertAd(key);
}
