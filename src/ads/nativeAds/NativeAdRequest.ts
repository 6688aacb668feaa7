import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { NativeAdRecord } from '../NativeAdRecord';

/**
 * A wait for the native ad of one flag. It hears one answer, of that flag alone, and none once `end` was called: whoever shows
 * the ad calls that when its screen closes.
 */
export class NativeAdRequest {
  constructor(
    readonly saveFlag: UI,
    private readonly filled: (ads: readonly NativeAdRecord[] | null, unitId?: string) => void,
  ) {
    EventMgr.inst.on(Evt.NATIVE_AD_FILL, this.hear, this);
  }

  end(): void {
    EventMgr.inst.removeByHost(this);
  }

  private hear(saveFlag: unknown, ads: readonly NativeAdRecord[] | null, unitId?: string): void {
    if (saveFlag !== this.saveFlag) return;
    this.end();
    this.filled(ads, unitId);
  }
}
