import type { Point } from '../../foundation/grid/Cell';

/** Ghosts nearer than this look like one. */
const HEAP = { x: 50, y: 80 };
/**
 * More than these side by side would leave the ghosts' place. Each second row is longer by one, so that its ghosts look through
 * the gaps of those before them.
 */
const [IN_A_ROW, IN_NEXT_ROW] = [3, 4];
const IN_BOTH = IN_A_ROW + IN_NEXT_ROW;
/** They stand so much further apart around a chief, who is larger, and has a face to show. */
const ASIDE = 1.6;
/** More ghosts than this around one are a crowd. */
const CROWD = { reach: 150, from: 3 };
/** Those at one door are as near as this. Others in a crowd walk behind each other. */
const TOGETHER = 20;

/** Where a ghost stands among those in its place. */
export interface HeapPlace {
  /** From the middle of its row: 0 alone, then -0.5 and 0.5, or -1, 0 and 1, and so on. */
  column: number;
  /** 0 in the first row. Later rows stand in the gaps of the one before. */
  row: number;
  /** How many ghosts too many are around it, itself among them. */
  crowd: number;
}

/**
 * Writes the place into `place`, for it is asked for every ghost in every frame. The ghost `chief` has the middle of the first
 * row as soon as there are three.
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
  let after = 0;
  let around = 0;
  let isWalkingAlone = true;
  for (let i = 0; i < ghosts.length; i++) {
    const other = ghosts[i] as Point;
    const aside = Math.abs(other.x - x);
    const above = Math.abs(other.y - y);
    if (aside <= CROWD.reach && above <= CROWD.reach) around++;
    if (i === index || aside > HEAP.x || above > HEAP.y) continue;
    if (aside <= TOGETHER && above <= TOGETHER) isWalkingAlone = false;
    if (i === chief) isChiefHere = true;
    if (i < index) before++;
    else after++;
  }
  place.crowd = Math.max(0, around - CROWD.from);
  if (place.crowd && isWalkingAlone) {
    // Two files side by side show more faces than one.
    place.row = index % 2;
    place.column = 0;
    return place;
  }
  const all = before + after + 1;
  if (isChiefHere && all >= IN_A_ROW) {
    if (index === chief) before = 1;
    else {
      if (chief < index) before--;
      if (before > 0) before++;
    }
  }
  const isInNext = before % IN_BOTH >= IN_A_ROW;
  const first = before - (before % IN_BOTH) + (isInNext ? IN_A_ROW : 0);
  const inRow = Math.min(isInNext ? IN_NEXT_ROW : IN_A_ROW, all - first);
  place.row = 2 * Math.floor(before / IN_BOTH) + (isInNext ? 1 : 0);
  place.column = (before - first - (inRow - 1) / 2) * (isChiefHere && all >= IN_A_ROW ? ASIDE : 1);
  return place;
}
