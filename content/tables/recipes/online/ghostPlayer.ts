import type { Economy } from '../pieces/furniture';
import { at, type Tables, tidy } from '../pieces/numbers';
import { onlineFurniture } from './pieces/buildings';
import { type GhostRow, type OnlineGhosts, onlineGhosts, type Strength, stronger } from './pieces/ghosts';

/**
 * One friend is the ghost and buys its levels and skills with experience. A match is a race, and over within ten minutes:
 * from the sixth level on doors fall one by one, until the sleepers' eleventh cannon brings down any ghost with two or
 * three shots.
 */

/**
 * A careful ghost only dies of a few volleys, and a careless one of a little less. So the cannon that ends the match is a
 * single huge step: with several small ones a beginner would die minutes before the others.
 */
const economy: Economy = {
  income: 1,
  doors: 1,
  cannons: 1,
  own: {
    cannon: {
      // Further, and they would hit it at home.
      range: { 1: 4 },
      damage: { 1: 6, 9: 420, 10: 3000, 11: 120_000, 15: 600_000 },
      coins: { 1: 20, 2: 30, 10: 5500, 11: 20_000, 15: 200_000 },
    },
  },
};

const LEVELS = 30;

/**
 * A beginner buys each level a quarter of a minute late. So it grows fast only until the first doors can fall, and slowly
 * from then on: with steep late levels those seconds alone would decide the match. A few per cent of the attack show in
 * the figures. The first levels have the life to come home from any visit.
 */
const GHOST: OnlineGhosts = {
  hp: { 1: 12_000, 4: 80_000, 5: 130_000, 30: 140_000 },
  attack: { 1: 15, 5: 550, 6: 960, 10: 1630, 13: 2800, 16: 6000, 30: 7200 },
  // These two are for the computer, which takes over when the player leaves.
  speed: { 1: 230 },
  fleesAt: 0.32,
};

/**
 * Against a single sleeper, who earns half as much as two: his tenth cannon is enough. Its visits are short from the start.
 * One great level decides, since with several a beginner would be late for each.
 */
const AGAINST_ONE: OnlineGhosts = {
  ...GHOST,
  hp: { 1: 1800, 4: 3720 },
  attack: { 1: 2, 4: 45, 5: 166, 6: 300, 7: 680, 8: 36_000, 10: 60_000 },
};

/**
 * Most of it comes with time, so who is slow to tap doesn't fall ever further behind. The three skills cost less than the
 * first level.
 */
const EXPERIENCE = { aSecond: { 1: 80, 30: 200 }, secondsPerBlow: 0.2, secondsPerLevel: 60 };
/** A single sleeper's room grows more slowly, and so does his ghost. */
const SECONDS_PER_LEVEL_AGAINST_ONE = 78;

/** By the number of sleepers. The more there are, the more cannons it meets at every door. */
const AGAINST = {
  2: { hp: 1.53, attack: 0.605 },
  3: { hp: 1.96, attack: 0.63 },
  4: { hp: 1.9, attack: 0.82 },
  5: { hp: 2.05, attack: 0.86 },
  6: { hp: 2.54, attack: 1.0 },
} satisfies Record<number, Strength>;

/** Less than the usual gain for each blow in rage, or its timing would decide the match. */
const RAGE = 28;

function playersGhost(row: GhostRow, index: number, secondsPerLevel: number): GhostRow {
  const aSecond = Math.round(at(EXPERIENCE.aSecond, index + 1));
  return {
    ...row,
    attack_acceleration: RAGE,
    time_exp: aSecond,
    attack_exp: tidy(aSecond * EXPERIENCE.secondsPerBlow),
    level_exp: aSecond * secondsPerLevel,
  };
}

const levels = (ghost: OnlineGhosts, secondsPerLevel = EXPERIENCE.secondsPerLevel): GhostRow[] =>
  onlineGhosts(ghost, LEVELS).map((row, index) => playersGhost(row, index, secondsPerLevel));

export default {
  building_online: onlineFurniture('building_online', economy),
  boss_att_hunter_online_1: levels(AGAINST_ONE, SECONDS_PER_LEVEL_AGAINST_ONE),
  boss_att_hunter_online_2: levels(stronger(GHOST, AGAINST[2])),
  boss_att_hunter_online_3: levels(stronger(GHOST, AGAINST[3])),
  boss_att_hunter_online_4: levels(stronger(GHOST, AGAINST[4])),
  boss_att_hunter_online_5: levels(stronger(GHOST, AGAINST[5])),
  boss_att_hunter_online: levels(stronger(GHOST, AGAINST[6])),
} satisfies Tables;
