import type { UI } from '../../foundation/define/UIDefine';

/** A place in the host's own pixels, from the top left corner of its window. */
export interface HostPoint {
  left: number;
  top: number;
}

/** What WeChat makes a custom ad from. */
export interface CustomAdOptions {
  adUnitId: string;
  adIntervals?: number | null;
  style: HostPoint & { fixed: number; width?: number };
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
  readonly inst?: object | null;
  readonly data: CustomAdOptions;
  readonly showCount: number;
}

declare module '../../foundation/events/EventTypes' {
  interface OfflineEventTypes {
    customAdSlot: CustomAdEntry;
  }
}
