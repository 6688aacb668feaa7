import type { AskVideo } from '../../foundation/define/AskVideo';
import { BUILD, SNOW, VENDING_FIND } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { RoleBuff } from '../../foundation/define/LogicDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Cell } from '../../foundation/grid/Cell';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { BuildingMgr } from '../../tables/BuildingMgr';
import type { BuildingConfig } from '../../tables/BuildingTable';
import { type Cost, canPayShow, credit, type Purse, pay, refundOf } from '../../tables/costs';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { MapMgr } from '../map/MapMgr';
import { RoomUtils } from '../map/RoomUtils';
import { isSmallRoomClosed, useOf } from './cells';
import { findSkin } from './finds';
import { onceInThisGame, refuse, sleeper } from './player';

/** The video has just gone, and the player should see his door rise. */
const SECONDS_AFTER_VIDEO = 0.3;
const SECONDS_BETWEEN_LEVELS = 0.25;
const SALES_TO_FIND = 5;

export function isAtLimit(map: MapMgr, { id, built_limit }: BuildingConfig): boolean {
  return built_limit !== 0 && map.buildings.getIDTypeBuildNum(id) >= built_limit;
}

/** Buys a row of the build menu. Nothing is paid unless it stands; a cell that is no longer free gets no toast. */
export function build(map: MapMgr, id: number, cell: Cell): BuildingBase | undefined {
  const mine = sleeper(map);
  const row = BuildingMgr.inst.getBuildingByID(id);
  if (!row?.built_type) LogUtils.error('[orders] not in the build menu:', id);
  if (!mine || !row?.built_type || useOf(map, cell) !== 'build' || BuildingMgr.inst.lacksVoucher(row)) return undefined;
  const isAllowed = isAtLimit(map, row) ? refuse(Lg.BUILD.TOO_MANY) : canPayShow(mine, row.costs);
  if (!isAllowed) return undefined;
  if (BuildingMgr.inst.getPropNum(id) > 0) BuildingMgr.inst.setPropNum(id, false);
  charge(map, mine, row.costs);
  const building = map.addBuilding(mine.roleIndex, id, cell);
  EventMgr.inst.fire(Evt.UPDATE_TASK);
  return building;
}

/** Whether the player may raise and sell it from his bed. A door is looked after by all who sleep behind it. */
export function isOwn(map: MapMgr, building: BuildingBase): boolean {
  const mine = sleeper(map);
  if (!mine || building.room !== mine.room || building.config.id === SNOW) return false;
  if (building.group_id !== BUILD.DOOR) return building.role === mine;
  return RoomUtils.getRoomDoorInfo(building)?.size === mine.power;
}

/** True when the building's dialog is to open. While the one-tap skill lasts, the tap itself raises it. */
export function tapBuilding(map: MapMgr, building: BuildingBase): boolean {
  if (!map.isPlay || building.isKilled || !isOwn(map, building)) return false;
  // A bed that the electric net was laid around stays a bed like any other.
  if (!building.isFixture && map.electricNet.isElectricCenter(building.x, building.y)) return false;
  if (building.isFixture && isAtTop(building)) return refuse(Lg.BUILD.IS_AT_TOP);
  if (map.mine?.isBuffActive(RoleBuff.oneClickUpgrade)) {
    map.buildings.upgradeBuildingMax(building);
    return false;
  }
  return building.state && isSmallRoomClosed(map) ? refuse(Lg.BUILD.SMALL_ROOM_CLOSED) : true;
}

export function isAtTop({ config }: BuildingBase): boolean {
  return config.level >= config.max_level;
}

/** None of the player's buildings can rise any more. */
export function isAllAtTop({ mine }: MapMgr): boolean {
  const buildings = mine?.getAllBuildings() ?? [];
  return buildings.length > 0 && buildings.every(isAtTop);
}

/** The price is that of the level which comes next now, whatever a dialog still shows. */
export function upgrade(map: MapMgr, building: BuildingBase): boolean {
  const { mine } = map;
  if (!mine || !mayRise(map, building) || !building.canUpgradeShow(mine)) return false;
  charge(map, mine, building.getNextLevelConfig()?.costs ?? []);
  raise(map, building);
  return true;
}

