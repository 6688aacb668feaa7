import { MODE_NAMES, type ModeName } from '../../src/offline/namedModes';

/** From the least to the most that is good. */
export type Range = readonly [least: number, most: number];

/** The shares of their games that the two players win, the minutes of a won game, and those until a beginner has lost. */
export interface Aims {
  readonly steady: Range;
  readonly beginner?: Range;
  readonly minutes?: Range;
  readonly beginnersEnd?: Range;
}

const BEGINNERS_END: Range = [4, 30];

const aims = (steady: Range, beginner: Range, minutes: Range): Aims => ({ steady, beginner, minutes });

/** What the tables of each mode are made for. */
export const AIMS: { readonly [Name in ModeName]?: Aims } = {
  guide: aims([1, 1], [0.95, 1], [1.5, 3]),
  double: aims([0.55, 0.75], [0.15, 0.35], [5, 9]),
  dance: aims([0.55, 0.75], [0.15, 0.35], [5, 9]),
  single: aims([0.6, 0.8], [0.25, 0.45], [6, 8]),
  join: aims([0.4, 0.65], [0.15, 0.35], [5, 10]),
  egg: aims([0.4, 0.65], [0.15, 0.35], [5, 10]),
  insider: aims([0.25, 0.5], [0, 0.2], [5, 10]),
  king: aims([0.35, 0.6], [0, 0.2], [5, 10]),
  hunter: aims([0.7, 0.9], [0.2, 0.5], [4, 8]),
  dream: aims([0.25, 0.5], [0, 0.1], [8, 15]),
  dream2: aims([0.25, 0.5], [0, 0.1], [8, 15]),
  boss: aims([0.2, 0.45], [0, 0.1], [10, 15]),
  lodge: { steady: [0.4, 0.6], beginnersEnd: BEGINNERS_END },
  cellar: { steady: [0.25, 0.45], beginnersEnd: BEGINNERS_END },
  keep: { steady: [0.15, 0.35], beginnersEnd: BEGINNERS_END },
};

/** Those with aims come first. */
export const MODES_IN_ORDER = [...new Set([...(Object.keys(AIMS) as ModeName[]), ...MODE_NAMES])];

const WITH_ROOMMATES = 0.8;
const ALONE = 0.75;
/** The least share of the time in which steady players have a ghost in sight, where it isn't the usual one. */
const IN_SIGHT: { readonly [Name in ModeName]?: number } = {
  guide: ALONE,
  single: ALONE,
  lodge: ALONE,
  cellar: ALONE,
  keep: ALONE,
  endless: ALONE,
  egg: 0.65,
  dream: 0.65,
  dream2: 0.65,
  boss: 0.5,
};

export const leastInSight = (mode: ModeName): number => IN_SIGHT[mode] ?? WITH_ROOMMATES;
