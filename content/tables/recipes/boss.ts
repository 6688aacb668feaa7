import { BOSS_LEVEL } from '../../../src/foundation/define/game/fixedIds';
import { GHOST_RATIO, GHOST_TYPE } from '../../../src/foundation/define/game/ghosts';
import { furniture } from './pieces/furniture';
import { ghostLevel, ghostLevels } from './pieces/ghosts';
import { at, priceCell, roundPrice, type Tables, upTo } from './pieces/numbers';
import { waves } from './pieces/waves';

/** The boss map: a hundred waves in the fog, and with the last one the boss itself gets up. */

const economy = { income: 1, doors: 1, cannons: 1 };

/** Life and damage rise together, as the boss's banner says: both are the first level's times the strength. */
const GHOSTS = { hp: 66, attack: 2.2, strength: { 1: 1, 4: 3, 10: 14, 20: 93 }, gold: { 1: 8, 20: 800 } };

/** As the player meets it. */
const BOSS = { hp: 180_000, attack: 800, speed: 120 };

const WAVES = {
  count: 100,
  seconds: 7,
  ghosts: { 1: 1, 20: 2, 100: 4 },
  bigEvery: 10,
  superEvery: 25,
  coinsAMinute: 5,
};

/** The boss strikes halfway between two big waves, once the player has had time to settle: it stuns, hastens, wrecks. */
const STRIKES: Readonly<Record<number, number>> = {
  5: 1,
  15: 1,
  25: 3,
  35: 2,
  45: 1,
  55: 3,
  65: 2,
  75: 1,
  85: 2,
  95: 1,
};

/** The kind of skin pieces, and the waves from which a game brings one more of them. A win always brings five. */
const PIECES = { id: 1001, from: [10, 35, 70] };

const FOG = { cells: 60, coins: { 1: 20, 20: 600, 60: 20_000 } };

/** What the game makes of the boss's row. */
const BOSS_HP_FACTOR = 220;
const BOSS_ATTACK_FACTOR = 100 * GHOST_RATIO[GHOST_TYPE.singleBoss];

const timesStrength = (first: number) =>
  Object.fromEntries(Object.entries(GHOSTS.strength).map(([level, strength]) => [level, first * strength]));

const levels = ghostLevels({
  hp: timesStrength(GHOSTS.hp),
  attack: timesStrength(GHOSTS.attack),
  gold: GHOSTS.gold,
  fleesAt: 0,
  rageFrom: 8,
});

const boss = ghostLevel(
  {
    hp: { 1: BOSS.hp / BOSS_HP_FACTOR },
    attack: { 1: BOSS.attack / BOSS_ATTACK_FACTOR },
    speed: { 1: BOSS.speed },
    fleesAt: 0,
  },
  BOSS_LEVEL,
);

const bossWaves = waves(WAVES).map((wave, index, all) => {
  const { id = 0, boss_level: level = 1 } = wave;
  const pieces = PIECES.from.filter((from) => from <= id).length;
  const isRoused = level > (all[index - 1]?.boss_level ?? level);
  const rise = Math.round(100 * (at(GHOSTS.strength, level) / at(GHOSTS.strength, level - 1) - 1));
  return {
    ...wave,
    boss_skill: STRIKES[id] ?? 0,
    skin_num: pieces ? `${PIECES.id}_${pieces}` : '',
    picture: isRoused ? `${level - 1}_${rise}` : '',
  };
});

export default {
  building_single_boss: furniture(economy),
  boss_att_single_boss: [...levels, boss],
  clone_setting_single_boss: bossWaves,
  mapunlock: upTo(FOG.cells).map((cell) => ({ consume: priceCell({ coins: roundPrice(at(FOG.coins, cell)) }) })),
} satisfies Tables;
