/*
 * Draws the roulette's two pictures, each around the point about which the pointer turns. Angles
 * are degrees from upright; polar makes points of them, fan makes sectors, and dial lays the
 * sectors over one another.
 */
import { DIAL_END, ZONES } from '../../../../src/offline_scene/dialogs/rouletteDial';
import { centred } from '../../../art/boxes';
import { fill, inkedFill, place, stroke } from '../../../art/draw';
import { outlined } from '../../../art/outline';
import { later } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { ellipse, star } from '../../../art/paths';
import { toon } from '../../../art/toon';

const RADIUS = 280;
const RIM = 26;
/** The pointer's foot lies so far below the middle of the dial's picture. */
const FOOT = 160;
const PAINTS = { 4: tones.red, 3: tones.orange, 2: tones.blue };

/**
 * Upright is 0 degrees and y grows downwards, so polar(0, 280) gives [0, -280]; positive angles
 * lie to the right.
 */
function polar(degrees: number, radius: number): [x: number, y: number] {
  const angle = (degrees * Math.PI) / 180;
  return [Math.round(Math.sin(angle) * radius), Math.round(-Math.cos(angle) * radius)];
}

/** From so many degrees left of upright to as many on the right. */
const fan = (degrees: number, radius: number): string =>
  `M0,0L${polar(-degrees, radius)}A${radius},${radius} 0 0 1 ${polar(degrees, radius)}Z`;

function dial(): string {
  // Each fan starts at the middle and covers part of those before it, so the widest must be drawn
  // first: ZONES has to run from narrow to wide.
  const zones = ZONES.toReversed().map(({ levels, to }) => {
    const { base, light } = PAINTS[levels];
    return (
      fill(fan(to, RADIUS), base) + fill(fan(to, RADIUS / 2), light, 0.55) + stroke(fan(to, RADIUS), colours.ink, 4)
    );
  });
  // 0 is left out because the prize sits there.
  const bulbs = [-4, -3, -2, -1, 1, 2, 3, 4].map((i) =>
    inkedFill(ellipse(...polar(i * 13.2, RADIUS + RIM / 2), 7), tones.gold.light, 2.5),
  );
  const rim = toon(fan(DIAL_END, RADIUS + RIM), tones.purple);
  const prize = place(0, -RADIUS - RIM + 6, toon(star(50, { points: 10, waist: 0.78 }), tones.red, { line: 4 }));
  return place(0, FOOT, outlined(rim + zones.join('') + bulbs.join('') + prize, 'heavy'));
}

/** It turns around the origin. */
function pointer(): string {
  const needle = toon('M-15,0L0,-236L15,0Z', tones.linen, { line: 4, shadeEdge: 3 });
  return needle + toon(ellipse(0, 0, 30), tones.gold, { line: 4, shadeEdge: 7 }) + fill(star(15), tones.gold.shade);
}

export default later({ dial: centred(540, 400, dial()), pointer: centred(72, 488, pointer()) });
