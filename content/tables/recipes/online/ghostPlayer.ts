import type { Economy } from '../pieces/furniture';
import { at, type Tables, tidy } from '../pieces/numbers';
import { onlineFurniture } from './pieces/buildings';
import { type GhostRow, type OnlineGhosts, onlineGhosts, type Strength, stronger } from './pieces/ghosts';

/**
 * One friend is the ghost and buys its levels and skills with experience. The sleepers are half a minute ahead. The
 * ghost catches up in the sixth minute and is at its most dangerous until the eighth; then the cannons outgrow it.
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
      damage: { 1: 6, 9: 420, 10: 1200, 11: 5000, 12: 20_000, 15: 150_000 },
    },
  },
};

const LEVELS = 30;

/**
 * Level 5 breaks doors, and the next ones hardly add to it. It comes when the sleepers' doors have stopped growing
 * quickly, so a beginner who gets there half a minute later still finds some that give way. A few per cent of the attack
 * at that level show in the figures. The first levels have the life to come home from any visit.
 */
const GHOST: OnlineGhosts = {
  hp: { 1: 12_000, 4: 110_000, 5: 200_000, 30: 260_000 },
  attack: { 1: 15, 4: 400, 5: 1250, 8: 1500, 30: 4500 },
  // These two are for the computer, which takes over when the player leaves.
  speed: { 1: 230 },
  fleesAt: 0.32,
};

/**
 * Most of it comes with time, and levels are few and large, so who is slow to tap doesn't fall ever further behind.
 * The three skills cost about half as much as the first level.
 */
const EXPERIENCE = { aSecond: { 1: 80, 30: 200 }, secondsPerBlow: 0.2, secondsPerLevel: 90 };

/** By the number of sleepers. The more there are, the more cannons it meets at every door. */
const AGAINST = {
  1: { hp: 0.177, attack: 0.157 },
  2: { hp: 1.13, attack: 0.568 },
  3: { hp: 1.2, attack: 0.58 },
  4: { hp: 1.4, attack: 0.765 },
  5: { hp: 1.7, attack: 0.79 },
  6: { hp: 2, attack: 0.965 },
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
