import { CELL_LOGIC_HALF, LogicGhostSubState, MonsterBuff } from '../../../foundation/define/LogicDefine';
import { LogicUtils } from '../../tools/LogicUtils';
import { slide } from '../movement';
import { pointOf, type Victim } from './Blows';
import type { Monster } from './Monster';

/** Squared: a sleeper is seized from a little less than a cell away. */
const SEIZE_DISTANCE = 3 * CELL_LOGIC_HALF * CELL_LOGIC_HALF;

/** In seconds of the match. A pause between two blows may last a fifteenth of what is left of it: two minutes at first. */
const LONGEST_NIGHT = 30 * 60;
const PAUSES_IN_NIGHT = 15;

/** Who only hides would keep the match from ever ending. Home heals him, and the sleepers can't come after him. */
export function isHiding({ blows, core }: Monster): boolean {
  return blows.pause * PAUSES_IN_NIGHT > LONGEST_NIGHT - core.playTime;
}

/** What becomes of its player's velocity. Vines hold only the computer's ghosts. */
export function paceOf(ghost: Monster): number {
  return ghost.isBuffActive(MonsterBuff.speedUp) ? 2 : 1;
}

/** A player's ghost goes where the finger says, and strikes by itself whenever it stands still. */
export function movePlayer(ghost: Monster, dt: number): void {
  const { blows, core } = ghost;
  if (ghost.vx || ghost.vy) {
    const time = paceOf(ghost) * dt;
    slide(ghost, ghost.vx * time, ghost.vy * time, (x, y) => core.board.isMonsterWall(x, y));
    return ghost.setSubState(LogicGhostSubState.MOVE);
  }
  if (!blows.target || !blows.isAttackRange(blows.target)) blows.target = searchEnemyTarget(ghost);
  if (blows.target) blows.strike(blows.target);
  else if (!blows.isAttackCool) ghost.setSubState(LogicGhostSubState.IDLE);
}

function searchEnemyTarget(ghost: Monster): Victim | undefined {
  const { roles, buildings } = ghost.core;
  const sleeper = nearest(ghost, roles, (role) => !role.isKilled && LogicUtils.lenPow(ghost, role) < SEIZE_DISTANCE);
  return sleeper ?? nearest(ghost, buildings, (building) => building.isObstacle && ghost.blows.isAttackRange(building));
}

/** Of two, the earlier in the list. */
function nearest<T extends Victim>(ghost: Monster, victims: Iterable<T>, fits: (victim: T) => boolean): T | undefined {
  const distance = (victim: T): number => LogicUtils.lenPow(ghost, pointOf(victim));
  let best: T | undefined;
  for (const victim of victims) if (fits(victim) && (!best || distance(victim) < distance(best))) best = victim;
  return best;
}
