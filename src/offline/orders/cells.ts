import { SHOW_SMALL_ROOM_COUNT } from '../../foundation/define/Const';
import { type CellUse, FOG } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { type Cell, isSameCell } from '../../foundation/grid/Cell';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { canPayShow } from '../../tables/costs';
import { above } from '../above';
import type { MapMgr } from '../map/MapMgr';
import type { RoomCell } from '../map/rooms';
import { sleeper } from './player';

/** The floor that belongs to the player's bed. In the egg mode none does: all comes out of eggs. */
export function ownCells(map: MapMgr): RoomCell[] {
  const mine = map.traits.hasEggs ? undefined : sleeper(map);
  return mine?.room?.cells.filter((cell) => cell.size === mine.power) ?? [];
}

/** The nearest to the door first. */
export function freeCells(map: MapMgr): Cell[] {
  return ownCells(map).filter((cell) => useOfOwn(map, cell) === 'build');
}

export function useOf(map: MapMgr, cell: Cell): CellUse | undefined {
  const own = ownCells(map).find((other) => isSameCell(other, cell));
  return own && useOfOwn(map, own);
}

/** Gives the dialog to open, if any. The build dialog finds its cell selected. */
export function tapCell(map: MapMgr, cell: Cell): Exclude<CellUse, 'expandLater'> | undefined {
  const use = map.isPlay ? useOf(map, cell) : undefined;
  if (use === 'build') map.actions.selectBuildCell(cell);
  if (use !== 'expandLater') return use;
  above.FlashTextMgr.toast(Lg.BUILD.EXPAND_LATER);
  return undefined;
}

export function isSmallRoomClosed(map: MapMgr): boolean {
  return map.singleLevel < SHOW_SMALL_ROOM_COUNT;
}

/** Whether the player has the price of the next cell of fog; a toast tells what is missing. */
export function canPayExpansion({ mine, lockedCells }: MapMgr): boolean {
  const price = lockedCells.expansionPrice;
  if (!price) LogUtils.error('can not find unlock config:', lockedCells.unclockCellCount);
  return mine !== undefined && price !== undefined && canPayShow(mine, price);
}

export function expand(map: MapMgr, cell: Cell): boolean {
  if (useOf(map, cell) !== 'expand' || !canPayExpansion(map)) return false;
  map.lockedCells.expandCell(cell);
  return true;
}

function useOfOwn(map: MapMgr, { x, y, state }: RoomCell): CellUse | undefined {
  const fog = map.getFogCell(x, y)?.lock;
  if (fog === FOG.EXCAVATE) return 'expand';
  if (fog === FOG.LOCK) return 'expandLater';
  if (map.getBuilding(x, y)) return undefined;
  if (map.isUnlock(x, y)) return 'unlock';
  return state && isSmallRoomClosed(map) ? undefined : 'build';
}
