import type { Economy } from '../pieces/furniture';
import { at, type Tables, tidy } from '../pieces/numbers';
import { onlineFurniture } from './pieces/buildings';
import { type GhostRow, type OnlineGhosts, onlineGhosts, type Strength, stronger } from './pieces/ghosts';

/**
 * One friend is the ghost and buys its levels and skills with experience. The sleepers are half a minute ahead. The
 * ghost catches up in the fourth minute and is at its most dangerous until the eighth; then the cannons outgrow it.
 */

/** A careful ghost only dies of a few volleys, so the late cannons climb steeply: they are what ends the match. */
const economy: Economy = {
  income: 1,
  doors: 1,
  cannons: 1,
  own: {
    cannon: {
      // Further, and they would hit it at home.
      range: { 1: 4 },
      damage: { 1: 6, 9: 420, 10: 1200, 11: 5000, 12: 14_000, 15: 60_000 },
    },
  },
};

const LEVELS = 30;

/** Its attack at levels 5 to 9 decides the matches, and a few per cent of it show in the figures. */
const GHOST: OnlineGhosts = {
  hp: { 1: 1900, 5: 66_000, 8: 113_000, 30: 160_000 },
  attack: { 1: 15, 5: 560, 8: 1300, 12: 1900, 30: 4500 },
  // These two are for the computer, which takes over when the player leaves.
  speed: { 1: 230 },
  fleesAt: 0.32,
};

/**
 * Most of it comes with time, and levels are few and large, so who is slow to tap doesn't fall ever further behind.
 * The three skills cost about as much as the first level.
 */
const EXPERIENCE = { aSecond: { 1: 80, 30: 200 }, secondsPerBlow: 0.2, secondsPerLevel: 50 };

/** By the number of sleepers. The more there are, the more cannons it meets at every door. */
const AGAINST = {
  1: { hp: 0.18, attack: 0.157 },
  2: { hp: 1.15, attack: 0.58 },
  3: { hp: 1.2, attack: 0.585 },
  4: { hp: 1.3, attack: 0.715 },
  5: { hp: 1.35, attack: 0.728 },
  6: { hp: 1.35, attack: 0.87 },
} satisfies Record<number, Strength>;

/** Less than the usual gain for each blow in rage, or its timing would decide the match. */
const RAGE = 28;

function playersGhost(row: GhostRow, index: number): GhostRow {
  const aSecond = Math.round(at(EXPERIENCE.aSecond, index + 1));
  return {
    ...row,
    attack_acceleration: RAGE,
    time_exp: aSecond,
    attack_exp: tidy(aSecond * EXPERIENCE.secondsPerBlow),
    level_exp: aSecond * EXPERIENCE.secondsPerLevel,
  };
}

const levels = (strength: Strength): GhostRow[] => onlineGhosts(stronger(GHOST, strength), LEVELS).map(playersGhost);

export default {
  building_online: onlineFurniture('building_online', economy),
  boss_att_hunter_online_1: levels(AGAINST[1]),
  boss_att_hunter_online_2: levels(AGAINST[2]),
  boss_att_hunter_online_3: levels(AGAINST[3]),
  boss_att_hunter_online_4: levels(AGAINST[4]),
  boss_att_hunter_online_5: levels(AGAINST[5]),
  boss_att_hunter_online: levels(AGAINST[6]),
} satisfies Tables;
