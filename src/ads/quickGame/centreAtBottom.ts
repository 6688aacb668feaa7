import type { AdSize } from '../../platform/HostAds';
import type { QuickBannerAd } from '../../platform/quickGame/QuickGameAds';
import { quickGameSystem } from './hostVersion';

/** Hosts know a banner's size only once they have drawn it. Old ones place it themselves. */
export function centreAtBottom({ style }: QuickBannerAd, { width, height }: AdSize): void {
  const { windowWidth = 0, windowHeight = 0 } = quickGameSystem() ?? {};
  if (style) Object.assign(style, { left: (windowWidth - width) / 2, top: windowHeight - height });
}
