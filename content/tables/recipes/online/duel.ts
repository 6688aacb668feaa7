import { BUILD } from '../../../../src/foundation/define/game/buildings';
import { DUEL_WAVES, PICK_SECONDS } from '../../schema/online/ghosts';
import type { Economy } from '../pieces/furniture';
import { at, type Curve, roundPrice, type Tables } from '../pieces/numbers';
import { waves } from '../pieces/waves';
import { onlineFurniture } from './pieces/buildings';
import { type OnlineGhosts, onlineGhosts } from './pieces/ghosts';
import { type RogueNumbers, rogueSkills } from './pieces/rogueSkills';
import { type ScatterTowers, scatterTowers } from './pieces/scatterTowers';

/** One against one. Each wave sends both camps the same ghosts, whose light pays for calling stronger ones. */

/** Slow, heavy cannons: the usual ones reach the shortest reload with gadgets alone, and no skill could speed them up. */
const economy: Economy = {
  income: 1,
  doors: 1,
  cannons: 1.5,
  reloadMs: 1600,
  gadgetPrices: { [BUILD.TRAP]: { energy: 50 } },
  own: {
    // One cell further than elsewhere, so that a telescope lengthens it from the first cannon on.
    cannon: { range: { 1: 5, 15: 6 } },
    // The first ones are thick, or a slow player's first duel would be over before he has seen what it is about.
    door: { hp: { 1: 1500, 5: 3000, 10: 11_500, 15: 80_000 } },
  },
};

/** Dearer than a cannon against one ghost, cheaper against three. */
const SCATTER: ScatterTowers = {
  damage: { 1: 12, 6: 2400 },
  targets: { 1: 3, 6: 6 },
  coins: { 1: 120, 6: 60_000 },
  energy: { 2: 20, 6: 3000 },
  limit: 3,
};

/**
 * Their level is their wave. In the end they outgrow any room, so the better room is the one that falls later. From the
 * first they are tough rather than fierce: each is to live until the next one comes, or there is nothing to be seen.
 */
const GHOSTS: OnlineGhosts = {
  hp: { 1: 140, 5: 400, 10: 780, 25: 4900, 40: 9700, 50: 60_000 },
  attack: { 1: 1, 10: 8, 15: 20, 25: 55, 40: 340, 50: 4000 },
  speed: { 1: 120, 50: 140 },
  gold: { 1: 8, 10: 20, 50: 1000 },
  fleesAt: 0.16,
};
const LIGHT = { 1: 10, 10: 16, 50: 95 };

/**
 * By the number of the call, of which the first brings level 2. They strike half as hard again as this says. The first ten
 * only tease.
 */
const CALLED: OnlineGhosts = {
  hp: { 1: 100, 10: 1400, 25: 35_000, 50: 1_000_000 },
  attack: { 1: 2, 5: 5, 10: 25, 25: 800, 50: 20_000 },
  gold: { 1: 8, 50: 600 },
  fleesAt: 0.16,
};
const CALL_PRICE = { 1: 30, 10: 150, 25: 500, 50: 2000 };
/** What the other camp gets for beating one. */
const CALLED_LIGHT = { 1: 10, 10: 30, 25: 100, 50: 400 };

const NIGHT = { seconds: 11, ghosts: { 1: 1, 30: 1.5, 50: 2 } };
/** The waves that open a pick. They last until it has closed. */
const PICKS = [2, 7, 12, 17, 22, 27, 32, 37, 42];

/** The strength is per cent, a multiplier or a count. A skill without seconds acts at once, or for the whole match. */
const SKILLS: RogueNumbers = {
  quickCannons: { strength: 22, seconds: 150, limit: 4 },
  fierceGhosts: { strength: 20, limit: 1 },
  upgrade: { limit: 1 },
  freeCall: { strength: 3, limit: 3 },
  moreCoins: { strength: 2, seconds: 25, limit: 4 },
  strongScatter: { strength: 150, limit: 1 },
  frenzy: { strength: 70, seconds: 150, limit: 4 },
  moreEnergy: { strength: 3, seconds: 60, limit: 3 },
  coinsForShots: { strength: 2, limit: 1 },
  // For a video.
  toughGhosts: { strength: 15, limit: 1 },
  steal: { strength: 3, limit: 2 },
  healingDoor: { strength: 5, seconds: 120, limit: 3 },
  backfire: { strength: 4, seconds: 120, limit: 3 },
  upgradeAll: { limit: 1 },
};

const levels = (ghosts: OnlineGhosts, light: Curve) =>
  onlineGhosts(ghosts, DUEL_WAVES).map((row, index) => ({ ...row, light: Math.round(at(light, index + 1)) }));

export default {
  building_1V1battle: [...onlineFurniture('building_1V1battle', economy), ...scatterTowers(SCATTER)],
  boss_att_1V1battle: levels(GHOSTS, LIGHT),
  boss_att_1V1special: levels(CALLED, CALLED_LIGHT).map((row, index) => ({
    ...row,
    spend_light: roundPrice(at(CALL_PRICE, index + 1)),
  })),
  clone_setting_1V1battle: waves({ ...NIGHT, count: DUEL_WAVES, topLevel: DUEL_WAVES }).map((wave, index) =>
    PICKS.includes(index + 1) ? { ...wave, rogue: 1, time: PICK_SECONDS + 1 } : { ...wave, rogue: 0 },
  ),
  skill_rogue_1V1: rogueSkills(SKILLS),
} satisfies Tables;
