import type { AdStandIn } from '../ads/AdStandIn';
import { isDrawnByHost, placeOf } from '../ads/placeOf';
import type { HostStandIn } from '../HostStandIn';

const LOOK_MS = 100;
/** Draws a grey box with its name where the host would draw an ad, so that one sees what it covers. */
export function drawAds(app: HostStandIn): void {
  const boxes = new Map<AdStandIn, HTMLElement>();
  setInterval(() => {
    for (const ad of app.ads) {
      const isThere = isDrawnByHost(ad);
      if (isThere && !boxes.has(ad)) boxes.set(ad, boxFor(ad));
      if (!isThere) {
        boxes.get(ad)?.remove();
        boxes.delete(ad);
      }
      const box = boxes.get(ad);
      const place = Object.entries(placeOf(ad, innerWidth, innerHeight)).map(([name, pixels]) => [name, `${pixels}px`]);
      if (box) Object.assign(box.style, Object.fromEntries(place));
    }
  }, LOOK_MS);
}

function boxFor(ad: AdStandIn): HTMLElement {
  const box = Object.assign(document.createElement('button'), { textContent: `${ad.kind} ${ad.unit}` });
  box.style.cssText =
    'position: fixed; border: 2px dashed #fff; background: #777c; color: #fff; font: 12px sans-serif; overflow: hidden';
  // As its corner would on a phone, a tap closes an ad that the player can close.
  if (ad.kind !== 'banner') box.addEventListener('click', () => ad.tell('close'));
  document.body.append(box);
  // The host knows a banner's size once it has drawn it.
  if (ad.kind === 'banner') ad.measure(placeOf(ad, innerWidth, innerHeight));
  return box;
}
