import { DREAM_LEVEL } from '../../foundation/define/Const';
import { DREAM_LOWER_HALF_TOP, VELOCITY } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { GhostPlayer } from '../actors/ghosts/GhostPlayer';
import type { Role } from '../actors/roles/Role';
import type { MapMgr } from '../map/MapMgr';
import { RoomUtils } from '../map/RoomUtils';

/** Whom the thumb steers now: nobody while the player lies in bed or has to dance. */
export function steered(map: MapMgr): Role | GhostPlayer | undefined {
  const { mine, mineGhost } = map;
  if (mineGhost) return mineGhost;
  const isDancing = map.isDancing && !map.dance.isRoleDanceEnd();
  return mine && !mine.isSleep && !mine.isKilled && !isDancing ? mine : undefined;
}

export function isDreamClosed(map: MapMgr): boolean {
  return SelectMapMgr.inst.getDreamMap && map.singleLevel < DREAM_LEVEL;
}

/** The player goes this way (y is up, the length doesn't count) until he is told otherwise. */
export function walk(map: MapMgr, way: Readonly<Point>): void {
  const actor = steered(map);
  if (!actor || !map.isPlay) return;
  const isBarred = actor === map.mine && way.y <= 0 && actor.y < DREAM_LOWER_HALF_TOP && isDreamClosed(map);
  actor.angle = (Math.atan2(way.y, way.x) * 180) / Math.PI;
  actor.setV(isBarred ? 0 : VELOCITY);
}

/** Also while the game is stopped: he would walk on by himself afterwards. */
export function standStill(map: MapMgr): void {
  (map.mineGhost ?? map.mine)?.setV(0);
}

export function toggleDoor(map: MapMgr, door: BuildingBase): void {
  map.doors.dealDoorBuilding(door, !door.closed);
}

/** A room in which a bed is taken isn't left open. */
export function leaveDoor(map: MapMgr, door: BuildingBase | undefined): void {
  if (door && !door.closed && RoomUtils.getRoomRoles(door.room).length) map.doors.dealDoor(door.room, true);
}
