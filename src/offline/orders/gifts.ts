import type { AskVideo } from '../../foundation/define/AskVideo';
import { RewardType } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Cell } from '../../foundation/grid/Cell';
import { randArray } from '../../foundation/utils/picks';
import { fmt } from '../../foundation/utils/texts';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import { CrateContent } from '../extras/AirdropMgr';
import type { EggReward, RandomEventConfig } from '../extras/EggModeMgr';
import type { MapMgr } from '../map/MapMgr';
import { RoomUtils } from '../map/RoomUtils';
import { holdForVideo, noVideo, onceInThisGame, refuse, sleeper } from './player';

export type CrateGift = { readonly coins: number } | { readonly building: BuildingBase };

export interface Egg {
  readonly cell: Cell;
  /** Of its row in "random_egg". */
  readonly id: number;
  isOpened: boolean;
}

const EGGS_OF_SUPER_EGG = 2;

/** The player has accepted a crate, for a video where `AirdropMgr` asks for one. A building without a place becomes coins. */
export function openCrate(map: MapMgr): CrateGift | undefined {
  const { crates, mine } = map;
  crates.addCount();
  const row = crates.getCfgByTime(map.getGameTime());
  if (!mine || !row) return undefined;
  const [content, id = 0] = crates.getRewardById(row.id) ?? [];
  const cell = content === CrateContent.BUILDING && mine.room && randArray(RoomUtils.getUnBuildingCellAll(mine.room));
  const building = cell && map.addBuilding(mine.roleIndex, id, cell);
  if (building) {
    EventMgr.inst.fire(Evt.UPDATE_TASK);
    return { building };
  }
  const coins = crates.getGoldById(row.id);
  map.actions.addCoin(coins);
  above.FlashTextMgr.toast(fmt(Lg.GAME.TIP_ADD_GOLD, coins));
  return { coins };
}

export function layEggs(map: MapMgr, event: RandomEventConfig): Egg[] {
  return lay(map, event.quantity, () => map.eggs.getEggIdById(event.id) ?? 0);
}

/** The super egg's button: the first time in a game for nothing, then for a video, during which the game waits. */
export function laySuperEggs(map: MapMgr, laid: (eggs: Egg[]) => void, video: AskVideo = noVideo): void {
  const { eggs } = map;
  if (!map.traits.hasEggs || !sleeper(map) || eggs.getSuperEggCd() > 0) return;
  if (!hasRoomForEgg(map)) return void refuse(Lg.BUILD.NO_ROOM_FOR_EGG);
  const grant = (): void => {
    eggs.isSuperEggFree = false;
    eggs.setSuperEggCd();
    laid(lay(map, EGGS_OF_SUPER_EGG, () => eggs.superEggId));
  };
  if (eggs.isSuperEggFree) return grant();
  holdForVideo(map, video, (isHeld) => map.setPause('superEgg', isHeld), grant);
}

/**
 * A tap on an egg; one that a building stands on has to wait. `draw` shows it breaking and calls `hatch` at the end.
 * Coins and energy then rise from its cell like any others.
 */
export function openEgg(map: MapMgr, egg: Egg, draw?: (reward: EggReward, hatch: () => void) => void): boolean {
  if (!map.isPlay || egg.isOpened || map.getBuilding(egg.cell.x, egg.cell.y)) return false;
  const reward = map.eggs.getEggRewardById(egg.id);
  if (!reward) return false;
  egg.isOpened = true;
  const hatch = onceInThisGame(map, () => giveReward(map, reward, egg.cell));
  if (draw) draw(reward, hatch);
  else hatch();
  return true;
}

function hasRoomForEgg({ eggs, mine }: MapMgr): boolean {
  const taken = eggs.getAllEggPosition();
  return !!mine?.room && RoomUtils.getRandomBuildingCellPosList(mine.room, taken, Number.POSITIVE_INFINITY).length > 0;
}

function lay(map: MapMgr, count: number, drawId: () => number): Egg[] {
  const { eggs } = map;
  const room = map.mine?.room;
  if (!room) return [];
  const cells =
    eggs.getFixedPosition(room) ?? RoomUtils.getRandomBuildingCellPosList(room, eggs.getAllEggPosition(), count);
  eggs.addPosition(cells);
  const laid = cells.map((cell): Egg => ({ cell, id: drawId(), isOpened: false }));
  EventMgr.inst.fire(Evt.EGGS_LAID, laid);
  return laid;
}

function giveReward(map: MapMgr, reward: EggReward, cell: Cell): void {
  if (reward.type === RewardType.BUILDING) {
    // No egg is laid here until the building is gone.
    map.addBuilding(map.myIndex, reward.buildingId, cell);
    return;
  }
  map.eggs.deletPosition(cell);
  if (reward.type === RewardType.GHOST) return map.addGhost({ level: reward.level });
  const amount = reward.ratio * map.singleLevel;
  if (reward.type === RewardType.GOLD) map.mine?.earnCoin(amount, cell);
  else map.mine?.earnEnergy(amount, cell);
  map.buildings.checkBuildingUpgrade();
}
