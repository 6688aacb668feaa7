/*
 * Composes two pictures from ready-made drawings, each over a glow that is joined on first so that
 * it stays behind.
 */
import { door } from '../buildings/door';
import { place } from '../draw';
import { cracks } from '../effects/buildingSigns';
import { glow } from '../effects/glow';
import { iceBlock, sparkle } from '../effects/hauntings';
import { ghost } from '../ghosts/ghost';
import { icon } from '../icon';

/** The two things that a dancer can buy, each about 220 high around the origin. */

const WOODEN_DOOR = 2;

/**
 * The ice is painted after the ghost and so encloses it.
 */
export function frozenGhost(): string {
  return glow('cool', 116) + place(0, 74, ghost('drifter', 'attack')) + place(0, 0, iceBlock(), { scale: 1.05 });
}

/**
 * Door and cracks are placed as one drawing, so they tilt and grow together.
 */
export function doorThatDances(): string {
  return (
    glow('warm', 116) +
    place(-14, 96, door(WOODEN_DOOR, true) + place(0, -50, cracks(2)), { scale: 1.45, turn: -6 }) +
    place(48, -52, icon('mirrorBall', 104)) +
    place(-76, -80, sparkle(15)) +
    place(92, 30, sparkle(11))
  );
}
