/*
 * Carries out orders for ghosts: buying levels and skills, using skills, sending souls at
 * buildings and dreaming for experience. Both purchases check that there is something to buy, then
 * pay through `spend`, and only then have `map.actions` apply the change. Both soul orders pick a
 * building and leave its delayed destruction to `doom`.
 */
import { type GhostSkill, GhostSkillInfoList, RULES } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { randInt } from '../../foundation/utils/picks';
import { GhostMgr } from '../../tables/GhostMgr';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { Ghost } from '../actors/ghosts/Ghost';
import type { MapMgr } from '../map/MapMgr';
import { RoomUtils } from '../map/RoomUtils';
import { refuse } from './player';

export function buyGhostLevel(map: MapMgr): boolean {
  const ghost = map.mineGhost;
  if (!ghost) return false;
  if (ghost.lv >= GhostMgr.inst.maxLv) return refuse(Lg.GHOST_SHOP.AT_TOP);
  // Paying comes last of the checks, because `spend` has already taken the coins when it gives
  // true.
  if (!spend(map, GhostMgr.inst.getLevelExpById(ghost.lv))) return false;
  map.actions.upgradeGhost(ghost);
  return true;
}

export function buyGhostSkill(map: MapMgr, skill: GhostSkill): boolean {
  const ghost = map.mineGhost;
  if (!ghost) return false;
  if (ghost.skills.getUnlockSkill(skill)) return refuse(Lg.GHOST_SHOP.HAS_SKILL);
  if (!spend(map, GhostSkillInfoList[skill].cost)) return false;
  map.actions.unlockGhostSkill(ghost.ghostIndex, skill);
  return true;
}

export function useGhostSkill(map: MapMgr, skill: GhostSkill): boolean {
  // Without a ghost of the player's this refuses too, with the same message.
  if (!map.mineGhost?.skills.hasSkillCd(skill)) return refuse(Lg.GAME.TIP_SKILL_CD);
  map.actions.useGhostSkill(map.myGhostIndex, skill);
  return true;
}

/** Gives the building of the first room that a red ghost's soul flies to. It may miss. */
export function sendRedSoul(map: MapMgr, ghostIndex: number): BuildingBase | undefined {
  const [room] = map.getRooms();
  const ghost = map.ghosts.get(ghostIndex);
  if (!room || !ghost) return undefined;
  const buildings = RoomUtils.getBuildingAll(room);
  return doom(ghost, buildings[randInt(0, buildings.length)]);
}

/** Gives the building that a soul of the player's ghost flies to, in the room that it is at. It never misses. */
export function sendTwinSoul(map: MapMgr): BuildingBase | undefined {
  const ghost = map.mineGhost;
  if (!ghost?.room) return undefined;
  const buildings = RoomUtils.getBuildingAll(ghost.room);
  // Taking one off the draw keeps the index inside the list, and a draw of 0 stays 0. An empty
  // room still gives undefined.
  return doom(ghost, buildings[Math.max(0, randInt(0, buildings.length) - 1)]);
}

/** True when the player's ghost is at a room, where it earns by dreaming for a while. */
export function dream(map: MapMgr): boolean {
  const ghost = map.mineGhost;
  if (!ghost?.room) return false;
  // Grows with the square of the level: a ghost of level 3 gets 9 times `RULES.dreamExp`.
  ghost.setTimeLevelExp(ghost.lv * ghost.lv * RULES.dreamExp);
  map.delay(RULES.dreamSeconds, () => ghost.setTimeLevelExp(0));
  return true;
}

/**
 * A price equal to the balance is accepted: 50 of 50 coins leaves 0.
 */
function spend({ actions }: MapMgr, price: number): boolean {
  if (price > actions.getGhostCoin()) return refuse(Lg.GHOST_SHOP.NO_COIN);
  actions.addGhostCoin(-price);
  return true;
}

/**
 * The event fires at once, so the building given back is still standing until the delay ends.
 * Without a building nothing is scheduled or fired.
 */
function doom(ghost: Ghost, building: BuildingBase | undefined): BuildingBase | undefined {
  if (!building) return undefined;
  ghost.map.delay(RULES.secondsUntilSoulStrikes, () => building.destroy());
  EventMgr.inst.fire(Evt.SOUL_SENT, ghost, building);
  return building;
}
