import type { Economy } from '../shared/furniture';
import type { Tables } from '../shared/numbers';
import { onlineFurniture } from './shared/buildings';
import { type OnlineGhosts, onlineGhosts } from './shared/ghosts';

/** One friend is the ghost and buys its levels and skills with experience. The sleepers are half a minute ahead. */

const economy: Economy = { income: 1, doors: 1, cannons: 1 };

const LEVELS = 30;

const GHOST: OnlineGhosts = {
  hp: { 1: 1200, 10: 9000, 20: 90_000, 30: 600_000 },
  attack: { 1: 18, 10: 200, 20: 3000, 30: 20_000 },
  secondsPerLevel: 26,
  // These two are for the computer, which takes over when the player leaves.
  speed: { 1: 230 },
  fleesAt: 0.32,
};

export default {
  building_online: onlineFurniture('building_online', economy),
  boss_att_hunter_online: onlineGhosts(GHOST, LEVELS),
} satisfies Tables;
