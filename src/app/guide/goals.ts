import { BUILD } from '../../foundation/define/GameDefine';
import { LogicMgr } from '../../lockstep/LogicMgr';
import type { Role } from '../../offline/actors/roles/Role';
import { MapMgr } from '../../offline/map/MapMgr';
import { RoomUtils } from '../../offline/map/RoomUtils';

const UPGRADED_LEVEL = 2;
const CANNONS_TO_BUILD = 2;

/** What the player has to do, by the steps of the table `guide`. A step without a goal stays until the game ends. */
const GOALS: Readonly<Partial<Record<number, (player: Role) => boolean>>> = {
  1: (player) => player.isSleep,
  2: (player) => hasUpgraded(player, BUILD.BED),
  3: (player) => hasUpgraded(player, BUILD.DOOR),
  4: (player) => RoomUtils.getRoleBuildings(player, BUILD.CANNON).length >= CANNONS_TO_BUILD,
};

/** Only ever in the tutorial game. */
export function isGoalReached(step: number): boolean {
  const { mine, traits } = MapMgr.inst;
  if (LogicMgr.inst.isNet || !traits.isTutorial || !mine) return false;
  return GOALS[step]?.(mine) ?? false;
}

function hasUpgraded(player: Role, group: BUILD): boolean {
  const [first] = RoomUtils.getRoleBuildings(player, group);
  return first !== undefined && first.level >= UPGRADED_LEVEL;
}
