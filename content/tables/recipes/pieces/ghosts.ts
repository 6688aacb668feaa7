import { DREAM_TWO_ENDING_LEVEL, ROOM_GHOST_LEVEL } from '../../../../src/foundation/define/game/fixedIds';
import { at, type Curve, per10000, type RowFor, upTo } from './numbers';

export const TOP_LEVEL = DREAM_TWO_ENDING_LEVEL;

/** What makes the ghosts of one mode. The curves go by level. */
export interface Ghosts {
  readonly hp: Curve;
  /** The damage of a blow. There are usually about six in five seconds. */
  readonly attack: Curve;
  /** Their rhythm, if not the usual one. */
  readonly blows?: typeof BLOWS;
  /** The share of its life at which it flees. To kill it, cannons must do that much before it is out of range. */
  readonly fleesAt: number;
  /** For a ghost that spends half its time at a door. Without it the ghost stays as it came. */
  readonly secondsPerLevel?: number;
  /** Pixels a second. Sleepers walk 300. */
  readonly speed?: Curve;
  /** The levels from which a computer's ghost has its skills. */
  readonly rageFrom?: number;
  readonly shakeFrom?: number;
  /** Coins for a kill. */
  readonly gold?: Curve;
}

const USUAL_SPEED = { 1: 220, 20: 280 };

/** Each blow comes a little sooner than the one before, until the ghost has to draw breath. */
const BLOWS = { attack_speed: 1000, attack_acceleration: 40, attack_reset_times: 8 };
const BLOWS_A_SECOND_WHILE_HUNTING = 0.5;

/** For each second and each blow. It is also money in the ghost shop, where the skills cost 300, 1000 and 2400. */
const experienceAt = (level: number): number => Math.round(6 + level ** 2 / 2);

export function ghostLevels(ghosts: Ghosts): RowFor<'boss_att'>[] {
  return upTo(TOP_LEVEL).map((level) => ghostLevel(ghosts, level));
}

export function ghostLevel(ghosts: Ghosts, level: number): RowFor<'boss_att'> {
  const { secondsPerLevel, speed = USUAL_SPEED, rageFrom = Infinity, shakeFrom = Infinity, gold } = ghosts;
  const experience = secondsPerLevel ? experienceAt(level) : 0;
  return {
    id: level,
    move_speed: Math.round(at(speed, level)),
    attack: Math.round(at(ghosts.attack, level)),
    max_hp: Math.round(at(ghosts.hp, level)),
    time_exp: experience,
    attack_exp: experience,
    rage: Number(level >= rageFrom),
    shake: Number(level >= shakeFrom),
    dangerous_hp: per10000(ghosts.fleesAt),
    ...(ghosts.blows ?? BLOWS),
    level_exp: secondsPerLevel ? Math.round(secondsPerLevel * experience * (1 + BLOWS_A_SECOND_WHILE_HUNTING)) : 1,
    gold: gold ? Math.round(at(gold, level)) : 0,
  };
}

/** A hundred of them take less than a minute. */
const QUICK_BLOWS = { attack_speed: 600, attack_acceleration: 20, attack_reset_times: 8 };

/** The small room's ghost brings its own life and damage. Barbed wire kills it with its hundredth blow. */
export function roomGhost(gold: number): RowFor<'boss_att'> {
  return ghostLevel(
    { hp: { 1: 1 }, attack: { 1: 1 }, blows: QUICK_BLOWS, fleesAt: 0, gold: { 1: gold } },
    ROOM_GHOST_LEVEL,
  );
}
