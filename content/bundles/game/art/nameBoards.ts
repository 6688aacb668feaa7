/*
 * Makes the name boards of an online match from two tables: four pieces for each title and one
 * icon for each grade emblem. The numbers in the keys are places in those tables counted from 1,
 * so reordering a table changes which board a number shows.
 */
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { EMBLEMS } from '../../../art/grade/emblems';
import { later, type Picture, type Pictures } from '../../../art/Picture';
import { boardEnd, boardMiddle, wing } from '../../../art/titles/nameBoards';
import { TITLES } from '../../../art/titles/plates';

/**
 * The middle piece's border is worked out from this: 19 and 20 of the 40 rows are kept, which
 * leaves a single row to stretch.
 */
const HEIGHT = 40;
/** Stretched, it keeps its edges: they would fade where the ends begin. */
const EDGE = 4;

/**
 * Moves the drawing down by half the height but not sideways, so it must be drawn from x = 0 and
 * around y = 0.
 */
const strip = (width: number, drawing: string): Picture => ({
  svg: place(0, HEIGHT / 2, drawing),
  width,
  height: HEIGHT,
});

/** What hangs over the players' heads in an online match. */
export default later({
  ...Object.fromEntries(
    TITLES.flatMap((title, i): [string, Picture][] => [
      [`nameBoard/${i + 1}/end`, strip(20, boardEnd(title, 2))],
      [
        `nameBoard/${i + 1}/middle`,
        { ...strip(16, boardMiddle(title)), border: [EDGE, HEIGHT / 2 - 1, EDGE, HEIGHT / 2] },
      ],
      [`nameBoard/${i + 1}/wing`, { svg: place(52, 50, wing(title)), width: 68, height: 66 }],
      [`nameBoard/${i + 1}/crest`, centred(60, 60, place(0, 0, title.crest, { scale: 0.5 }))],
    ]),
  ),
  ...Object.fromEntries(
    EMBLEMS.map((emblem, i) => [`gradeIcon/${i + 1}`, centred(58, 50, place(0, 1, emblem, { scale: 0.19 }))]),
  ),
}) satisfies Pictures;
