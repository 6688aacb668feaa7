import type { Node } from '../../engine/tree/Node';
import { AD_CUSTOM_RIGHT } from '../AdDefine';
import { WxCustomAdMgr } from '../weChat/WxCustomAdMgr';
import { bottomRowPlace } from './hostPlaces';

/** Only the host itself can draw them. */
export function hasCustomAds(): boolean {
  return WxCustomAdMgr.inst.isValid();
}

/** Whether the host's ad from an earlier showing can be used again. */
export function isCustomAdAlive(saveFlag: string): boolean {
  return Boolean(WxCustomAdMgr.inst.getCustomAd(saveFlag)?.inst);
}

export function showCustomAd(saveFlag: string): void {
  WxCustomAdMgr.inst.showCustomAd(saveFlag);
  WxCustomAdMgr.inst.normlCheck(saveFlag, true);
}

export function hideCustomAd(saveFlag: string): void {
  WxCustomAdMgr.inst.hideCustomAd(saveFlag);
  WxCustomAdMgr.inst.normlCheck(saveFlag, false);
}

/** Shows a row of five small ads, `raise` design pixels above a screen's bottom. The unit is its save flag too. */
export function showBottomRow(unit: string, screen: Node, scale: number, raise = 0): void {
  if (!isCustomAdAlive(unit)) {
    const style = { ...AD_CUSTOM_RIGHT.style, ...bottomRowPlace(screen, scale, raise) };
    WxCustomAdMgr.inst.createCustomAd(unit, { ...AD_CUSTOM_RIGHT, adUnitId: unit, adIntervals: null, style });
  }
  showCustomAd(unit);
}
