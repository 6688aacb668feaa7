import { bothSides, fill, limb, place, stroke } from '../draw';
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
  armsUp: boolean;
  line: number;
}

/** The body walks in place: with every step it rises a little above its feet. */
export function rise({ stride }: Stance): number {
  return stride ? -2 : 0;
}

export function body(stance: Stance): string {
  return stance.view === 'side' ? bodyFromSide(stance) : bodyFromFront(stance);
}

function bodyFromFront(stance: Stance): string {
  const { stride, armsUp, line } = stance;
  const leg = (x: number, lifted: boolean) =>
    limb(`M${x},-14L${x},${lifted ? -12 : -7}`, 13, stance.look.pyjamas.shade, line) +
    slipper(x, lifted ? -9 : -3, 10.5, stance);
  const arm = (side: 1 | -1, swing: number) => {
    const shoulder = side * 17;
    const hand = { x: shoulder * 1.6, y: -17 - swing * 4 };
    return (
      sleeve(`M${shoulder},-33L${hand.x},${hand.y}`, 12, stance) + fist(hand.x + side * 1.4, hand.y + 4, 6.5, line)
    );
  };
  const raisedArm = sleeve('M17,-33Q36,-34 47,-52', 12, stance) + fist(49, -60, 7.5, line);
  const arms = armsUp ? bothSides(raisedArm) : arm(-1, stride) + arm(1, -stride);
  const legs = leg(-10, stride > 0) + leg(10, stride < 0);
  const shirt = 'M-16,-42C-23,-34 -26,-20 -24,-11C-14,-7 14,-7 24,-11C26,-20 23,-34 16,-42Z';
  return legs + place(0, rise(stance), arms + torso(shirt, 0, stance));
}

function bodyFromSide(stance: Stance): string {
  const { stride, line } = stance;
  const leg = (hip: number, swing: number) =>
    limb(`M${hip},-14L${hip + swing * 10},-6`, 13, stance.look.pyjamas.shade, line) +
    slipper(hip + swing * 11 + 4, swing < 0 ? -6 : -3, 11, stance);
  const arm = (swing: number) => {
    const hand = swing * 10 - 3;
    return sleeve(`M-3,-29L${hand},-19`, 10, stance) + fist(hand + swing * 2, -15, 6.5, line);
  };
  const shirt = 'M-13,-42C-19,-34 -21,-20 -19,-11C-10,-7 10,-7 19,-11C21,-20 19,-34 13,-42Z';
  return (
    arm(-stride) + leg(-4, -stride) + leg(4, stride) + place(0, rise(stance), torso(shirt, 8, stance) + arm(stride))
  );
}

function torso(shirt: string, buttonsX: number, { look, view, line }: Stance): string {
  const { pyjamas, trim } = look;
  const prints = pattern(look, { left: -26, top: -38, right: 26, bottom: -8 });
  const buttons =
    stroke(`M${buttonsX},-34V-10`, pyjamas.shade, 2.5) +
    fill(ellipse(buttonsX, -27, 2.6) + ellipse(buttonsX, -17, 2.6), trim);
  return toon(shirt, pyjamas, { line, shadeEdge: 4, pattern: prints }) + (view === 'back' ? '' : buttons);
}

function sleeve(path: string, thickness: number, { look, line }: Stance): string {
  return limb(path, thickness, look.pyjamas.base, line);
}

function fist(x: number, y: number, radius: number, line: number): string {
  return toon(ellipse(x, y, radius), tones.skin, { line, shadeEdge: 2 });
}

function slipper(x: number, y: number, length: number, { look, line }: Stance): string {
  const tone = { base: look.trim, shade: '#d9b98a', light: '#fff' };
  return toon(ellipse(x, y, length, 6.5), tone, { line, shadeEdge: 2, lightEdge: 2 });
}
