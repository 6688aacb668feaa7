import { BUILD } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { BedInfo } from '../map/Beds';
import type { MapMgr } from '../map/MapMgr';
import { RoomUtils } from '../map/RoomUtils';
import { ifAccepted, sleeper } from './player';

/** What the first bed of a game brings besides a coin for each second that has passed. */
const ENDLESS_COINS = 1000;
const TUTORIAL_COINS = 50;
/** What a video brings then. */
export const BONUS_COINS = 150;
export const BONUS_ENERGY = 50;

/**
 * False when somebody was quicker, or the bed is gone. `draw` runs when the player lies in it and the doors are still
 * open.
 */
export function lieDown(map: MapMgr, bed: BuildingBase, draw?: (info: BedInfo) => void): boolean {
  const { mine } = map;
  if (!mine || mine.isKilled || mine.isSleep) return false;
  if (map.buildings.get(bed.id) !== bed || RoomUtils.isRoleRoom(bed)) return false;
  if (!mine.firstInBed) mine.coin += firstBedCoins(map);
  mine.firstInBed = true;
  const info = map.beds.setRoleInBed(bed, mine);
  draw?.(info);
  closeDoorsBehind(map, info);
  map.beds.initDefaultBuliding(mine);
  if (mine.bedInCount === 1 && !map.traits.isTutorial) {
    above.ViewMgr.show(
      UI.DREAM_START,
      ifAccepted(map, () => giveStartBonus(map)),
    );
  }
  EventMgr.inst.fire(Evt.PLAYER_LIES_DOWN, bed);
  return true;
}

export function closeDoorsBehind(map: MapMgr, { bedBuilding }: BedInfo): void {
  map.doors.dealDoor(bedBuilding.room, true);
}

export function canGetUp(map: MapMgr): boolean {
  return Boolean(map.traits.canGetUp && sleeper(map));
}

export function getUp(map: MapMgr): void {
  if (map.mine && canGetUp(map)) map.beds.playerGetUp(map.mine);
}

function firstBedCoins(map: MapMgr): number {
  const gift = map.hasEndlessCoins ? ENDLESS_COINS : 0;
  return Math.floor(map.getGameTime()) + gift + (map.traits.isTutorial ? TUTORIAL_COINS : 0);
}

function giveStartBonus({ mine }: MapMgr): void {
  if (!mine) return;
  mine.coin += BONUS_COINS;
  mine.energy += BONUS_ENERGY;
  for (const building of [BUILD.BED, BUILD.DOOR].flatMap((group) => RoomUtils.getRoleBuildings(mine, group))) {
    if (building.isKilled) continue;
    building.levelUp();
    EventMgr.inst.fire(Evt.UPGRADE_BUILDING, building);
  }
}
