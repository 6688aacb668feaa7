/*
 * Adds a portal to the ads of the base class and keeps one loaded ahead of its use. Starting up
 * creates it, showing uses it, and closing it brings the next. One field holds the current portal,
 * and callbacks compare themselves with it before they change anything.
 */
import { attempt } from '../../engine/host/report';
import { Lg } from '../../foundation/define/Language';
import type { InterstitialAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { Ad } from '../AdDefine';
import { isHostSince } from '../quickGame/hostVersion';
import { MakerAds } from '../quickGame/MakerAds';
import { NativeAds } from '../quickGame/NativeAds';

const PORTAL_SINCE = 1076;

/** OPPO's ads. One of them is its portal, a box of other games. */
export class OppoAdMgr extends MakerAds {
  protected readonly bannerSince = 1051;
  protected readonly nativeSince = 1051;
  protected readonly natives = new NativeAds(this.place);
  private _portalAdInst: InterstitialAd | undefined;

  override init(): void {
    super.init();
    this.createPortal();
  }

  /** Whether the menu can offer the portal. */
  override isValid(): boolean {
    // Without a quick-game host no version is asked for, so this can be true where no portal can
    // be created.
    return Ad.SLICED !== '' && (!host.quickGame || isHostSince(PORTAL_SINCE));
  }

  override ctrlPortalVis(visible: boolean): void {
    if (!visible) return this.destroyPortal();
    const later = (): void => FlashTextMgr.toast(Lg.AD.PORTAL_LATER);
    // A failed load has emptied the field, so a tap tries once more. The new portal is shown
    // without waiting for its load; if that fails, the player gets the toast.
    if (!this._portalAdInst) this.createPortal();
    const portal = this._portalAdInst;
    if (portal) portal.show().catch(later);
    else later();
  }

  /** It is loaded before anybody wants it, and made anew once it was closed. */
  private createPortal(): void {
    this.destroyPortal();
    if (!this.isValid()) return;
    const portal = attempt(() => host.quickGame?.createGamePortalAd?.({ adUnitId: Ad.SLICED }));
    if (!portal) return;
    this._portalAdInst = portal;
    // A late callback of a portal that has been replaced must not touch its successor.
    const isStillThere = (): boolean => this._portalAdInst === portal;
    portal.onClose(() => {
      if (isStillThere()) this.createPortal();
    });
    portal.load().catch(() => {
      if (isStillThere()) this._portalAdInst = undefined;
    });
  }

  private destroyPortal(): void {
    const portal = this._portalAdInst;
    // Emptied before the destroying, so that a close event set off by it finds another state and
    // creates no new portal.
    this._portalAdInst = undefined;
    attempt(() => portal?.destroy());
  }
}
