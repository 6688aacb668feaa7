import type { AdKind, AdStandIn } from './AdStandIn';

interface Box {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

/** Where an ad lies that has no place of its own, as shares of the window: left, top, width, height. */
const USUAL: Record<AdKind, readonly [number, number, number, number]> = {
  banner: [0, 0, 1, 0],
  interstitial: [0.08, 0.15, 0.84, 0.7],
  custom: [0.1, 0.84, 0.8, 0.16],
  native: [0, 0.84, 1, 0.16],
  box: [0.1, 0.3, 0.8, 0.4],
};
export const SIDE_AD = { width: 62, height: 80 };
const ROW = { width: 288, height: 106 };

/** On screen, and not one whose data come to the game, which shows it itself. */
export function isDrawnByHost({ kind, shows, isShown }: AdStandIn): boolean {
  return isShown && !(kind === 'native' && shows === 0);
}

/** What the ad covers of a window of this size. */
export function placeOf({ kind, style, host }: AdStandIn, windowWidth: number, windowHeight: number): Box {
  const [left, top, width, height] = style.gravity === 'center|center' ? USUAL.interstitial : USUAL[kind];
  const usual = {
    left: left * windowWidth,
    top: top * windowHeight,
    width: width * windowWidth,
    height: height * windowHeight,
  };
  if (kind === 'banner') {
    // A host that places its banners itself puts them at the bottom.
    const { realHeight, width: wide = windowWidth } = style;
    const high = typeof realHeight === 'number' ? realHeight : Number(wide) * host.bannerShape;
    Object.assign(usual, { height: high, top: windowHeight - high });
  }
  const own = Object.fromEntries(
    Object.entries(style).filter(([name, value]) => name in usual && typeof value === 'number'),
  );
  if (kind !== 'custom' || Object.keys(own).length === 0) return { ...usual, ...own };
  // A single ad lies at the screen's side, a row along its bottom.
  const isRow = Number(style.top) > windowHeight / 2 && Number(style.left) < windowWidth / 2;
  return { ...usual, ...(isRow ? ROW : SIDE_AD), ...own };
}
