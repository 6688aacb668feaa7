import { attempt } from '../../engine/host/report';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { host } from '../../platform/host';
import type { QuickNativeAd } from '../../platform/quickGame/QuickGameAds';
import type { NativeAdRecord, SaveFlag } from '../NativeAdRecord';
import type { BannerOrNative } from './BannerOrNative';

interface Request {
  readonly saveFlag: SaveFlag;
  readonly ad: QuickNativeAd;
  adList: readonly NativeAdRecord[];
}

/**
 * Native ads that a phone maker's host delivers as data, one at a time. Each request is answered by one `NATIVE_AD_FILL` with
 * its own flag, unless another one or `destroy` has ended it before.
 */
export class NativeAds {
  private current: Request | undefined;
  /** A tap can come after the ad's data have gone. */
  private lastShown: Request | undefined;

  /** While there is an ad, banners stay away from its place. */
  constructor(private readonly place?: BannerOrNative) {}

  request(saveFlag: SaveFlag, unitId: string): void {
    this.drop();
    this.place?.take('native');
    const ad = attempt(() => host.quickGame?.createNativeAd?.({ adUnitId: unitId }));
    if (!ad) return this.answer(saveFlag, [], unitId);
    const request: Request = { saveFlag, ad, adList: [] };
    this.current = request;
    let isAnswered = false;
    const answer = (adList: readonly NativeAdRecord[]): void => {
      if (isAnswered || this.current !== request) return;
      isAnswered = true;
      request.adList = adList;
      this.answer(saveFlag, adList, unitId);
    };
    ad.onLoad((told) => answer(told?.adList ?? []));
    ad.onError(() => answer([]));
    attempt(
      () => ad.load(),
      () => answer([]),
    );
  }

  /** Ends the request of this flag: a late answer shows nothing. */
  destroy(saveFlag: SaveFlag): void {
    if (this.current?.saveFlag === saveFlag) this.drop();
  }

  reportShow(adId: string): void {
    const { current } = this;
    if (!current || !has(current, adId)) return;
    if (this.lastShown !== current) attempt(() => this.lastShown?.ad.destroy());
    this.lastShown = current;
    attempt(() => current.ad.reportAdShow({ adId }));
  }

  reportClick(adId: string): void {
    const request = [this.current, this.lastShown].find((each) => each && has(each, adId));
    attempt(() => request?.ad.reportAdClick({ adId }));
  }

  private answer(saveFlag: SaveFlag, adList: readonly NativeAdRecord[], unitId: string): void {
    const isFilled = adList.length > 0;
    if (!isFilled) this.place?.giveBack('native');
    EventMgr.inst.fire(Evt.NATIVE_AD_FILL, saveFlag, isFilled ? adList : null, unitId);
  }

  private drop(): void {
    const { current } = this;
    if (!current) return;
    this.current = undefined;
    // The last one shown stays until there is another: its click may still be on the way.
    if (this.lastShown !== current) attempt(() => current.ad.destroy());
    this.place?.giveBack('native');
  }
}

function has({ adList }: Request, adId: string): boolean {
  return adList.some((ad) => ad.adId === adId);
}
