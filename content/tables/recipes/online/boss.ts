import { BUILD } from '../../../../src/foundation/define/game/buildings';
import { BOSS_LEVEL } from '../../../../src/foundation/define/game/fixedIds';
import { BOSS_SKILLS, WAVES } from '../../schema/online/ghosts';
import type { Economy } from '../pieces/furniture';
import { at, priceCell, roundPrice, type Tables, upTo } from '../pieces/numbers';
import { waves } from '../pieces/waves';
import { onlineFurniture } from './pieces/buildings';
import {
  type GhostRow,
  type OnlineGhosts,
  onlineGhost,
  onlineGhosts,
  type Strength,
  stronger,
  times,
} from './pieces/ghosts';

/**
 * Friends in the fog, against a hundred waves and the boss. It heals at home until it rages with the last wave, so its
 * fight begins there, whatever has hit it before.
 */

/**
 * Each friend gets all that the room earns, so four have several times the money of two, and one table serves them all.
 * That is why the late levels cost much more than they add: money gives a lead, but no safe win, and never runs idle.
 */
const economy: Economy = {
  income: 1,
  doors: 1,
  cannons: 1,
  // All of them mend the same gate. Eight would hold it against any crowd, without a single kill.
  gadgetLimits: { [BUILD.REPAIR]: 1 },
  own: {
    bed: { yields: { 1: 2, 2: 4, 6: 20, 12: 70 }, coins: { 2: 40, 6: 2000, 12: 50_000 } },
    moneyBox: { yields: { 1: 2, 2: 4, 5: 14, 10: 40 }, energy: { 1: 120, 5: 900, 10: 12_000 } },
    vending: { yields: { 1: 1, 2: 2, 5: 7, 10: 20 }, coins: { 1: 200, 5: 1800, 10: 30_000 } },
    door: {
      hp: { 1: 300, 9: 11_000, 15: 20_000 },
      coins: { 2: 50, 9: 18_000, 15: 130_000 },
      energy: { 6: 100, 15: 10_000 },
    },
    cannon: {
      // Further, and ghosts would die before anybody sees them.
      range: { 10: 4, 11: 5 },
      damage: { 1: 10, 7: 200, 15: 550 },
      coins: { 1: 50, 2: 60, 7: 500, 15: 100_000 },
      energy: { 6: 20, 15: 5000 },
    },
  },
};

/**
 * Life and damage rise together, as the boss's banner says: both are the first wave's times the strength, by wave. It
 * rises slowly until wave 30, or two friends with few cannons would soon have thirty ghosts at the door.
 */
const GHOSTS = {
  hp: 2800,
  attack: 36,
  strength: { 1: 1, 6: 2, 16: 3.4, 26: 5.2, 36: 7.5, 46: 10.5, 66: 13, 96: 16 },
  gold: { 1: 40, 16: 450, 46: 3700, 96: 19_000 },
};

/**
 * As the players meet it. It strikes a little harder than friends can mend the best door, so the fight is a race
 * of over a minute: at 2000 half of the teams win it. It never flees, or it would heal at home without end.
 */
const BOSS = { hp: 380_000, attack: 2120, speed: 120 };

/**
 * One tough ghost at a time, since slow players kill none, and a crowd of them can't be read. The first wave has two, for
 * it lasts half a minute longer. Big waves are few: the card that raises a door raises the double gate by two levels, for
 * each friend who draws it.
 */
const NIGHT = { seconds: 10, ghosts: { 1: 2, 2: 1 }, bigEvery: 25, superEvery: 10 };

/** Every so many waves the boss rouses its ghosts. Until the next time they stay as they are. */
const ROUSES_EVERY = 5;

const { STUN, WRECK } = BOSS_SKILLS;
/** Once the players have had time to settle, and never with a big wave or super ghosts. */
// biome-ignore format: one line
const STRIKES: Readonly<Record<number, number>> = {
  13: STUN, 23: STUN, 33: WRECK, 43: STUN, 53: WRECK, 63: STUN, 73: WRECK, 83: WRECK, 93: STUN,
};

/** The kind of skin pieces, and the waves from which a match brings one more of them. A win always brings five. */
const PIECES = { id: 1002, from: [10, 35, 70] };

/** A price for each cell of fog on the map. The cells of all players count together. */
const FOG = { cells: 48, coins: { 1: 20, 20: 600, 48: 10_000 } };

/** For each number of friends: how strong the boss is, and its ghosts. */
const AGAINST = {
  2: { boss: { hp: 1.02, attack: 0.965 }, ghosts: { hp: 0.352, attack: 0.36 } },
  3: { boss: { hp: 1.01, attack: 0.99 }, ghosts: { hp: 0.7, attack: 0.65 } },
  4: { boss: { hp: 0.95, attack: 0.975 }, ghosts: { hp: 0.85, attack: 0.9 } },
} satisfies Record<number, { readonly boss: Strength; readonly ghosts: Strength }>;

/** What the game makes of the boss's row. */
const BOSS_HP_FACTOR = 1000;
const BOSS_ATTACK_FACTOR = 1.5;

const ghosts: OnlineGhosts = {
  hp: times(GHOSTS.strength, GHOSTS.hp),
  attack: times(GHOSTS.strength, GHOSTS.attack),
  gold: GHOSTS.gold,
  speed: { 1: 70, 96: 80 },
  fleesAt: 0.08,
};

const boss: OnlineGhosts = {
  hp: { 1: BOSS.hp / BOSS_HP_FACTOR },
  attack: { 1: BOSS.attack / BOSS_ATTACK_FACTOR },
  speed: { 1: BOSS.speed },
  fleesAt: 0,
};

const levels = (against: (typeof AGAINST)[4]): GhostRow[] => [
  ...onlineGhosts(stronger(ghosts, against.ghosts), BOSS_LEVEL - 1),
  onlineGhost(stronger(boss, against.boss), BOSS_LEVEL),
];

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
  boss_att_single_online_boss_2: levels(AGAINST[2]),
  boss_att_single_online_boss_3: levels(AGAINST[3]),
  boss_att_single_online_boss: levels(AGAINST[4]),
  clone_setting_single_online_boss: bossWaves,
  mapunlock_online: upTo(FOG.cells).map((cell) => ({ consume: priceCell({ coins: roundPrice(at(FOG.coins, cell)) }) })),
} satisfies Tables;
