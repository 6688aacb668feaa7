/*
 * Draws the chest shut or open by joining the lid, box and brass fittings from back to front. The
 * lid and fittings share one outline with the box, while the ground shadow stays outside it.
 */
import { bothSides, fill, groundShadow, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toon } from '../toon';
import { coin } from './coin';

const LID: Tone = { base: '#8a4fd8', shade: '#5f2fa6', light: '#c39bff' };
const BOX: Tone = { base: '#9d5ff0', shade: '#6634b4', light: '#c39bff' };

/** A treasure chest, the middle of its foot at the origin. */
export function chest(open: boolean): string {
  // Straps end at y 2 in both states. Shut, they are 80 tall and run up over the lid; open, they
  // are 46 tall and cover the box alone.
  const strapTop = open ? -44 : -78;
  const lock: Tone = { base: '#ffe27a', shade: tones.brass.shade, light: '#fff8d0' };
  return (
    groundShadow(50, 13) +
    outlined(
      (open ? openLid() : toon('M-44,-42C-46,-70 -30,-80 0,-80C30,-80 46,-70 44,-42Z', LID)) +
        toon(roundRect(-44, -44, 88, 46, 8), BOX, { shadeEdge: 8 }) +
        bothSides(toon(roundRect(23, strapTop, 14, 2 - strapTop, 4), tones.brass, { shadeEdge: 5 })) +
        toon(roundRect(-47, -48, 94, 11, 5), tones.brass, { shadeEdge: 3, lightEdge: 2 }) +
        toon(roundRect(-13, -52, 26, 26, 8), lock, { shadeEdge: 5 }) +
        fill(ellipse(0, -42, 4), colours.ink) +
        stroke('M0,-42V-33', colours.ink, 4),
    )
  );
}

function openLid(): string {
  const coins = [
    [-20, -50],
    [0, -56],
    [20, -50],
    [-9, -46],
    [11, -45],
  ] as const;
  // The box is painted after this and hides the coins' lower parts: one at y -45 with radius 12
  // reaches down to -33, below the box's top at -44.
  return (
    toon('M-44,-44C-46,-84 -30,-92 0,-92C30,-92 46,-84 44,-44Z', LID) +
    toon(ellipse(0, -46, 40, 15), { base: '#2a1740' }) +
    coins.map(([x, y]) => place(x, y, coin(), { scale: 0.6 })).join('')
  );
}
