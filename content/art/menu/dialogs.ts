import { bed } from '../beds/bed';
import { cannon } from '../buildings/cannon';
import { door } from '../buildings/door';
import { bothSides, fill, groundShadow, limb, place, stroke } from '../draw';
import { zzz } from '../effects/zzz';
import { ghost } from '../ghosts/ghost';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { sleeper } from '../sleepers/sleeper';
import { toon } from '../toon';
import { lockMark } from '../ui/marks';
import { sparkle } from './modes';

/** The pictures of the menu's dialogs, each around the origin. */

/** It hangs down from its hole. */
function key(tone: Tone): string {
  const blade = 'M-8,20H8V66H26V79H8V88H22V101H8V104a8,8 0 0 1 -16,0Z';
  return outlined(
    toon(blade, tone, { line: 3, shadeEdge: 4 }) +
      toon(ellipse(0, 4, 23), tone, { line: 3 }) +
      fill(ellipse(0, 0, 9), colours.ink),
  );
}

/** All five. */
export function keyRing(): string {
  const keys = [-2, 2, -1, 1, 0].map((i) => place(0, -52, place(0, 44, key(tones.gold)), { turn: i * 33 }));
  return limb(ellipse(0, -56, 46), 9, '#dfe6ff', 4.5) + keys.join('') + sparkle(-110, -84, 16) + sparkle(116, -70, 12);
}

/** A padlock that has just sprung open. */
export function openLock(): string {
  const shackle = place(-34, -16, limb('M0,10V-38a34,34 0 0 1 68,0V-26', 17, '#dfe6ff', 4.5), { turn: -22 });
  const hole = fill(`${ellipse(0, 18, 12)}M-6,22H6L9,50H-9Z`, colours.ink);
  const body = toon(roundRect(-60, -20, 120, 96, 24), tones.gold, { line: 5, shadeEdge: 12, lightEdge: 7 });
  return place(0, 14, outlined(shackle + body) + hole) + sparkle(76, -52, 20) + sparkle(-96, 10, 13);
}

/** One sleeper's room against the night. */
export function loneRoom(): string {
  return (
    place(38, 52, ghost('drifter', 'attack'), { scale: 0.6, turn: -6 }) +
    place(-46, 48, bed(4), { scale: 0.6 }) +
    place(-6, 52, cannon(1), { scale: 0.56 })
  );
}

/** So that is what became of the line. */
export function bittenCable(): string {
  const end =
    limb('M196,62C150,96 132,20 86,-4', 11, tones.blue.base, 4) +
    stroke('M82,-6l-13,-2M83,-8l-10,-10M81,-3l-11,7', tones.orange.shade, 4);
  const spark = toon(star(17, { points: 6, waist: 0.45 }), tones.gold, { shadeEdge: 0, lightEdge: 0 });
  return (
    place(0, 104, groundShadow(60, 10, 0.2) + ghost('drifter', 'attack'), { scale: 1.2 }) +
    bothSides(place(14, 30, end)) +
    place(-128, -6, spark) +
    place(132, -14, spark, { scale: 0.8 })
  );
}

/** The sign for a pause stands between the two, and the sleeper has dozed off on the spot. */
export function truce(): string {
  const bar = toon(roundRect(10, -62, 36, 124, 14), tones.gold, { line: 4, shadeEdge: 10, lightEdge: 6 });
  return (
    outlined(bothSides(bar)) +
    place(-146, 112, groundShadow(30, 7, 0.25) + sleeper('me', { mood: 'asleep' }), { scale: 1.45 }) +
    place(-88, -70, zzz()) +
    place(146, 112, groundShadow(40, 8, 0.25) + ghost('drifter'), { scale: 1.15 })
  );
}

/** Somebody has been away for a while, and his door still stands. */
export function wayBack(): string {
  return (
    place(88, 90, door(2), { scale: 1.6 }) +
    place(-84, 96, groundShadow(30, 7, 0.2) + sleeper('me', { facing: 'right' }), { scale: 1.4 })
  );
}

export function lockedOut(): string {
  return (
    place(60, 90, door(2), { scale: 1.6 }) +
    place(60, 20, lockMark(), { scale: 1.4 }) +
    place(-96, 96, groundShadow(30, 7, 0.2) + sleeper('me', { facing: 'right', mood: 'scared' }), { scale: 1.4 })
  );
}
