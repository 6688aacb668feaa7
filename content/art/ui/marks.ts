import { fill, inkedFill, stroke } from '../draw';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';

/** A small screen: the reward costs a video. */
export function videoMark(): string {
  const triangle = 'M-5,-7L8,0L-5,7Z';
  return (
    toon(roundRect(-18, -13, 36, 26, 8), { base: '#fff', shade: '#cfc3ea' }, { line: 4, shadeEdge: 4 }) +
    fill(triangle, tones.purple.base) +
    stroke(triangle, tones.purple.base, 3)
  );
}

export function lockMark(): string {
  const shackle = 'M-10,-4V-13a10,10 0 0 1 20,0V-4';
  return (
    stroke(shackle, colours.ink, 13) +
    stroke(shackle, '#d5d9ee', 5.5) +
    toon(roundRect(-17, -6, 34, 27, 8), tones.gold, { line: 4, shadeEdge: 5 }) +
    fill(ellipse(0, 5, 4), colours.ink) +
    stroke('M0,5v7', colours.ink, 4)
  );
}

/** Something new waits here. */
export function redDot(): string {
  return inkedFill(ellipse(0, 0, 12), '#ff4257', 4) + fill(ellipse(-4, -5, 3), '#fff', 0.8);
}

/** A red dot with room for a number. */
export function countDot(): string {
  return inkedFill(ellipse(0, 0, 15), '#ff4257', 4);
}

/** Done, or owned. */
export function tickMark(): string {
  const tick = 'M-14,0L-4,10L14,-10';
  return stroke(tick, colours.ink, 18) + stroke(tick, tones.green.base, 9);
}

/** A jagged seal for an offer. */
export function burstMark(): string {
  return inkedFill(star(44, { points: 12, waist: 0.78 }), '#ff4f6a', 5);
}

export function plusMark(): string {
  return inkedFill(roundRect(-15, -15, 30, 30, 11), tones.green.base, 4) + stroke('M-7,0H7M0,-7V7', '#fff', 5);
}

/** Bobs over everything that the player can afford to upgrade. */
export function upgradeMark(): string {
  const green: Tone = { base: '#5fe07a', shade: '#36a14e', light: '#d0ffd8' };
  return toon('M0,-19L18,1H8V15H-8V1H-18Z', green, { line: 4.5, shadeEdge: 4 });
}
