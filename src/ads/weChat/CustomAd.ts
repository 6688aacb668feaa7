import type { UI } from '../../foundation/define/UIDefine';
import type { HostPoint } from '../../platform/HostAds';
import type { WeChatCustomAd, WeChatCustomAdOptions } from '../../platform/weChat/WeChatAds';

export type { HostPoint };

/** What the game makes a custom ad from. */
export interface CustomAdOptions extends WeChatCustomAdOptions {
  /** Only the ads at a screen's sides have it. */
  extraData?: { ui: UI; saveFlag: string };
}

/** A screen's wish for an ad at its side. */
export interface CustomAdRequest extends Pick<CustomAdOptions, 'adIntervals' | 'extraData'> {
  readonly adId: string;
  readonly style: HostPoint;
}

export interface CustomAdEntry {
  /** The host's ad; gone after an error, or when the player has closed it. */
  inst?: WeChatCustomAd | null;
  readonly data: CustomAdOptions;
  /** 1 while a screen wants it to show, which says nothing about whether it does. */
  showCount: number;
}

declare module '../../foundation/events/EventTypes' {
  interface OfflineEventTypes {
    customAdSlot: CustomAdEntry;
  }
}
