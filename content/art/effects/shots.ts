import { fill, inkedFill } from '../draw';
import { tones } from '../palette';
import { ellipse, star } from '../paths';
import { glow } from './glow';

/** Fire at a muzzle that points up, the muzzle at the origin. */
export function flash(): string {
  const flame = 'M-13,0C-22,-16 -16,-24 -20,-38C-10,-32 -6,-38 0,-54C6,-38 10,-32 20,-38C16,-24 22,-16 13,0Z';
  return (
    glow('warm', 46) + inkedFill(flame, '#ff8a2a', 4) + fill('M-7,0C-12,-12 -6,-18 0,-36C6,-18 12,-12 7,0Z', '#fff3b0')
  );
}

/** A star on its way up, with its trail below. */
export function bullet(): string {
  const body = star(14, { waist: 0.56 });
  return (
    fill('M-9,0C-8,30 -3,52 0,72C3,52 8,30 9,0Z', tones.gold.base, 0.55) +
    fill('M-4,0C-4,22 -1,36 0,50C1,36 4,22 4,0Z', '#fff6c8', 0.9) +
    glow('warm', 24) +
    inkedFill(body, tones.gold.base, 4) +
    fill(ellipse(-2, -2, 3.4), '#fff')
  );
}

/** Where a shot or a claw hits. */
export function burst(colour: string, core: string): string {
  const jagged = (radius: number, waist: number) => star(radius, { points: 8, waist, turn: 10 });
  return inkedFill(jagged(36, 0.52), colour, 4.5) + fill(jagged(21, 0.55), core);
}
