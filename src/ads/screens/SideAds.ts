/*
 * Fills the places at a screen's sides with the host's custom ads or with columns of our own
 * games; a remote switch picks which. Host ads that were put up are kept by save flag in one map.
 * While it holds something, another showing does nothing; hiding takes down what it lists, and the
 * status handler uses it to find the slot of an event. Where that handler listens, a failed ad
 * gives way to the column of its slot.
 */
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import type { CustomAdSlot, CustomAdSlots } from '../../foundation/channels/CustomAdSlot';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { BaseView } from '../../ui/views/BaseView';
import type { CustomAdEntry, CustomAdRequest } from '../weChat/CustomAd';
import { WxCustomAdMgr } from '../weChat/WxCustomAdMgr';
import { hasCustomAds, hideCustomAd, isCustomAdAlive, showCustomAd } from './customAds';
import { getCustomAdStyle, SIDE_AD } from './hostPlaces';
import { coversContent } from './roomBelow';
import { SideList } from './SideList';

/** WeChat: the ads on both sides of the screens in `SP_CUSTOM_UI`, or columns of our own games in their places. */
export class SideAds {
  /** The host's ads that show, each with the slot that it lies in. */
  private readonly _spCustomSaveFlags = new Map<string, CustomAdSlot | undefined>();
  private readonly lists = new Map<CustomAdSlot, SideList>();

  constructor(private readonly view: BaseView) {}

  show(): void {
    const slots = App.SP_CUSTOM_UI[this.view.uiKey];
    if (!slots || this._spCustomSaveFlags.size > 0 || !this.view.node.active) return;
    if (getLimitConfig().dcgm) for (const slot of slots) this.listOf(slot)?.show();
    else if (hasCustomAds()) this.showHostAds(slots);
  }

  /** Goes by what shows, not by the switches: those may have changed since. */
  hide(): void {
    const saveFlags = [...this._spCustomSaveFlags.keys()];
    // Emptied before the ads are hidden, so that a status event finds no slot from here on and
    // can't bring up a column on a closing screen. The keys had to be copied first for the loop
    // below.
    this._spCustomSaveFlags.clear();
    EventMgr.inst.remove(Evt.WX_CUSTOM_AD_STATUS, this.onDealWxSpCustomAd, this.view);
    for (const saveFlag of saveFlags) hideCustomAd(saveFlag);
    for (const list of this.lists.values()) list.hide();
  }

  private showHostAds(slots: CustomAdSlots): void {
    // A slot without a unit, or whose ad would cover content, gives undefined; the empty array in
    // its stead makes `flatMap` drop it.
    const requests = slots.flatMap((slot) => this.requestFor(slot) ?? []);
    if (requests.length === 0) return;
    const ads = WxCustomAdMgr.inst;
    for (const [saveFlag, options] of Object.entries(ads.getNormalViewCustomDatas(requests) ?? {})) {
      // Slots that share an ad unit all resolve to the first of them, so a failure brings up that
      // slot's column.
      const slot = slots.find(({ adId }) => adId === options.adUnitId);
      this._spCustomSaveFlags.set(saveFlag, slot);
      // Another screen with the same ad may have it elsewhere.
      const { left, top } = ads.getCustomAd(saveFlag)?.data.style ?? {};
      // An ad that doesn't exist yet has no style, so it counts as out of place and is made below.
      const isInPlace = left === options.style.left && top === options.style.top;
      if (!isCustomAdAlive(saveFlag) || !isInPlace) {
        ads.resetCustomAd(saveFlag);
        ads.createCustomAd(saveFlag, options);
      }
      showCustomAd(saveFlag);
    }
    // The first slot's `checkErr` decides for the whole screen: without it no column replaces a
    // failed ad.
    if (!slots[0].checkErr || this._spCustomSaveFlags.size === 0) return;
    EventMgr.inst.on(Evt.WX_CUSTOM_AD_STATUS, this.onDealWxSpCustomAd, this.view);
  }

  private requestFor(slot: CustomAdSlot): CustomAdRequest | undefined {
    if (!slot.adId) return undefined;
    const style = getCustomAdStyle(slot, this.markerOf(slot));
    if (coversContent(this.view, { ...style, ...SIDE_AD })) return undefined;
    return { adId: slot.adId, adIntervals: null, style, extraData: { ui: this.view.uiKey, saveFlag: '' } };
  }

  private markerOf({ consultName }: CustomAdSlot): Node | undefined {
    return consultName ? this.view.entries[consultName] : undefined;
  }

  /** A slot without a marker has no place for one. */
  private listOf(slot: CustomAdSlot): SideList | undefined {
    const marker = this.markerOf(slot);
    if (marker && !this.lists.has(slot)) this.lists.set(slot, new SideList(this.view, marker, slot.listNum ?? 0));
    return this.lists.get(slot);
  }

  /**
   * A field with an arrow function, so that `on` and `remove` get the same function and `this`
   * stays this object. Ads of other screens aren't in the map and change nothing here.
   */
  private readonly onDealWxSpCustomAd = ({ data }: CustomAdEntry, ok: boolean): void => {
    const slot = data.extraData && this._spCustomSaveFlags.get(data.extraData.saveFlag);
    const list = slot && this.listOf(slot);
    if (ok) list?.hide();
    else if (!list?.isShown) list?.show();
  };
}
