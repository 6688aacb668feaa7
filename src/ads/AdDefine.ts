import { App } from '../foundation/channels/App';
import { adUnits, sideUnits } from './adUnits';
import type { CustomAdOptions } from './weChat/CustomAd';

export { VideoType } from './VideoType';

/** The ad units of this build's channel; empty where it has none. */
export const Ad = {
  ...adUnits(App.CHANNEL, App.DEBUG, import.meta.env),
  CUSTOM_WX_VIEW_SP: sideUnits(import.meta.env),
};

/** Every custom ad on WeChat starts from a deep copy of these options. */
export const AD_CUSTOM_RIGHT: Readonly<CustomAdOptions> = { adUnitId: '', style: { left: 5, top: 50, fixed: 1 } };

/** In seconds. */
export const AdInterval = { BANNER: 35, CUSTOM: 40, INSERT: 45, GRID: 35 } as const;

export const ByteMoreGamesUrl: readonly string[] = [];
