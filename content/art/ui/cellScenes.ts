/*
 * Composes two dialog pictures that share one layout: a cell as it is on the left, an arrow, and
 * the cell with its gain on the right. Each exported function only supplies what lies on the two
 * cells; sky, window and frame come from the offer scenes.
 */
import { place } from '../draw';
import { glow } from '../effects/glow';
import { sparkle } from '../effects/hauntings';
import { cellMark } from '../map/cellMark';
import { cloud, heapWithSpade, lockedBox } from '../map/obstacles';
import type { Picture } from '../Picture';
import { colours, tones } from '../palette';
import { roundRect } from '../paths';
import { coin } from '../things/coin';
import { energy } from '../things/energy';
import { toon } from '../toon';
import { framed, nightSky } from './offerScenes';

/** The pictures on the dialogs that open a cell: what is there now, and what the player gets. */

const ARROW = 'M-30,-14H2V-32L36,0L2,32V14H-30Z';

/**
 * Cells are 100 wide and scaled by 1.7, so the right one spans 61 to 231 and the arrow fits
 * between the two. Whatever is passed in uses the cell's own coordinates, about -50 to 50, and is
 * enlarged with it.
 */
function beforeAndAfter(before: string, after: string): Picture {
  const cell = toon(roundRect(-50, -50, 100, 100, 12), { base: colours.floorHoney, light: tones.wood.light });
  return framed(
    nightSky() +
      place(146, 10, glow('warm', 190)) +
      place(-146, 16, cell + before, { scale: 1.7 }) +
      place(0, 16, toon(ARROW, tones.gold, { line: 4, shadeEdge: 7 })) +
      place(146, 16, cell + cellMark(false) + after, { scale: 1.7 }),
  );
}

const sparkles = (): string => place(44, -48, sparkle(13)) + place(-46, 40, sparkle(8));

export function diggingFog(): Picture {
  const fog = place(-40, -52, cloud(), { scale: 0.42 }) + place(40, 48, cloud(), { scale: 0.34 });
  return beforeAndAfter(heapWithSpade() + fog, sparkles());
}

export function openingBox(): Picture {
  const surprise = place(-26, -48, coin(), { turn: -14 }) + place(22, -52, energy(), { turn: 12 });
  return beforeAndAfter(lockedBox(), surprise + place(52, -24, sparkle(11)) + place(-46, 40, sparkle(8)));
}
