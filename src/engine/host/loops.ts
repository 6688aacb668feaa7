/**
 * Decoders pad a clip with silence, each by another amount, so a loop from end to start would stumble. A clip that is
 * made to loop lasts whole seconds and then runs on into its next round for this long. The jump back is made inside
 * that overlap, where it fits whatever the padding.
 */
export const LOOP_OVERLAP = 0.5;

/** More than any decoder adds or takes away. */
const MAX_PADDING = 0.15;

/** In seconds. A clip without the overlap repeats as a whole. */
export function loopOf(duration: number): { start: number; end: number } {
  const length = Math.floor(duration);
  if (length === 0 || Math.abs(duration - length - LOOP_OVERLAP) > MAX_PADDING) return { start: 0, end: duration };
  return { start: LOOP_OVERLAP / 2, end: LOOP_OVERLAP / 2 + length };
}
