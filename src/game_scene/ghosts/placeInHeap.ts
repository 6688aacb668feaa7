import type { Point } from '../../foundation/grid/Cell';

/** Ghosts nearer than this look like one. */
const HEAP = { x: 50, y: 80 };
const IN_A_ROW = 3;
/** They stand so much further apart around a chief, who is larger, and has a face to show. */
const ASIDE = 1.6;
/** More ghosts than this around one are a crowd, in which each keeps its own distance. */
const CROWD = { reach: 150, from: 3 };

/** Where a ghost stands among those in its place. */
export interface HeapPlace {
  /** From the middle of their row: 0 alone, then -0.5 and 0.5, or -1, 0 and 1. */
  column: number;
  /** How many ghosts too many are around it, itself among them. */
  crowd: number;
}

/**
 * Writes the place into `place`, for it is asked for every ghost in every frame. The ghost `chief` has the middle as soon as there
 * are three, and keeps it in a crowd.
 */
export function placeInHeap(
  ghosts: readonly Readonly<Point>[],
  index: number,
  place: HeapPlace,
  chief = -1,
): HeapPlace {
  const { x, y } = ghosts[index] as Point;
  let isChiefHere = index === chief;
  let before = 0;
  let all = 1;
  let around = 0;
  for (let i = 0; i < ghosts.length; i++) {
    const other = ghosts[i] as Point;
    const aside = Math.abs(other.x - x);
    const above = Math.abs(other.y - y);
    if (aside <= CROWD.reach && above <= CROWD.reach) around++;
    if (i === index || aside > HEAP.x || above > HEAP.y) continue;
    if (i === chief) isChiefHere = true;
    if (i < index) before++;
    all++;
  }
  place.crowd = index === chief ? 0 : Math.max(0, around - CROWD.from);
  const isAroundChief = isChiefHere && all >= IN_A_ROW;
  if (isAroundChief) {
    if (chief < index) before--;
    if (before > 0) before++;
  }
  place.column = isAroundChief && index === chief ? 0 : (before - (all - 1) / 2) * (isAroundChief ? ASIDE : 1);
  return place;
}
