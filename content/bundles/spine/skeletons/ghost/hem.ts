import type { BoneMotion } from '../../../../../src/engine/skeleton/SkeletonData';
import { clip } from '../../../../art/clip';
import { fill } from '../../../../art/draw';
import type { Piece, Spot } from '../../../../art/extras';
import type { Rhythm } from '../../../../kit/skeleton/keys';
import { edged, type Part, reaching } from '../../../../kit/skeleton/puppet';

/** The tips of a ghost's hem, from left to right. */
export const TATTERS = ['tatter1', 'tatter2', 'tatter3', 'tatter4', 'tatter5'];

/** How far a body reaches from its joint. */
const BODY_REACH = 124;
/** Well outside of any ghost. */
const FAR = 220;
/** A tatter goes on this far under the body, so that no gap opens when it swings: in its middle, and at its corners. */
const TUCKED = 16;
const TUCKED_CORNER = 5;
/** The body reaches this far over its tatters, fading: that hides the step in a line where one of them has turned. */
const OVERLAP = 1.5;

interface Hemmed {
  parts: Record<string, Part>;
  joints: Record<string, Spot>;
}

/**
 * Cuts the drawing of a body into the body proper and its tatters, which together look as before. `seam` runs from the
 * left flank through the four notches to the right flank.
 */
export function cutHem(drawing: string, seam: readonly Spot[], outline: Part['outline']): Hemmed {
  const parts: Record<string, Part> = { body: reaching(BODY_REACH, edged('body', above(seam, drawing), outline)) };
  const joints: Record<string, Spot> = {};
  for (const [i, name] of TATTERS.entries()) {
    const [[x1, y1], [x2, y2]] = [seam[i] as Spot, seam[i + 1] as Spot];
    const [x, y] = [(x1 + x2) / 2, (y1 + y2) / 2];
    const [left, right] = [i === 0 ? -FAR : x1, i === TATTERS.length - 1 ? FAR : x2];
    const top = `M${left},${y1 - TUCKED_CORNER}H${x1}L${x * 0.85},${y - TUCKED} ${x2},${y2 - TUCKED_CORNER}H${right}`;
    parts[name] = edged(name, clip(`${top}V${FAR}H${left}Z`, drawing), outline);
    joints[name] = [x, y];
  }
  return { parts, joints };
}

/** For a body that is whole, with drips, roots or coins under it that flutter as a hem would. */
export function hangTatters(body: string, tatters: readonly Piece[] = []): Hemmed {
  const parts: Record<string, Part> = { body: reaching(BODY_REACH, edged('body', body)) };
  const joints: Record<string, Spot> = {};
  for (const [i, name] of TATTERS.entries()) {
    const tatter = tatters[i];
    parts[name] = edged(undefined, tatter?.drawing ?? '');
    if (tatter) joints[name] = tatter.at;
  }
  return { parts, joints };
}

function above(seam: readonly Spot[], drawing: string): string {
  const edge = seam.map(([x, y]) => [x, y + OVERLAP]);
  const area = fill(`M${-FAR},${-FAR}V${edge[0]?.[1]}L${edge.join(' ')}H${FAR}V${-FAR}Z`, '#fff');
  return (
    '<filter id="seam"><feGaussianBlur stdDeviation="1.2"/></filter>' +
    `<mask id="above-seam"><g filter="url(#seam)">${area}</g></mask><g mask="url(#above-seam)">${drawing}</g>`
  );
}

/** A wave runs through the hem from left to right. Above zero, it trails behind. */
export function ripple({ swing }: Rhythm, from: number, to: number): Record<string, BoneMotion> {
  return hem((i) => ({ angle: swing(from, to, i * 0.14), scaleY: swing(0.88, 1.22, 0.25 + i * 0.14) }));
}

export function hem(motion: (tatter: number) => BoneMotion): Record<string, BoneMotion> {
  return Object.fromEntries(TATTERS.map((name, i) => [name, motion(i)]));
}
