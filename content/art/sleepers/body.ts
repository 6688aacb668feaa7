/*
 * Draws a sleeper's body below the head as an SVG string, from a `Stance` that passes unchanged
 * through all the helpers. `body` picks the side view or the front view, and the back shares the
 * front's path. Legs are painted before the torso so that the shirt covers their tops, and they
 * stay outside the lift of `rise`. The feet are near y 0, and up is negative.
 */
import { fill, limb, mirror, place, stroke } from '../draw';
import { tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';
import type { View } from './head';
import type { Look } from './looks';
import { pattern } from './pattern';

export interface Stance {
  look: Look;
  view: View;
  /** 1 and -1 are the two poses of walking, 0 stands still. */
  stride: 1 | 0 | -1;
  /**
   * Read by the front and back views only; from the side it changes nothing here.
   */
  armsUp: boolean;
  /**
   * The width of the outlines, also handed to the outfit so that it can match.
   */
  line: number;
}

const SHIRT = 'M-16,-42C-23,-34 -26,-20 -24,-11C-14,-7 14,-7 24,-11C26,-20 23,-34 16,-42Z';
const SHIRT_FROM_SIDE = 'M-13,-42C-19,-34 -21,-20 -19,-11C-10,-7 10,-7 19,-11C21,-20 19,-34 13,-42Z';

/** The body walks in place: with every step it rises a little above its feet. */
export function rise({ stride }: Stance): number {
  return stride ? -2 : 0;
}

export function body(stance: Stance): string {
  return stance.view === 'side' ? bodyFromSide(stance) : bodyFromFront(stance);
}

function bodyFromFront(stance: Stance): string {
  const { stride, armsUp } = stance;
  // A swing of 1 puts the hand at -21 and one of -1 at -13; the two arms get opposite swings.
  const arm = (side: 1 | -1, swing: number) => {
    const shoulder = side * 17;
    const hand = { x: shoulder * 1.6, y: -17 - swing * 4 };
    return (
      sleeve(`M${shoulder},-33L${hand.x},${hand.y}`, 12, stance) + fist(hand.x + side * 1.4, hand.y + 4, 6.5, stance)
    );
  };
  // `holdingArm` gives an empty string for empty hands, and `||` then falls back to the swinging
  // arm. An arm that holds something doesn't swing.
  const arms = armsUp
    ? raisedArm('left', stance) + raisedArm('right', stance)
    : (holdingArm(stance) || arm(-1, stride)) + arm(1, -stride);
  const legs = legFromFront(-10, stride > 0, stance) + legFromFront(10, stride < 0, stance);
  return legs + place(0, rise(stance), arms + torso(stance));
}

function bodyFromSide(stance: Stance): string {
  const { stride } = stance;
  const legs = legFromSide(-4, -stride, stance) + legFromSide(4, stride, stance);
  const holding = holdingArm(stance);
  // The held thing is drawn stretched to the left, but this view looks to the right, so it is
  // mirrored to point ahead. The far arm comes first, behind legs and torso.
  const farArm = holding ? mirror(holding) : armFromSide(-stride, stance);
  return farArm + legs + place(0, rise(stance), torso(stance) + armFromSide(stride, stance));
}

export function legFromFront(x: number, lifted: boolean, stance: Stance): string {
  return (
    limb(`M${x},-14L${x},${lifted ? -12 : -7}`, 13, stance.look.pyjamas.shade, stance.line) +
    slipper(x, lifted ? -9 : -3, 10.5, stance)
  );
}

/**
 * From a hip at 4, a swing of 1 puts the slipper at 19 on the ground, and -1 puts it at -3 and
 * lifts it by 3. The extra 4 pushes the toes forward.
 */
export function legFromSide(hip: number, swing: number, stance: Stance): string {
  return (
    limb(`M${hip},-14L${hip + swing * 10},-6`, 13, stance.look.pyjamas.shade, stance.line) +
    slipper(hip + swing * 11 + 4, swing < 0 ? -6 : -3, 11, stance)
  );
}

/** Long enough to reach past the head. The left one waves what the sleeper holds. */
export function raisedArm(side: 'left' | 'right', stance: Stance): string {
  const { look, line } = stance;
  const [arm, hand] = [sleeve('M17,-33Q36,-34 47,-52', 12, stance), fist(49, -60, 7.5, stance)];
  if (side === 'right') return arm + hand;
  // The arm is drawn for the right and mirrored, but the held thing is placed unmirrored. The hand
  // comes last so that its fingers close over it.
  return mirror(arm) + place(-49, -60, look.outfit(line).held ?? '', { turn: -10 }) + mirror(hand);
}

/** Stretched out to the left with what the sleeper holds. Nothing for one with empty hands. */
export function holdingArm(stance: Stance): string {
  const { look, line } = stance;
  const { held } = look.outfit(line);
  // The empty string matters: both views test it to choose a swinging arm instead.
  return held ? sleeve('M-12,-31L-33,-26', 11, stance) + place(-40, -26, held) + fist(-40, -26, 6.5, stance) : '';
}

/**
 * The hand swings around the shoulder at -3: to 7 for a swing of 1 and to -13 for -1.
 */
export function armFromSide(swing: number, stance: Stance): string {
  const hand = swing * 10 - 3;
  return sleeve(`M-3,-29L${hand},-19`, 10, stance) + fist(hand + swing * 2, -15, 6.5, stance);
}

export function torso({ look, view, line }: Stance): string {
  const { pyjamas, trim } = look;
  // From the side the buttons move to 8, towards the front of the chest. From the back there are
  // none.
  const [shirt, buttonsX] = view === 'side' ? [SHIRT_FROM_SIDE, 8] : [SHIRT, 0];
  const prints = pattern(look, { left: -26, top: -38, right: 26, bottom: -8 });
  const buttons =
    view === 'back'
      ? ''
      : stroke(`M${buttonsX},-34V-10`, pyjamas.shade, 2.5) +
        fill(ellipse(buttonsX, -27, 2.6) + ellipse(buttonsX, -17, 2.6), trim);
  return toon(shirt, pyjamas, { line, shadeEdge: 4, pattern: prints }) + buttons;
}

function sleeve(path: string, thickness: number, { look, line }: Stance): string {
  return limb(path, thickness, look.pyjamas.base, line);
}

function fist(x: number, y: number, radius: number, { look, line }: Stance): string {
  return toon(ellipse(x, y, radius), look.skin ?? tones.skin, { line, shadeEdge: 2 });
}

function slipper(x: number, y: number, length: number, { look, line }: Stance): string {
  const tone = { base: look.trim, shade: '#d9b98a', light: '#fff' };
  return toon(ellipse(x, y, length, 6.5), tone, { line, shadeEdge: 2, lightEdge: 2 });
}
