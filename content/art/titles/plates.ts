/*
 * Builds ten title plates as SVG strings when the module loads. Two tables of colours and crests
 * become `TITLES`, and each title is then drawn into the entry of `PLATES` with the same index.
 * The helpers that draw blades and crests are constants called by those tables, so they must stand
 * above them. `fan` and `rimOf` are exported so that other boards can share the same look.
 */
import { bothSides, fill, limb, place, stroke } from '../draw';
import { ghost } from '../ghosts/ghost';
import { bell, trophy } from '../menu/entries';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { hammer, handbook, owl, pillow } from '../skills/homely';
import { solid, toneOf, toon } from '../toon';
import { BOLT, letter, puffy, sparkle, steam } from '../trinkets';
import { dozingMoon } from '../ui/dozingMoon';

/** The plates of the titles: a board for the name around the origin, and a crest above it that tells the joke. */

export interface Title {
  /** 1 to 5. */
  readonly rank: number;
  /**
   * Drawing of a single feather or flame, its foot at the origin, because `fan` turns it around
   * that point.
   */
  readonly blade: string;
  /**
   * Has to be written "#rrggbb", for `toneOf` cuts the three channels out of it.
   */
  readonly colour: string;
  /**
   * Drawn around the origin; `plate` lifts it by 54.
   */
  readonly crest: string;
  readonly isOfHell: boolean;
}

/**
 * Works out to shade #b3a3ce and light #e7ebf6.
 */
const SILVER = toneOf('#d5dcf0');

/**
 * The bolt comes second and reaches down to about 31, well below the cloud, so it seems to strike
 * out of it.
 */
const thundercloud = (): string =>
  outlined(solid(puffy(0, -6, 32, 16, 8), '#c9c4ee') + place(2, 6, solid(BOLT, tones.gold.base), { scale: 1.9 }));

const badReview = (): string =>
  outlined(place(0, 0, letter(), { scale: 2.1, turn: -8 }) + place(28, -20, solid(star(14), tones.gold.base)));

/**
 * The middle plume rises 6 higher than its neighbours. The staves are passed as `over`, not as
 * `pattern`, so that they run on across the darker edge to the bottom.
 */
const footBath = (): string =>
  outlined(
    [-16, 0, 16].map((x) => place(x, x ? -20 : -26, steam())).join('') +
      solid(puffy(0, -2, 27, 8, 9), '#ff7a2e') +
      toon('M-33,0H33L27,32H-27Z', tones.wood, { over: stroke('M-11,0V32M11,0V32', tones.wood.shade, 2.4) }),
  );

/** One more feather or flame for each rank, fanned out to the right. */
export function fan({ rank, blade }: Title): string {
  // Rank 1 has one blade at 78 degrees; rank 5 has them at 78, 57, 36, 15 and -6. Reversed, the
  // lowest blade is painted last and lies on top.
  const blades = Array.from({ length: rank }, (_, i) => place(0, 0, blade, { turn: 78 - i * 21 }));
  return blades.reverse().join('');
}

const feather = (): string => solid('M0,0C-15,-16 -13,-44 0,-54C13,-44 15,-16 0,0Z', '#eef2ff');
const flame = (): string =>
  solid(
    'M0,0C-20,-16 -8,-36 -6,-58C4,-46 22,-24 0,0Z',
    '#ff7a2e',
    fill('M0,-6C-9,-18 -3,-30 -2,-42C4,-32 10,-20 0,-6Z', tones.gold.base),
  );

/**
 * Gold for ranks 4 and 5, silver for 2 and 3, wood for 1.
 */
export const rimOf = ({ rank }: Title): Tone => (rank > 3 ? tones.gold : rank > 1 ? SILVER : tones.wood);

function plate(title: Title): string {
  const { rank, colour, crest } = title;
  const rim = rimOf(title);
  const foot = limb('M56,26l6,12', 9, rim.shade ?? rim.base);
  const studs = fill(ellipse(82, 0, 3), colours.ink, 0.4);
  // The inner field leaves 7 of the rim free above and 8 below, where the rim has its darker edge.
  const board =
    toon(roundRect(-98, -28, 196, 56, 18), rim, { line: 3, shadeEdge: 5 }) +
    toon(roundRect(-90, -21, 180, 41, 12), toneOf(colour), { line: 2, shadeEdge: 4, lightEdge: 3 });
  const glitter = rank === 5 ? bothSides(place(60, -74, sparkle(tones.gold.light), { scale: 1.2 })) : '';
  // Blades and feet come first, then the crest, then the board, which hides their lower ends: the
  // foot bath reaches down to -22, while the board begins at -28. Parts in `bothSides` are drawn
  // for the right half only.
  return (
    outlined(bothSides(place(74, 8, fan(title)) + foot)) +
    place(0, -54, crest) +
    outlined(board) +
    bothSides(studs) +
    glitter
  );
}

/**
 * The position gives the rank, from 1 upwards, so moving a row changes its blades and rim as well.
 */
const NIGHTMARE = [
  ['#4a62c9', owl()],
  ['#2a9d82', place(-8, 8, pillow()) + place(20, -6, hammer(), { scale: 0.75 })],
  ['#c98a1e', trophy()],
  ['#a04fc9', badReview()],
  ['#2f7fe0', thundercloud()],
] as const;

const HELL = [
  ['#b5562f', handbook()],
  ['#d9482b', footBath()],
  ['#b02545', place(0, 46, ghost('drifter'), { scale: 0.56 })],
  ['#6b2f9e', bell()],
  ['#4a2a8c', place(0, -4, dozingMoon(), { scale: 0.58 })],
] as const;

/** In the order of the table's `type`. */
export const TITLES: readonly Title[] = [
  ...NIGHTMARE.map(([colour, crest], i) => ({ rank: i + 1, blade: feather(), colour, crest, isOfHell: false })),
  ...HELL.map(([colour, crest], i) => ({ rank: i + 1, blade: flame(), colour, crest, isOfHell: true })),
];

export const PLATES = TITLES.map(plate);
