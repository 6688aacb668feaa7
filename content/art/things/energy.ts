/*
 * Draws the flash around the origin, with one white stroke along its upper arm as the shine.
 */
import { stroke } from '../draw';
import { colours } from '../palette';
import { toon } from '../toon';

/** A flash of lightning, 44 high. */
export function energy(): string {
  const tone = { base: colours.energy, shade: '#1f9fd6', light: '#e0fbff' };
  return (
    toon('M4,-22L-13,3H-2L-6,22L14,-5H3L9,-22Z', tone, { line: 4.5, shadeEdge: 4 }) +
    stroke('M3,-17L-6,-3', '#fff', 3, 0.9)
  );
}
