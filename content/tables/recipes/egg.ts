import { SUPER_EGG_ID } from '../../../src/foundation/define/game/fixedIds';
import { ghostLevels } from './pieces/ghosts';
import { type Tables, upTo } from './pieces/numbers';
import { type Contents, contents } from './pieces/prizes';
import { waves } from './pieces/waves';

/** Waves, and eggs that may hold anything. The buildings are those of the single mode. */

const ghosts = ghostLevels({
  speed: { 1: 120, 20: 140 },
  hp: { 1: 620, 10: 900, 20: 2030 },
  attack: { 1: 3, 20: 10 },
  gold: { 1: 15, 20: 60 },
  fleesAt: 0.08,
  rageFrom: 10,
});

const eggWaves = waves({ count: 30, seconds: 15, ghosts: { 1: 1, 5: 2, 30: 3 }, bigEvery: 5 });

/** A quick player opens every egg and a slow one about half, so the later ones hold little that would part them more. */
const LATER_ODDS = { coins: 25, energy: 10, ghost: 25, building: 8 };

/**
 * Coins and energy are paid times the wave. Buildings are given as id: weight. The cannons are better than what one can
 * afford at their time, and the drum (1501) is the main prize: with it even a slow player can win.
 */
const EGGS: Readonly<Record<number, Contents>> = {
  1: {
    odds: { coins: 10, energy: 5, ghost: 5, building: 40 },
    coins: 15,
    energy: 6,
    ghostLevel: 8,
    buildings: { 308: 10, 402: 1, 501: 1, 602: 1, 1501: 6 },
  },
  2: {
    odds: LATER_ODDS,
    coins: 12,
    energy: 8,
    ghostLevel: 16,
    buildings: { 312: 6, 403: 1, 603: 1, 1001: 1 },
  },
  3: {
    odds: LATER_ODDS,
    coins: 12,
    energy: 10,
    ghostLevel: 20,
    buildings: { 315: 6, 404: 1, 604: 1 },
  },
  [SUPER_EGG_ID]: {
    odds: { coins: 30, energy: 20, building: 20 },
    coins: 80,
    energy: 25,
    buildings: { 312: 4, 405: 2, 605: 2, 1501: 1 },
  },
};

/** The last event comes again every 20 seconds, so the others keep the same pace. */
const EVENTS = { count: 13, first: 5, apart: 20, secondEggFrom: 5, thirdEggFrom: 11 };

const events = upTo(EVENTS.count).map((id) => {
  const weights = id >= EVENTS.thirdEggFrom ? '0;1;2' : id >= EVENTS.secondEggFrom ? '1;2;0' : '1;0;0';
  return {
    id,
    time_cd: EVENTS.first + (id - 1) * EVENTS.apart,
    egg_id: '1;2;3',
    weight: weights,
    quantity: 1,
  };
});

export default {
  boss_att_random: ghosts,
  clone_setting_random: eggWaves,
  random: events,
  random_egg: Object.entries(EGGS).map(([id, egg]) => ({ id: Number(id), icon: id, ...contents(egg) })),
} satisfies Tables;
