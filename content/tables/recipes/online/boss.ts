import { BOSS_LEVEL } from '../../../../src/foundation/define/game/fixedIds';
import { BOSS_SKILLS, WAVES } from '../../schema/online/ghosts';
import type { Economy } from '../shared/furniture';
import { at, priceCell, roundPrice, type Tables, upTo } from '../shared/numbers';
import { waves } from '../shared/waves';
import { onlineFurniture } from './shared/buildings';
import { onlineGhost, onlineGhosts, times } from './shared/ghosts';

/**
 * Friends in the fog, against a hundred waves and the boss. It heals at home until it rages with the last wave, so its
 * fight begins there, whatever has hit it before.
 */

const economy: Economy = { income: 1, doors: 1, cannons: 1 };

/** Life and damage rise together, as the boss's banner says: both are the first wave's times the strength, by wave. */
const GHOSTS = { hp: 50, attack: 4, strength: { 1: 1, 16: 5, 46: 40, 96: 300 }, gold: { 1: 8, 96: 800 } };

/** As the players meet it. */
const BOSS = { hp: 2_000_000, attack: 2400, speed: 120 };

const NIGHT = { seconds: 10, ghosts: { 1: 2, 20: 5, 100: 10 }, bigEvery: 10, superEvery: 25 };

/** Every so many waves the boss rouses its ghosts. Until the next time they stay as they are. */
const ROUSES_EVERY = 5;

const { STUN, WRECK } = BOSS_SKILLS;
/** Halfway between two big waves, once the players have had time to settle. */
// biome-ignore format: one line
const STRIKES: Readonly<Record<number, number>> = {
  15: STUN, 25: STUN, 35: WRECK, 45: STUN, 55: WRECK, 65: STUN, 75: WRECK, 85: WRECK, 95: STUN,
};

/** The kind of skin pieces, and the waves from which a match brings one more of them. A win always brings five. */
const PIECES = { id: 1002, from: [10, 35, 70] };

/** The cells of all players count together. */
const FOG = { cells: 240, coins: { 1: 20, 60: 600, 160: 10_000, 240: 30_000 } };

/** What the game makes of the boss's row. */
const BOSS_HP_FACTOR = 1000;
const BOSS_ATTACK_FACTOR = 1.5;

const levels = onlineGhosts(
  {
    hp: times(GHOSTS.strength, GHOSTS.hp),
    attack: times(GHOSTS.strength, GHOSTS.attack),
    gold: GHOSTS.gold,
    speed: { 1: 200, 96: 260 },
    fleesAt: 0.08,
  },
  BOSS_LEVEL - 1,
);

const boss = onlineGhost(
  {
    hp: { 1: BOSS.hp / BOSS_HP_FACTOR },
    attack: { 1: BOSS.attack / BOSS_ATTACK_FACTOR },
    speed: { 1: BOSS.speed },
    fleesAt: 0,
  },
  BOSS_LEVEL,
);

const bossWaves = waves({ ...NIGHT, count: WAVES }).map((wave, index) => {
  const id = index + 1;
  const roused = Math.floor(index / ROUSES_EVERY);
  const level = 1 + roused * ROUSES_EVERY;
  const rise = Math.round(100 * (at(GHOSTS.strength, level) / at(GHOSTS.strength, level - ROUSES_EVERY) - 1));
  const pieces = PIECES.from.filter((from) => from <= id).length;
  return {
    ...wave,
    boss_level: level,
    boss_skill: STRIKES[id] ?? 0,
    skin_num: pieces ? `${PIECES.id}_${pieces}` : '',
    picture: roused && id === level ? `${roused}_${rise}` : '',
  };
});

export default {
  building_single_online_boss: onlineFurniture('building_single_online_boss', economy),
  boss_att_single_online_boss: [...levels, boss],
  clone_setting_single_online_boss: bossWaves,
  mapunlock_online: upTo(FOG.cells).map((cell) => ({ consume: priceCell({ coins: roundPrice(at(FOG.coins, cell)) }) })),
} satisfies Tables;
