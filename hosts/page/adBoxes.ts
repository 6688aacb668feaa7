import type { AdKind, AdStandIn } from '../ads/AdStandIn';
import type { HostStandIn } from '../HostStandIn';

const LOOK_MS = 100;
/** Where an ad lies that has no place of its own, as shares of the window: left, top, width, height. */
const USUAL: Record<AdKind, readonly [number, number, number, number]> = {
  banner: [0, 0.84, 1, 0.16],
  interstitial: [0.08, 0.15, 0.84, 0.7],
  custom: [0.1, 0.84, 0.8, 0.16],
  native: [0, 0.84, 1, 0.16],
  box: [0.1, 0.3, 0.8, 0.4],
};
const SIDE_AD = { width: 62, height: 80 };
const ROW_HEIGHT = 106;

/** Draws a grey box with its name where the host would draw an ad, so that one sees what it covers. */
export function drawAds(app: HostStandIn): void {
  const boxes = new Map<AdStandIn, HTMLElement>();
  setInterval(() => {
    for (const ad of app.ads) {
      const isThere = ad.isShown && !isDrawnByGame(ad);
      if (isThere && !boxes.has(ad)) boxes.set(ad, boxFor(ad));
      if (!isThere) {
        boxes.get(ad)?.remove();
        boxes.delete(ad);
      }
      const box = boxes.get(ad);
      if (box) Object.assign(box.style, placeOf(ad));
    }
  }, LOOK_MS);
}

/** The data of these come to the game, which shows them itself. */
function isDrawnByGame({ kind, shows }: AdStandIn): boolean {
  return kind === 'native' && shows === 0;
}

function boxFor(ad: AdStandIn): HTMLElement {
  const box = Object.assign(document.createElement('button'), { textContent: `${ad.kind} ${ad.unit}` });
  box.style.cssText =
    'position: fixed; border: 2px dashed #fff; background: #777c; color: #fff; font: 12px sans-serif; overflow: hidden';
  // As its corner would on a phone, a tap closes an ad that the player can close.
  if (ad.kind !== 'banner') box.addEventListener('click', () => ad.tell('close'));
  document.body.append(box);
  // The host knows a banner's size once it has drawn it.
  if (ad.kind === 'banner') ad.measure({ width: innerWidth, height: innerHeight * USUAL.banner[3] });
  return box;
}

function placeOf({ kind, style }: AdStandIn): Record<'left' | 'top' | 'width' | 'height', string> {
  const [left, top, width, height] = USUAL[kind];
  const place = {
    left: left * innerWidth,
    top: top * innerHeight,
    width: width * innerWidth,
    height: height * innerHeight,
  };
  const own = Object.entries(style).filter(([name, value]) => name in place && typeof value === 'number');
  if (kind === 'custom' && own.length > 0) {
    // A single ad lies at the screen's side, a row along its bottom.
    const isRow = Number(style.top) > innerHeight / 2 && Number(style.left) < innerWidth / 2;
    Object.assign(place, isRow ? { height: ROW_HEIGHT } : SIDE_AD);
  }
  Object.assign(place, Object.fromEntries(own));
  const css = Object.entries(place).map(([name, pixels]) => [name, `${pixels}px`]);
  return Object.fromEntries(css);
}
