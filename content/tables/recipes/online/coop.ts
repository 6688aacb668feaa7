import { BUILD } from '../../../../src/foundation/define/game/buildings';
import { ROOM_GHOST_LEVEL } from '../../../../src/foundation/define/game/fixedIds';
import { WAVES, WITCH_LEAVES } from '../../schema/online/ghosts';
import type { Economy } from '../pieces/furniture';
import { per10000, type RowFor, type Tables, upTo } from '../pieces/numbers';
import { type Waves, waves } from '../pieces/waves';
import { onlineFurniture } from './pieces/buildings';
import { type GhostRow, type OnlineGhosts, onlineGhost, type Strength, stronger } from './pieces/ghosts';

/**
 * Up to four friends against a hundred waves. Nine waves feed the cannons, and the tenth brings giants, who test the
 * door. A ghost's level is its wave, so the curves go by both.
 */

/**
 * From the tenth on, each door holds three times as much as the last, and the best are more than a night earns: a card
 * that gives one is worth a lot. With doors that everybody has in the end, a harder vote would leave nobody a chance.
 */
const economy: Economy = {
  income: 1,
  doors: 1,
  cannons: 1,
  gadgetPrices: { [BUILD.TRAP]: { energy: 50 } },
  own: {
    // Further, and ghosts would die before anybody sees them. The late ones climb steeply, so that saving for them can
    // outweigh a harder vote.
    cannon: { range: { 10: 4, 11: 5 }, damage: { 1: 6, 10: 720, 15: 30_000 } },
    door: {
      hp: { 1: 300, 10: 11_500, 15: 4_000_000 },
      coins: { 2: 20, 10: 6000, 15: 6_000_000 },
      energy: { 6: 20, 10: 400, 15: 30_000 },
    },
  },
};

/**
 * Against four sleepers who don't vote. A vote multiplies their life, by 0.75 to 2. Twenty waves are for learning.
 * They come one at a time until wave 30 and then in small groups, so those after it have less life each. Beginners kill
 * hardly any, and must lose before there is a crowd: that is why the blows grow so fast after wave 20.
 */
const GHOSTS: OnlineGhosts = {
  hp: { 1: 600, 10: 2200, 20: 3400, 30: 2700, 40: 1800, 55: 2500, 70: 5000, 80: 10_000, 100: 60_000 },
  attack: { 1: 2, 10: 5, 15: 55, 20: 220, 23: 1150, 28: 1150, 40: 950, 70: 2800, 100: 42_000 },
  gold: { 1: 16, 25: 80, 100: 3000 },
  speed: { 1: 54 },
  // Low, so that after a harder vote too most die on their way out, and don't come back healed. Some do need a trap.
  fleesAt: 0.07,
};

/** From wave 50 on, each of their visits ends some nights. */
const GIANTS: OnlineGhosts = {
  ...GHOSTS,
  hp: { 10: 4000, 20: 10_000, 30: 12_000, 40: 20_000, 60: 40_000, 80: 130_000, 100: 1_000_000 },
  attack: { 10: 6, 20: 20, 30: 700, 40: 1600, 50: 3200, 70: 20_000, 100: 420_000 },
  speed: { 1: 80, 100: 90 },
};
const GIANTS_EVERY = 10;

/**
 * Fewer sleepers meet the same number of ghosts, so each of these has less life. Three are no better off than two: one
 * of them sleeps alone, on half the income. Against four they last long rather than hit hard: then doors give way slowly,
 * and a harder vote, which multiplies their life, leaves a chance.
 */
const AGAINST = {
  2: { hp: 1.22, attack: 0.36 },
  3: { hp: 1.08, attack: 0.385 },
  4: { hp: 1.9, attack: 0.44 },
} satisfies Record<number, Strength>;

/** When all vote for hell. The vote adds nothing to this, and it is the same for any number of sleepers. */
const IN_HELL: Strength = { hp: 3.15, attack: 0.665 };

const NIGHT = {
  seconds: 10,
  ghosts: { 1: 1, 31: 1.5, 38: 2.5 },
  bigEvery: GIANTS_EVERY,
  superEvery: GIANTS_EVERY,
};
const HELL = { ...NIGHT, superEvery: 5 };

/** She comes between two big waves, so that her dialog and the cards never meet. */
const WITCH = { waves: [14, 34, 54, 74, 94], chance: 0.7, staysForWaves: 4 };

const hasGiants = (wave: number): boolean => wave % GIANTS_EVERY === 0;

function levels(strength: Strength): GhostRow[] {
  return upTo(WAVES).map((level) => {
    const row = onlineGhost(stronger(hasGiants(level) ? GIANTS : GHOSTS, strength), level);
    return level === ROOM_GHOST_LEVEL ? { ...row, dangerous_hp: 0 } : row;
  });
}

function witchAt(wave: number): number {
  if (WITCH.waves.includes(wave)) return per10000(WITCH.chance);
  return WITCH.waves.includes(wave - WITCH.staysForWaves) ? WITCH_LEAVES : 0;
}

function night(plan: Omit<Waves, 'count'>): RowFor<'clone_setting_single_online'>[] {
  return waves({ ...plan, count: WAVES, topLevel: WAVES }).map((row, index) => ({
    ...row,
    witch: witchAt(index + 1),
  }));
}

export default {
  building_single_online: onlineFurniture('building_single_online', economy),
  boss_att_single_online_2: levels(AGAINST[2]),
  boss_att_single_online_3: levels(AGAINST[3]),
  boss_att_single_online_4: levels(AGAINST[4]),
  clone_setting_single_online: night(NIGHT),
  boss_att_single_online_diyu: levels(IN_HELL),
  clone_setting_single_online_diyu: night(HELL),
} satisfies Tables;
