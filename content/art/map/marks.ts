import { fill, place, stroke } from '../draw';
import { glow } from '../effects/glow';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';

/** The ring on the floor where ghosts come from, and where they heal. */
export function ghostHome(): string {
  const stars = [0, 72, 144, 216, 288].map((turn) => place(0, 0, place(0, -42, fill(star(6), '#e9d2ff')), { turn }));
  const ring = fill(ellipse(0, 0, 52), '#2a1460', 0.85) + stroke(ellipse(0, 0, 52), '#b98bff', 4);
  return glow('aura', 88) + ring + stroke(ellipse(0, 0, 32), '#8a5cf0', 3) + stars.join('');
}

/** What floats above it: a first-aid box for ghosts. */
export function firstAidBox(): string {
  const handle = stroke('M-10,-20V-28H10V-20', colours.ink, 5);
  const box = toon(
    roundRect(-27, -20, 54, 42, 10),
    { base: '#e6d8ff', shade: '#ad96f7', light: '#fff' },
    { line: 4.4 },
  );
  return handle + box + stroke('M-10,0H10M0,-10V10', '#8a3cff', 8);
}

const DOOR_ARROW = 'M0,17L23,-5H9V-18H-9V-5H-23Z';

/** Shows the way into a room. It points down, and is never more than half there: so it lies on the doormat, and not across its edge. */
export function doorArrow(): string {
  return stroke(DOOR_ARROW, colours.ink, 8) + fill(DOOR_ARROW, '#fff');
}

/** A bubble for one letter, with its tip on the head below. */
export function ownMark(): string {
  return toon('M0,36L-13,19A29,29 0 1 1 13,19Z', tones.green, { line: 4.4 });
}

/** One of the row that leads a new player to his bed. It points up. */
export function guideArrow(): string {
  const arrow = 'M0,-27L25,1H11V24H-11V1H-25Z';
  return glow('warm', 48) + toon(arrow, tones.gold, { line: 4.4 });
}
