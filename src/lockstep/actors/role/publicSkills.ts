/*
 * Applies the public skills of a sleeper, one branch per skill group. Some work at once through
 * buffs on ghosts, turrets or the core; snow and the red hat go through the core's timer, so the
 * ghosts they hit are looked up only when the time is up. Chance comes from `core.rand`, whose
 * draws have to happen in the same order on all clients for a lockstep match to agree.
 */
import { SNOW_FLY_TIME, SNOW_FREEZE_TIME, SNOW_KILL_RATE } from '../../../foundation/define/Const';
import { BUILD, RULES, SkillGroup, TURRETS } from '../../../foundation/define/GameDefine';
import { BuildingBuff, GameBuff, MonsterBuff, RoleBuff, SECOUND } from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import { type Cell, isSameCell } from '../../../foundation/grid/Cell';
import { fmt, fmtText } from '../../../foundation/utils/texts';
import type { SkillPublicConfig } from '../../../tables/SkillMgr';
import { LogicRoomUtils } from '../../core/LogicRoom';
import type { GameCore } from '../../GameCore';
import { LogicUtils } from '../../tools/LogicUtils';
import type { Role } from './Role';

/** What a sleeper's public skills do. One that has no room or no target does nothing. */
export function applyPublicSkill(role: Role, row: SkillPublicConfig): void {
  const { core } = role;
  const seconds = row.param1;
  switch (row.group_id) {
    case SkillGroup.ONE_CLICK_UPGRADE:
      // While this buff is active, `actionUpgrade` in `Construction` raises a building as many
      // levels as it can in one go.
      role.addBuff(RoleBuff.oneClickUpgrade, seconds);
      if (row.content1) core.fire(GameEvent.USE_PUBLIC_SKILL_EFFECT, effectText(row.content1, role));
      return;
    case SkillGroup.INVINCIBLE_CANNON:
      return armWalls(role, seconds);
    case SkillGroup.SNOW:
      return throwSnow(role, row.id);
    case SkillGroup.RED_HAT:
      for (const door of LogicRoomUtils.getRoomDoor(role.room)) core.fire(GameEvent.RED_HAT, door);
      core.timer.delay(RULES.secondsUntilWolves * SECOUND, () => scareGhosts(core), role);
      return;
    case SkillGroup.VINE_VORTEX:
      for (const ghost of core.monsters) ghost.addBuff(MonsterBuff.vine, seconds);
      return core.addBuff(GameBuff.vine, seconds);
    case SkillGroup.BEAR_SPIRIT:
      for (const ghost of core.monsters) ghost.addBuff(MonsterBuff.bearSpirit, seconds, row.param3);
      for (const turret of LogicRoomUtils.getRoleBuildingsByGroups(role, TURRETS)) {
        turret.addBuff(BuildingBuff.bearSpirit, seconds, row.param2);
      }
      return core.addBuff(GameBuff.bearSpirit, seconds);
  }
}

export function effectText(text: string, { nickName }: Role): string {
  return fmt(fmtText(text), nickName);
}

function armWalls(role: Role, seconds: number): void {
  const { core, room } = role;
  const best = core.buildingTable.getBuildingMax(BUILD.CANNON);
  if (!room || !best) return;
  for (const wall of room.walls.slice(0, RULES.wallCannons)) {
    // A building that already stands on the wall is kept and gets the buffs; otherwise a cannon of
    // the highest row is put up free of charge.
    const cannon = core.getBuilding(wall.x, wall.y) ?? core.construction.addBuilding(best.id, wall, room, role);
    cannon?.addBuff(BuildingBuff.invincible, seconds);
    cannon?.addBuff(BuildingBuff.destroy, seconds);
  }
}

function throwSnow(role: Role, id: number): void {
  const { core } = role;
  // The target cell is fixed at the throw, but the ghost only at the landing: one that has left
  // the cell by then escapes.
  const door = core.rand.randArray(LogicRoomUtils.getRoomDoor(role.room));
  const target = door && core.board.getOutCell(door.cell);
  if (!target) return;
  core.fire(
    GameEvent.USE_PUBLIC_SKILL,
    id,
    SNOW_FLY_TIME,
    LogicUtils.scenePos(role),
    LogicUtils.cellPos(target),
    target,
  );
  core.timer.delay(SNOW_FLY_TIME, () => landSnow(core, target), role);
}

function landSnow(core: GameCore, target: Cell): void {
  // Drawn before the ghost is looked for, so a miss uses up the same draw as a hit.
  const isDeadly = core.rand.randInt(0, 100) < SNOW_KILL_RATE;
  const ghost = [...core.monsters].find((one) => isSameCell(LogicUtils.cellOf(one), target));
  if (!ghost) return;
  const freeze = (isFrozen: boolean): void => {
    core.fire(GameEvent.FREEZE_ONE_GHOST, ghost, isFrozen);
    ghost.isFreeze = isFrozen;
  };
  // A deadly hit kills only at the thaw. The ghost may have died while frozen, hence the check,
  // and the damage is the HP it has left at that moment.
  const thaw = (): void => {
    freeze(false);
    if (isDeadly && !ghost.isKilled) ghost.subHP(ghost.hp);
  };
  freeze(true);
  core.timer.delay(SNOW_FREEZE_TIME, thaw, ghost);
}

function scareGhosts(core: GameCore): void {
  // This runs when the delay is over, so ghosts that came after the skill was used are scared too.
  for (const ghost of core.monsters) {
    const takeHeart = (): void => {
      ghost._chickState = false;
    };
    ghost.hunt.searchHome();
    ghost._chickState = true;
    core.timer.delay(RULES.secondsOfFright * SECOUND, takeHeart, ghost);
  }
}
