import { SUPER_EGG_ID } from '../../../src/foundation/define/game/fixedIds';
import { ghostLevels } from './shared/ghosts';
import { type Tables, upTo } from './shared/numbers';
import { type Contents, contents } from './shared/prizes';
import { waves } from './shared/waves';

/** Waves, and eggs that may hold anything. The buildings are those of the single mode. */

const ghosts = ghostLevels({
  hp: { 1: 45, 7: 180, 14: 800, 20: 2550 },
  attack: { 1: 4, 7: 14, 14: 60, 20: 160 },
  gold: { 1: 8, 20: 80 },
  fleesAt: 0.08,
  rageFrom: 10,
});

const eggWaves = waves({ count: 25, seconds: 16, ghosts: { 1: 1, 8: 2, 25: 4 }, bigEvery: 5 });

/** Coins and energy are paid times the wave. Buildings are given as id: weight. */
const EGGS: Readonly<Record<number, Contents>> = {
  1: {
    odds: { coins: 35, energy: 20, ghost: 10, building: 35 },
    coins: 15,
    energy: 6,
    ghostLevel: 2,
    buildings: { 301: 5, 401: 2, 601: 2 },
  },
  2: {
    odds: { coins: 35, energy: 20, ghost: 20, building: 25 },
    coins: 25,
    energy: 8,
    ghostLevel: 7,
    buildings: { 303: 5, 402: 2, 602: 2, 1001: 1 },
  },
  3: {
    odds: { coins: 35, energy: 20, ghost: 25, building: 20 },
    coins: 40,
    energy: 10,
    ghostLevel: 13,
    buildings: { 305: 5, 403: 2, 604: 2 },
  },
  [SUPER_EGG_ID]: {
    odds: { coins: 30, energy: 20, building: 50 },
    coins: 80,
    energy: 25,
    buildings: { 305: 4, 404: 2, 604: 2, 1501: 1 },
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
    // The first two eggs have their places beside the door.
    quantity: id === 1 ? 2 : 1,
  };
});

export default {
  boss_att_random: ghosts,
  clone_setting_random: eggWaves,
  random: events,
  random_egg: Object.entries(EGGS).map(([id, egg]) => ({ id: Number(id), icon: id, ...contents(egg) })),
} satisfies Tables;
