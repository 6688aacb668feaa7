import { bothSides, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { roundRect } from '../paths';
import { toon } from '../toon';
import { type DoorLevel, doorLeaves, type Leaf } from './doorLeaves';

/** A door that fills its cell, the middle of its foot at the origin. The more it is hurt, the more it is cracked. */
export function door(level: DoorLevel, hurt: 0 | 1 | 2 = 0): string {
  const leaf = doorLeaves[level];
  return outlined(
    toon(leaf.path, leaf.tone, { shadeEdge: 7, lightEdge: 5, pattern: leaf.planks }) +
      leaf.fittings +
      (hurt ? cracks(hurt, leaf) : '') +
      posts(level),
  );
}

function cracks(hurt: 1 | 2, { tone }: Leaf): string {
  const first = 'M-30,-72L-17,-60L-22,-50L-6,-42L-12,-30M-17,-60L-6,-66M-6,-42L6,-46';
  const second = 'M32,-22L20,-28L14,-18L4,-22M20,-28L22,-40M-32,-20L-22,-14L-16,-4';
  return (
    stroke(hurt === 1 ? first : first + second, colours.ink, 3.4) +
    stroke('M-29,-69L-16,-57L-21,-47', tone.light, 1.6, 0.8)
  );
}

function posts(level: DoorLevel): string {
  const light = '#b49dff';
  const beam: Tone =
    level === 4 ? { base: '#a56bff', shade: '#7642cc', light } : { base: '#6f55c6', shade: '#4b3a94', light };
  const capital: Tone = level >= 3 ? tones.gold : { base: '#9d86ea', shade: '#6f55c6' };
  return bothSides(
    toon(roundRect(35, -92, 16, 92, 5), beam, { shadeEdge: 5 }) +
      toon(roundRect(33, -98, 20, 12, 5), { ...capital, light: '#fff' }, { shadeEdge: 3, lightEdge: 2 }),
  );
}