/** Once in a game a video raises a door. */
export function offersFreeUpgrade(map: MapMgr, building: BuildingBase): boolean {
  return building.group_id === BUILD.DOOR && !map.traits.isTutorial && !DataMgr.inst.getValue(Value.DOOR);
}

/** The game waits for the video. `watched` runs after one, and is told whether the door was still there to rise. */
export function upgradeForVideo(
  map: MapMgr,
  door: BuildingBase,
  video: AskVideo,
  watched?: (hasRisen: boolean) => void,
): void {
  if (map.isUpgradePause || !offersFreeUpgrade(map, door) || !mayRise(map, door)) return;
  const finish = (isWatched: boolean): void => {
    map.isUpgradePause = false;
    if (!isWatched || !offersFreeUpgrade(map, door)) return;
    DataMgr.inst.setValue(Value.DOOR, true);
    if (door.isKilled) above.FlashTextMgr.toast(Lg.BUILD.BROKE_MEANWHILE);
    else raise(map, door);
    watched?.(!door.isKilled);
  };
  map.isUpgradePause = true;
  video(
    onceInThisGame(map, (isWatched) => {
      map.delay(SECONDS_AFTER_VIDEO, () => finish(isWatched));
      return !door.isKilled;
    }),
  );
}

export function sell(map: MapMgr, building: BuildingBase): boolean {
  const { mine } = map;
  const refund = refundOf(building.config);
  if (building.isKilled) return refuse(Lg.BUILD.IS_DESTROYED);
  if (!mine || !refund.length || !isOwn(map, building)) return false;
  credit(mine, refund);
  map.destroyBuilding(mine.roleIndex, building);
  map.buildings.checkBuildingUpgrade();
  EventMgr.inst.fire(Evt.UPDATE_TASK);
  if (building.group_id === BUILD.GAME_MACHINE && ++map.destroyBuildingGameCount >= SALES_TO_FIND) {
    map.destroyBuildingGameCount = 0;
    findSkin(map, VENDING_FIND);
  }
  return true;
}

/** The dialogs ask this after a building or an upgrade. A yes counts as an offer that was made. */
export function mayOfferRoulette(map: MapMgr, building: BuildingBase): boolean {
  if (!map.isPlay || map.traits.isTutorial || building.isKilled || isAtTop(building)) return false;
  return map.roulette.canShowJump() && !BlockMgr.inst.isBlock(Block.UPGRADE_JUMP);
}

/** The roulette's prize: after a video the building climbs so many levels, or to its top. */
export function jumpForVideo(
  map: MapMgr,
  building: BuildingBase,
  levels: number,
  video: AskVideo,
  ended?: (watched: boolean) => void,
): void {
  if (!mayRise(map, building)) return;
  const climb = (left: number): void => {
    if (map.hasEnded || building.isKilled || isAtTop(building)) return;
    raise(map, building);
    if (left > 1) map.delay(SECONDS_BETWEEN_LEVELS, () => climb(left - 1));
  };
  video(
    onceInThisGame(map, (watched) => {
      ended?.(watched);
      if (!watched) return;
      if (building.isKilled) return refuse(Lg.BUILD.BROKE_MEANWHILE);
      climb(levels);
    }),
  );
}

function mayRise(map: MapMgr, building: BuildingBase): boolean {
  if (isAtTop(building)) return refuse(Lg.BUILD.HAS_REACHED_TOP);
  return building.isKilled ? refuse(Lg.BUILD.IS_DESTROYED) : isOwn(map, building);
}

function raise(map: MapMgr, building: BuildingBase): void {
  map.upgradeBuilding(building);
  EventMgr.inst.fire(Evt.UPDATE_TASK);
}

/** With endless coins the player must have the price, and then gets it on top. */
function charge(map: MapMgr, purse: Purse, costs: readonly Cost[]): void {
  if (map.hasEndlessCoins) credit(purse, costs);
  else pay(purse, costs);
}
