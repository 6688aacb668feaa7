import { ROOM_GHOST_LEVEL } from '../../../../src/foundation/define/game/fixedIds';
import { WAVES, WITCH_LEAVES } from '../../schema/online/ghosts';
import type { Economy } from '../shared/furniture';
import { per10000, type RowFor, type Tables } from '../shared/numbers';
import { type Waves, waves } from '../shared/waves';
import { onlineFurniture } from './shared/buildings';
import { type GhostRow, type OnlineGhosts, onlineGhosts, times } from './shared/ghosts';

/** Up to four friends against a hundred waves. A ghost's level is its wave, so the curves go by both. */

const economy: Economy = { income: 1, doors: 1, cannons: 1 };

/** Against four sleepers who don't vote. A vote multiplies their life, by 0.75 to 2. */
const GHOSTS: OnlineGhosts = {
  hp: { 1: 50, 20: 300, 50: 2200, 100: 17_000 },
  attack: { 1: 4, 20: 20, 50: 150, 100: 1200 },
  gold: { 1: 8, 100: 800 },
  speed: { 1: 200, 100: 260 },
  fleesAt: 0.08,
};

/** Fewer sleepers meet the same number of ghosts, so each of these is weaker. */
const STRENGTH_AGAINST = { 2: 0.6, 3: 0.8, 4: 1 };

const NIGHT = { seconds: 10, ghosts: { 1: 2, 20: 5, 100: 10 }, bigEvery: 10, superEvery: 25 };

/** When all vote for hell. The vote adds nothing to these, and they are the same for any number of sleepers. */
const HELL_GHOSTS: OnlineGhosts = { ...GHOSTS, hp: times(GHOSTS.hp, 2.2), attack: times(GHOSTS.attack, 1.2) };
const HELL = { ...NIGHT, superEvery: 10 };

/** She comes between two big waves, so that her dialog and the cards never meet. */
const WITCH = { waves: [14, 34, 54, 74, 94], chance: 0.7, staysForWaves: 4 };

function levels(ghosts: OnlineGhosts, strength = 1): GhostRow[] {
  const scaled = { ...ghosts, hp: times(ghosts.hp, strength), attack: times(ghosts.attack, strength) };
  return onlineGhosts(scaled, WAVES).map((row) => (row.id === ROOM_GHOST_LEVEL ? { ...row, dangerous_hp: 0 } : row));
}

function witchAt(wave: number): number {
  if (WITCH.waves.includes(wave)) return per10000(WITCH.chance);
  return WITCH.waves.includes(wave - WITCH.staysForWaves) ? WITCH_LEAVES : 0;
}

const night = (plan: Omit<Waves, 'count'>): RowFor<'clone_setting_single_online'>[] =>
  waves({ ...plan, count: WAVES, topLevel: WAVES }).map((wave, index) => ({ ...wave, witch: witchAt(index + 1) }));

export default {
  building_single_online: onlineFurniture('building_single_online', economy),
  boss_att_single_online_2: levels(GHOSTS, STRENGTH_AGAINST[2]),
  boss_att_single_online_3: levels(GHOSTS, STRENGTH_AGAINST[3]),
  boss_att_single_online_4: levels(GHOSTS, STRENGTH_AGAINST[4]),
  clone_setting_single_online: night(NIGHT),
  boss_att_single_online_diyu: levels(HELL_GHOSTS),
  clone_setting_single_online_diyu: night(HELL),
} satisfies Tables;
