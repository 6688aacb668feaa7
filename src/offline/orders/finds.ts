import { EGG_SKIN } from '../../foundation/define/Const';
import {
  BUILD,
  DANCE_ACTION_FIND,
  EGG_CELL_ACTION_FIND,
  EGG_CELL_FIND,
  RINGED_BED_ACTION_FIND,
  RULES,
  SNOW_FIND,
} from '../../foundation/define/GameDefine';
import type { EggCell } from '../../foundation/define/LogicDefine';
import { UI } from '../../foundation/define/UIDefine';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { closesRing } from '../../tables/closesRing';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { AIRole } from '../actors/roles/AIRole';
import type { MapMgr } from '../map/MapMgr';
import { RoomUtils } from '../map/RoomUtils';

const SQUARES_OF_MONEY_BOXES = 3;

/** A hidden skin is found only once. The game waits while it is shown. */
export function findSkin(map: MapMgr, id: number): void {
  if (above.SkinMgr.hasUnlockFindById(id)) return;
  above.SkinMgr.addUnlockFindById(id);
  above.ViewMgr.show(UI.SKIN_EGG, EGG_SKIN.SKIN, id, map.stopPlay());
}

/** So is a hidden way for buildings to move. */
function findAction(map: MapMgr, id: number): void {
  if (above.BuildActionMgr.canUnlockById(id)) return;
  above.BuildActionMgr.addCanUnlockById(id);
  LogUtils.log('解锁建筑动作：', id);
  above.ViewMgr.show(UI.SKIN_EGG, EGG_SKIN.BUILD_ACTION, id, map.stopPlay());
}

export function findInSnow(map: MapMgr, collected: number): void {
  if (collected === RULES.snowPiles) findSkin(map, SNOW_FIND);
}

/** Nine equal buildings have been tied. */
export function findInSquare(map: MapMgr, square: EggCell): void {
  if (map.traits.hasEggs) findSkin(map, EGG_CELL_FIND);
  if (!map.isSingleMode) return;
  const isOfMoneyBoxes = ({ x, y }: EggCell): boolean => map.getBuilding(x, y)?.group_id === BUILD.MINERAL;
  const squares = [...map.eggTies._eggCells].filter(isOfMoneyBoxes);
  if (squares.includes(square) && squares.length >= SQUARES_OF_MONEY_BOXES) findAction(map, EGG_CELL_ACTION_FIND);
}

/** Whoever closes a ring of eight cannons around his bed finds another way for beds to move. */
export function findInRing(map: MapMgr, building: BuildingBase): void {
  const { mine } = map;
  if (!mine || building.role !== mine || !closesRing(building, RoomUtils.getRoleBuildings(mine, BUILD.BED))) return;
  findAction(map, RINGED_BED_ACTION_FIND);
}

/** Somebody hasn't lain down all night. */
export function findAwake(map: MapMgr, sleepless: AIRole): void {
  if (map.traits.hasDances && sleepless === map.mine) findAction(map, DANCE_ACTION_FIND);
}
