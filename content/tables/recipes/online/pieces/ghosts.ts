import { inUnits } from '../../../schema/online/units';
import { type Ghosts, ghostLevel } from '../../pieces/ghosts';
import { type Curve, type RowFor, upTo } from '../../pieces/numbers';

/** As offline, but that they all strike in one rhythm, and that the computer's ghosts use no skills. */
export type OnlineGhosts = Omit<Ghosts, 'blows' | 'rageFrom' | 'shakeFrom'>;

export type GhostRow = RowFor<'boss_att_single_online_4'>;

/** A blow a second. In rage, each blow of the last five seconds makes the next come this much sooner. */
const BLOWS = { attack_speed: inUnits(1), attack_acceleration: 64 };

/** Recipes say pixels a second, of which a cell has 100. The tables count 128 to it. */
const SPEED_UNITS = 1.28;

export function onlineGhost(ghosts: OnlineGhosts, level: number): GhostRow {
  const { attack_reset_times: _streak, talk: _talk, move_speed = 0, ...row } = ghostLevel(ghosts, level);
  return { ...row, ...BLOWS, move_speed: Math.round(move_speed * SPEED_UNITS) };
}

export const onlineGhosts = (ghosts: OnlineGhosts, levels: number): GhostRow[] =>
  upTo(levels).map((level) => onlineGhost(ghosts, level));

/** Factors for the life and the blows of all of them. */
export interface Strength {
  readonly hp: number;
  readonly attack: number;
}

export const stronger = (ghosts: OnlineGhosts, { hp, attack }: Strength): OnlineGhosts => ({
  ...ghosts,
  hp: times(ghosts.hp, hp),
  attack: times(ghosts.attack, attack),
});

export const times = (curve: Curve, factor: number): Curve =>
  Object.fromEntries(Object.entries(curve).map(([step, value]) => [step, value * factor]));
