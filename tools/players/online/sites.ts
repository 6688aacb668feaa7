import { SHOW_SMALL_ROOM_COUNT } from '../../../src/foundation/define/Const';
import { BUILD, FOG } from '../../../src/foundation/define/GameDefine';
import type { Cell } from '../../../src/foundation/grid/Cell';
import type { Building } from '../../../src/lockstep/actors/building/Building';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';
import type { GameCore } from '../../../src/lockstep/GameCore';
import type { RoomCell } from '../../../src/lockstep/OnlineMapFile';
import { LogicUtils } from '../../../src/lockstep/tools/LogicUtils';

/** Where a sleeper builds next: what shoots or snaps, and all else. Either may still have to be dug out. */
export interface Sites {
  readonly atDoor: Cell;
  readonly atBack: Cell;
}

/** Those to the corridor: all but the small room's. */
export function frontDoors({ room }: Role): Building[] {
  return LogicRoomUtils.getRoomDoor(room).filter(({ state }) => !state);
}

/** Of a ghost at that door, which stands a cell before it. */
export function isInRange(cell: Cell, door: Building, range: number): boolean {
  return cellsBetween(cell, door.cell) < range;
}

/** What the room's best of this group reaches. A new one will soon reach as far. */
export function bestRange(mine: Role, group: BUILD): number {
  let range = mine.core.buildingTable.getStartBuildConfig(group)?.range ?? 0;
  for (const { config } of LogicRoomUtils.getBuildings(mine.room, group)) range = Math.max(range, config.range);
  return range;
}

export function fogOn({ fog }: GameCore, { x, y }: Cell): FOG {
  return fog.getFogCell(x, y)?.lock ?? FOG.EMPTY;
}

/** Nothing in a full room. He digs only where no free cell will do. */
export function chooseSites(mine: Role): Sites | undefined {
  const { core } = mine;
  const ghosts = [...core.monsters].map(LogicUtils.cellOf);
  const isOpen = ({ state }: RoomCell): boolean => !state || core.getWave >= SHOW_SMALL_ROOM_COUNT;
  // A script that built into a ghost's face would wall it in for good, which no hand is quick enough for.
  const isSafe = (cell: Cell): boolean => ghosts.every((ghost) => cellsBetween(ghost, cell) > 1);
  const empty = LogicRoomUtils.getUnBuildingCellAll(mine.room, core.board).filter(
    (cell) => isOpen(cell) && isSafe(cell),
  );
  const range = bestRange(mine, BUILD.CANNON);
  const door = leastGuardedDoor(mine);
  if (door) empty.sort((a, b) => cellsBetween(a, door.cell) - cellsBetween(b, door.cell));
  const isNear = (cell: Cell): boolean => door !== undefined && isInRange(cell, door, range);
  const free = empty.filter((cell) => fogOn(core, cell) === FOG.EMPTY);
  const canDig = core.fog.unclockCellCount < core.tables.fogPrices.length;
  const diggable = empty.filter((cell) => canDig && fogOn(core, cell) === FOG.EXCAVATE);
  const isFar = (cell: Cell): boolean => !isNear(cell);
  // Friends who tap at once would get in each other's way, so the second of a room takes the second best cell.
  const rank = LogicRoomUtils.getRoomRoles(mine.room).indexOf(mine);
  const choose = (...choices: Cell[][]): Cell | undefined => {
    const cells = choices.find(({ length }) => length) ?? [];
    return cells[rank] ?? cells[0];
  };
  const atDoor = choose(free.filter(isNear), diggable.filter(isNear), free, diggable);
  const atBack = choose(
    ...[free.filter(isFar), diggable.filter(isFar), free, diggable].map((cells) => cells.toReversed()),
  );
  return atDoor && atBack && { atDoor, atBack };
}

function leastGuardedDoor(mine: Role): Building | undefined {
  const cannons = LogicRoomUtils.getBuildings(mine.room, BUILD.CANNON);
  const guards = (door: Building): number =>
    cannons.filter(({ cell, config }) => isInRange(cell, door, config.range)).length;
  return frontDoors(mine).sort((a, b) => guards(a) - guards(b))[0];
}

/** As turrets count their range. */
function cellsBetween(a: Cell, b: Cell): number {
  return Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));
}
