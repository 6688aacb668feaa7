import { BUILD, DIR } from '../../foundation/define/GameDefine';
import { type Cell, cellAt, isSameCell } from '../../foundation/grid/Cell';
import { randArray, randCountArray } from '../../foundation/utils/picks';
import { bedUnder, roomLists } from '../../tables/roomLists';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { AIRole } from '../actors/roles/AIRole';
import type { RoomBed, RoomCell, RoomDoor, RoomRecord } from './rooms';

type MaybeRoom = RoomRecord | undefined;

/** The way out of a door, by the direction in which its room lies. */
const OUTWARD: Readonly<Partial<Record<DIR, Cell>>> = {
  [DIR.RIGHT]: cellAt(-1, 0),
  [DIR.UP]: cellAt(0, 1),
  [DIR.LEFT]: cellAt(1, 0),
  [DIR.DOWN]: cellAt(0, -1),
};

/** Questions about rooms, and about whose things stand in them. The rules of ownership differ from case to case. */
export const RoomUtils = {
  ...roomLists,

  isMine(building: BuildingBase): boolean {
    return building.role !== null && building.role === building.map.mine;
  },

  /** Its owner sleeps in its room, and in its zone. */
  isRoleRoom(building: BuildingBase): boolean {
    const { role, room } = building;
    return role !== null && role.room === room && role.power === (recordOf(building)?.size || 1);
  },

  /** Nobody sleeps in it. */
  isFreeBed(building: BuildingBase): boolean {
    return building.group_id === BUILD.BED && !RoomUtils.isRoleRoom(building);
  },

  /** A door belongs to its owner, and to all who have a bed behind it. */
  isRoleDoor(door: BuildingBase, role: AIRole | undefined): boolean {
    if (!role?.room || door.group_id !== BUILD.DOOR) return false;
    return door.role === role || RoomUtils.getRoomBeds(door.room).some((bed) => bed.role === role);
  },

  randBed(room: MaybeRoom): BuildingBase | undefined {
    return randArray(RoomUtils.getRoomBeds(room));
  },

  /** The doors of a small room. */
  getBuildingDoorAll(room: MaybeRoom): BuildingBase[] {
    return RoomUtils.getRoomDoor(room).filter((door) => door.state);
  },

  /** The cell of the corridor in front of a door. */
  getDoorOutCell({ x, y, arrow }: RoomDoor): Cell | undefined {
    const way = OUTWARD[arrow];
    return way && cellAt(x + way.x, y + way.y);
  },

  /** Some cells without a building, be they locked or not. */
  getRandomBuildingCellPosList(room: RoomRecord, excluded: readonly Cell[], count: number): Cell[] {
    const free = room.cells.filter(
      (cell) => !above.MapMgr.getBuilding(cell.x, cell.y) && !excluded.some((other) => isSameCell(other, cell)),
    );
    return free.length <= count ? free : randCountArray(free, count);
  },

  /** The cells that can be built on now, the nearest to the door first. */
  getUnBuildingCellAll(room: RoomRecord): RoomCell[] {
    const map = above.MapMgr;
    return room.cells.filter(({ x, y }) => !map.getBuilding(x, y) && !map.isUnlock(x, y) && !map.getFogCell(x, y));
  },

  /** His own, and every door of his room. Asked for one group, what stands in another zone is left out. */
  getRoleBuildings(role: AIRole, group?: BUILD): BuildingBase[] {
    const { room } = role;
    if (!room) return [];
    const standing = group === undefined ? room.buildings.flat() : inZoneOf(role, group);
    return standing.filter((building) => building.role === role || building.group_id === BUILD.DOOR);
  },

  /** His own in his zone, group after group. */
  getBuildingsByGroups(role: AIRole, groups: readonly BUILD[]): BuildingBase[] {
    return groups.flatMap((group) => inZoneOf(role, group)).filter((building) => building.role === role);
  },

  /** What waits for the next one who lies down: in one zone, or in the whole room. */
  getOffRoleBuildings(room: RoomRecord, size?: number): BuildingBase[] {
    const left = RoomUtils.getBuildingAll(room).filter((building) => !building.role?.room);
    return size === undefined ? left : left.filter((building) => RoomUtils.getRoomCellInfo(building)?.size === size);
  },

  getRoomBedInfo(building: BuildingBase): RoomBed | undefined {
    return building.room.beds.find((bed) => isSameCell(bed, building));
  },

  getRoomDoorInfo(building: BuildingBase): RoomDoor | undefined {
    return building.room.doors.find((door) => isSameCell(door, building));
  },

  getRoomCellInfo(building: BuildingBase): RoomCell | undefined {
    return building.room.cells.find((cell) => isSameCell(cell, building));
  },

  getRoleSleepBed(role: AIRole | null | undefined): BuildingBase | undefined {
    return role?.isSleep ? bedUnder(role, role.map.cellOf(role)) : undefined;
  },

  /** Right and left of the cell below the first door; nothing when no door stands. */
  getTwoIndexPosOfFontDoor(room: RoomRecord): [Cell, Cell] | undefined {
    const [door] = RoomUtils.getRoomDoor(room);
    return door && [cellAt(door.x + 1, door.y + 1), cellAt(door.x - 1, door.y + 1)];
  },

  getIndexPosOfFontDoor(room: MaybeRoom): Cell[] {
    return RoomUtils.getRoomDoor(room).map(({ x, y }) => cellAt(x, y));
  },
};

function recordOf(building: BuildingBase): { readonly size: number | undefined } | undefined {
  if (building.group_id === BUILD.DOOR) return RoomUtils.getRoomDoorInfo(building);
  return building.group_id === BUILD.BED ? RoomUtils.getRoomBedInfo(building) : RoomUtils.getRoomCellInfo(building);
}

/** What doesn't stand on the floor, as doors and beds don't, is in every zone. */
function inZoneOf(role: AIRole, group: BUILD): BuildingBase[] {
  return RoomUtils.getBuildings(role.room, group).filter(
    (building) => (RoomUtils.getRoomCellInfo(building)?.size ?? role.power) === role.power,
  );
}
