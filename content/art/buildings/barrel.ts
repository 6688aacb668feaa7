/*
 * Draws a cannon barrel as a string of SVG, pointing up with its turning point at the origin.
 * barrel() picks one of three layouts by kind.shape, from the bare tube to two ringed ones side by
 * side. tube() brings its own wide ring near the top, so the plain barrel has one ring and the
 * others have two.
 */
import { place } from '../draw';
import type { Tone } from '../palette';
import { roundRect } from '../paths';
import { toon } from '../toon';

export interface BarrelKind {
  readonly metal: Required<Tone>;
  readonly ring: string;
  readonly shape: 'plain' | 'ringed' | 'double';
}

/** A cannon's barrel aiming up. It turns around the origin. */
export function barrel(kind: BarrelKind): string {
  const ringed = tube(kind) + ring(kind, roundRect(-14.5, -24, 29, 9, 4), 2);
  const shapes = {
    plain: () => tube(kind),
    ringed: () => place(0, 0, ringed, { scale: 1.1 }),
    // Scaled by 0.86, the top ring reaches 14.6 to each side. From 13 off the middle the two
    // copies therefore overlap by about 3, and the right one, painted last, covers the left.
    double: () => place(-13, 0, ringed, { scale: 0.86 }) + place(13, 0, ringed, { scale: 0.86 }),
  };
  return shapes[kind.shape]();
}

/** Metal is lit along its left side, whichever way it points. */
function tube(kind: BarrelKind): string {
  const { base, shade, light } = kind.metal;
  const sides =
    `<rect x="-9" y="-60" width="6" height="80" fill="${light}" opacity=".8"/>` +
    `<rect x="5" y="-60" width="10" height="80" fill="${shade}" opacity=".85"/>`;
  return (
    toon('M-11,4L-13,-42H13L11,4Z', { base }, { shadeEdge: 0, lightEdge: 0, over: sides }) +
    ring(kind, roundRect(-17, -56, 34, 17, 7), 4)
  );
}

function ring({ ring }: BarrelKind, path: string, edge: number): string {
  return toon(path, { base: ring, shade: '#c9661a', light: '#fff3c0' }, { shadeEdge: edge, lightEdge: edge });
}
