import { bothSides, fill, groundShadow, inkedFill, LINE, place, stroke } from '../draw';
import { outlined } from '../outline';
import { tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { madeBed, mattress, pillow } from './bedding';
import { type BedFrame, bedFrames } from './frames';

type BedLevel = 1 | 2 | 3 | 4;

/** A bed, one cell wide and higher than its cell, the middle of its foot at the origin. */
export function bed(level: BedLevel): string {
  const frame = bedFrames[level - 1] as BedFrame;
  return (
    groundShadow(54, 14) +
    outlined(
      bothSides(toon(roundRect(32, -12, 12, 14, 4), { base: frame.tone.shade })) +
        headboard(level, frame) +
        mattress() +
        pillow(level >= 3 ? '#ffe9f3' : '#fff') +
        madeBed() +
        footboard(level, frame),
    )
  );
}

function headboard(level: BedLevel, { tone, trim, headboard, knobs }: BedFrame): string {
  const slats = level === 1 ? stroke('M-22,-124V-90M0,-124V-90M22,-124V-90', tone.shade, 3, 0.8) : '';
  const jewel = level === 4 ? inkedFill(ellipse(0, -116, 6), tones.red.base, 3) : '';
  const knob = { base: trim, shade: tone.shade, light: '#fff' };
  return (
    toon(headboard, tone, { pattern: slats }) +
    jewel +
    (knobs ? bothSides(toon(ellipse(44, knobs, 7), knob, { line: LINE * 0.9, shadeEdge: 2, lightEdge: 3 })) : '')
  );
}

function footboard(level: BedLevel, { tone, trim, footboard }: BedFrame): string {
  const ornaments = {
    1: () => stroke('M-16,-17V0M16,-17V0', tone.shade, 3, 0.7),
    2: () => fill(ellipse(0, -8, 5), trim),
    3: () => place(0, -7, fill(star(7), trim)),
    4: () => place(0, -7, fill(star(7), trim)),
  };
  return toon(footboard, tone) + ornaments[level]();
}
