import { BUILD } from '../../foundation/define/GameDefine';
import { type Cell, isSameCell } from '../../foundation/grid/Cell';
import { closesRing } from '../../tables/closesRing';
import { bedUnder, roomLists } from '../../tables/roomLists';
import type { Building } from '../actors/building/Building';
import type { Role } from '../actors/role/Role';
import type { RoomCell } from '../OnlineMapFile';
import { LogicUtils } from '../tools/LogicUtils';
import type { Board, RoomRecord } from './Board';

type MaybeRoom = RoomRecord | undefined;

const NONE: readonly Building[] = [];

/** Questions about one room. */
export const LogicRoomUtils = {
  ...roomLists,

  getRoomDoorsMax: (room: MaybeRoom): number => room?.doors.length ?? 0,

  /** A ghost can walk in. The small room's door doesn't count: who breaks that one dies of it. */
  isOpen(room: MaybeRoom): boolean {
    const standing = LogicRoomUtils.getRoomDoor(room);
    const isGone = (place: Cell): boolean => !standing.some(({ cell }) => isSameCell(cell, place));
    return room?.doors.some((place) => !place.state && isGone(place)) === true;
  },

  /** How many of that building's group the sleeper owns. */
  getBuildingCount(role: Role, buildingId: number): number {
    const group = role.core.buildingTable.getBuildingByID(buildingId)?.group_id ?? BUILD.END;
    return LogicRoomUtils.getBuildings(role.room, group).filter(({ roleindex }) => roleindex === role.index).length;
  },

  /** Whether it is the sleeper's own, or a door of his room, which all in a room share. */
  isOf: (role: Role, building: Building): boolean =>
    building.roleindex === role.index || (building.groupid === BUILD.DOOR && building.roomid === role.roomid),

  getRoleBuildings(role: Role, group?: BUILD): Building[] {
    const buildings = group ? LogicRoomUtils.getBuildings(role.room, group) : (role.room?.buildings.flat() ?? NONE);
    return buildings.filter((building) => LogicRoomUtils.isOf(role, building));
  },

  getRoleBuildingsByGroups: (role: Role, groups: readonly BUILD[]): Building[] =>
    groups.flatMap((group) => LogicRoomUtils.getRoleBuildings(role, group)),

  getRoleBed: (role: Role): Building | undefined =>
    LogicRoomUtils.getRoomBeds(role.room).find((bed) => bed.role === role),

  getRoleSleepBed: (role: Role | undefined): Building | undefined =>
    role?.isSleep ? bedUnder(role, LogicUtils.cellOf(role)) : undefined,

  /** The cells that can be built on, nearest to the door first. */
  getUnBuildingCellAll(room: MaybeRoom, board: Board): RoomCell[] {
    const isFree = ({ x, y }: Cell): boolean => !board.cellAt(x, y)?.building && !board.isUnlock(x, y);
    return room?.cells.filter(isFree) ?? [];
  },

  /** For the screens: whether the player at this device may upgrade it. */
  isMine(building: Building | undefined): boolean {
    const mine = building?.core.mine;
    return building !== undefined && mine !== undefined && LogicRoomUtils.isOf(mine, building);
  },

  /** For the screens too: whether he has just closed a ring of cannons around his bed with it. */
  closesOwnRing(building: Building): boolean {
    const { mine } = building.core;
    return (
      mine !== undefined &&
      building.role === mine &&
      closesRing(building, LogicRoomUtils.getRoleBuildings(mine, BUILD.BED))
    );
  },
};
