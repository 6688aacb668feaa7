/*
 * Carries out a public skill once its cooldown has been started. Buffs for sleeper, ghosts and
 * towers are given at once, and the map holds the same buff for the same time where the whole map
 * is concerned. The snowball and the wolves work in stages through map.delay, so their later steps
 * meet the map as it is by then, not as it was at the cast.
 */
import { App } from '../../../foundation/channels/App';
import { SNOW_FLY_TIME, SNOW_FREEZE_TIME, SNOW_KILL_RATE } from '../../../foundation/define/Const';
import { BUILD, GhostBuff, RULES, SkillGroup, TURRETS } from '../../../foundation/define/GameDefine';
import { BuildingBuff, RoleBuff } from '../../../foundation/define/LogicDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { type Cell, isSameCell } from '../../../foundation/grid/Cell';
import { isHitPer100, randArray } from '../../../foundation/utils/picks';
import { BuildingMgr } from '../../../tables/BuildingMgr';
import type { SkillPublicConfig } from '../../../tables/SkillMgr';
import type { MapMgr } from '../../map/MapMgr';
import { RoomUtils } from '../../map/RoomUtils';
import type { AIRole } from './AIRole';

/** What the skills on the left of the screen do for a sleeper. */
export function castPublicSkill(role: AIRole, { id, param1: seconds, param2, param3 }: SkillPublicConfig): void {
  const { map } = role;
  // These two announce themselves: the snowball's event needs the flight and the target cell, and
  // the wolves fire RED_HAT for each door.
  if (id !== SkillGroup.SNOW && id !== SkillGroup.RED_HAT) EventMgr.inst.fire(Evt.USE_PUBLIC_SKILL, id);
  switch (id) {
    case SkillGroup.ONE_CLICK_UPGRADE:
      return role.addBuff(RoleBuff.oneClickUpgrade, seconds);
    case SkillGroup.INVINCIBLE_CANNON:
      return armWalls(role, seconds);
    case SkillGroup.SNOW:
      return throwSnowball(role);
    case SkillGroup.RED_HAT:
      return callWolves(role);
    case SkillGroup.VINE_VORTEX:
      for (const ghost of map.ghostList) ghost.addBuff(GhostBuff.vine, seconds);
      return map.buffs.addBuff(id, seconds, 'vineVortex');
    case SkillGroup.BEAR_SPIRIT:
      // One row feeds both sides: param3 is the strength for the ghosts, param2 the one for the
      // towers.
      for (const ghost of map.ghostList) ghost.addBuff(GhostBuff.bearSpirit, seconds, param3);
      for (const tower of RoomUtils.getBuildingsByGroups(role, TURRETS))
        tower.addBuff(BuildingBuff.bearSpirit, seconds, param2);
      return map.buffs.addBuff(id, seconds, 'bearSpirit');
  }
}

/** For a while the best cannons stand on the walls beside the door. */
function armWalls({ map, room, roleIndex }: AIRole, seconds: number): void {
  const best = BuildingMgr.inst.getBuildingMax(BUILD.CANNON);
  if (!room || !best) return;
  for (const wall of room.walls.slice(0, RULES.wallCannons)) {
    // Whatever already stands on the wall is used again, so a second cast puts no second cannon
    // there and only gives the buffs anew. New cannons are not paid for.
    const cannon = map.getBuilding(wall.x, wall.y) ?? map.addBuilding(roleIndex, best.id, wall);
    cannon?.addBuff(BuildingBuff.invincible, seconds);
    cannon?.addBuff(BuildingBuff.destroy, seconds);
  }
}

function throwSnowball({ map, room, x, y }: AIRole): void {
  const door = randArray(RoomUtils.getRoomDoor(room));
  // The target is fixed now, as the cell outside one door drawn at random. A ghost that steps off
  // it during the flight is missed.
  const cell = door && map.board.getOutCell(door);
  if (!cell) return;
  const flight = SNOW_FLY_TIME / 1000;
  // The constant is in milliseconds, while the event and map.delay take seconds.
  EventMgr.inst.fire(Evt.USE_PUBLIC_SKILL, SkillGroup.SNOW, flight, { x, y }, map.cellPos(cell), cell);
  map.delay(flight, () => landSnowball(map, cell));
}

/** It freezes one ghost, which may not wake up again. */
function landSnowball(map: MapMgr, cell: Cell): void {
  // With App.NO_AD the hit is deadly whatever the draw says.
  const isDeadly = isHitPer100(SNOW_KILL_RATE) || App.NO_AD;
  const ghost = map.ghostList.find((each) => isSameCell(map.cellOf(each), cell));
  if (!ghost) return;
  EventMgr.inst.fire(Evt.FREEZE_ONE_GHOST, ghost, true);
  ghost.setFrozen('snowball', true);
  map.delay(SNOW_FREEZE_TIME / 1000, () => {
    EventMgr.inst.fire(Evt.FREEZE_ONE_GHOST, ghost, false);
    // The key must match the one that froze it, as it names the cause to be lifted.
    ghost.setFrozen('snowball', false);
    // The health is read after the thaw, so the blow takes exactly what is left by then.
    if (isDeadly) ghost.subHP(ghost.hp);
  });
}

/** All ghosts run home, and dare not come out for a while. */
function callWolves({ map, room }: AIRole): void {
  for (const door of RoomUtils.getIndexPosOfFontDoor(room)) EventMgr.inst.fire(Evt.RED_HAT, door);
  map.delay(RULES.secondsUntilWolves, () => {
    // Kept for the second delay, which releases the ghosts through this same list instead of
    // asking the map again.
    const frightened = map.ghostList;
    for (const ghost of frightened) {
      ghost.searchHome();
      ghost._chickState = true;
    }
    map.delay(RULES.secondsOfFright, () => {
      for (const ghost of frightened) ghost._chickState = false;
    });
  });
}
