import { attempt } from '../../engine/host/report';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { host } from '../../platform/host';
import type { QuickNativeAd } from '../../platform/quickGame/QuickGameAds';
import type { NativeAdRecord, SaveFlag } from '../NativeAdRecord';
import type { BannerOrNative } from './BannerOrNative';

interface Request {
  readonly ad: QuickNativeAd;
  adList: readonly NativeAdRecord[];
}

/**
 * Native ads that a phone maker's host delivers as data, one for each flag. Each request is answered by one `NATIVE_AD_FILL`
 * with its own flag, unless the next one of that flag or `destroy` has ended it before.
 */
export class NativeAds {
  private readonly requests = new Map<SaveFlag, Request>();
  /** A tap can come after the ad's data have gone. */
  private lastShown: Request | undefined;

  /** While there is an ad, banners stay away from its place. */
  constructor(private readonly place?: BannerOrNative) {}

  request(saveFlag: SaveFlag, unitId: string): void {
    this.destroy(saveFlag);
    let isAnswered = false;
    const answer = (adList: readonly NativeAdRecord[]): void => {
      if (isAnswered || this.requests.get(saveFlag) !== request) return;
      isAnswered = true;
      if (request) request.adList = adList;
      const isFilled = adList.length > 0;
      if (!isFilled) this.destroy(saveFlag);
      EventMgr.inst.fire(Evt.NATIVE_AD_FILL, saveFlag, isFilled ? adList : null, unitId);
    };
    const ad = attempt(() => host.quickGame?.createNativeAd?.({ adUnitId: unitId }));
    const request: Request | undefined = ad && { ad, adList: [] };
    if (!request) return answer([]);
    this.requests.set(saveFlag, request);
    this.place?.take('native');
    request.ad.onLoad((told) => answer(told?.adList ?? []));
    request.ad.onError(() => answer([]));
    attempt(
      () => request.ad.load(),
      () => answer([]),
    );
  }

  /** Ends the request of this flag: a late answer shows nothing. */
  destroy(saveFlag: SaveFlag): void {
    const request = this.requests.get(saveFlag);
    if (!request) return;
    this.requests.delete(saveFlag);
    // The last one shown stays until there is another: its click may still be on the way.
    if (this.lastShown !== request) attempt(() => request.ad.destroy());
    if (this.requests.size === 0) this.place?.giveBack('native');
  }

  reportShow(adId: string): void {
    const request = this.all.find((each) => has(each, adId));
    if (!request) return;
    const last = this.lastShown;
    this.lastShown = request;
    if (last && !this.all.includes(last)) attempt(() => last.ad.destroy());
    attempt(() => request.ad.reportAdShow({ adId }));
  }

  reportClick(adId: string): void {
    const request = [...this.all, this.lastShown].find((each) => each && has(each, adId));
    attempt(() => request?.ad.reportAdClick({ adId }));
  }

  private get all(): Request[] {
    return [...this.requests.values()];
  }
}

function has({ adList }: Request, adId: string): boolean {
  return adList.some((ad) => ad.adId === adId);
}
