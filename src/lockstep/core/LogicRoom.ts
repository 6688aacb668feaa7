import { BUILD } from '../../foundation/define/GameDefine';
import type { Cell } from '../../foundation/grid/Cell';
import type { Building } from '../actors/building/Building';
import type { Role } from '../actors/role/Role';
import type { RoomCell } from '../OnlineMapFile';
import { LogicUtils } from '../tools/LogicUtils';
import type { Board, RoomRecord } from './Board';

type MaybeRoom = RoomRecord | undefined;

const NONE: readonly Building[] = [];

/** Questions about one room. Lists that are `readonly` are the room's own, and change with it. */
export const LogicRoomUtils = {
  getBuildings: (room: MaybeRoom, group: BUILD): readonly Building[] => room?.buildings[group] ?? NONE,

  getRoomDoor: (room: MaybeRoom): readonly Building[] => LogicRoomUtils.getBuildings(room, BUILD.DOOR),

  getRoomDoorsMax: (room: MaybeRoom): number => room?.doors.length ?? 0,

  getRoomBeds: (room: MaybeRoom): readonly Building[] => LogicRoomUtils.getBuildings(room, BUILD.BED),

  getRoomAliveBeds: (room: MaybeRoom): Building[] => LogicRoomUtils.getRoomBeds(room).filter((bed) => !bed.isKilled),

  getRoomRoles(room: MaybeRoom): Role[] {
    const roles: Role[] = [];
    for (const { role } of LogicRoomUtils.getRoomBeds(room)) if (role) roles.push(role);
    return roles;
  },

  /** A room's only bed is given even when it is taken. */
  getEmptyBed(room: MaybeRoom): Building | undefined {
    const beds = LogicRoomUtils.getRoomBeds(room);
    return beds.length === 1 ? beds[0] : beds.find((bed) => !bed.isSleep);
  },

  addRoomBuilding(room: MaybeRoom, building: Building): void {
    const list = room?.buildings[building.groupid];
    if (list && !list.some(({ index }) => index === building.index)) list.push(building);
  },

  removeRoomBuilding(room: MaybeRoom, building: Building): void {
    const list = room?.buildings[building.groupid];
    if (list?.includes(building)) list.splice(list.indexOf(building), 1);
  },

  isHaveBuilding: (room: MaybeRoom, group: BUILD): boolean => LogicRoomUtils.getBuildings(room, group).length > 0,

  haveIceBox: (room: MaybeRoom): boolean => LogicRoomUtils.isHaveBuilding(room, BUILD.ICEBOX),

  /** All but doors and beds. */
  getBuildingAll: (room: MaybeRoom): Building[] => room?.buildings.flat().filter(({ isFixture }) => !isFixture) ?? [],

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

  getRoleSleepBed(role: Role | undefined): Building | undefined {
    if (!role?.isSleep) return undefined;
    const { x, y } = LogicUtils.cellOf(role);
    return LogicRoomUtils.getRoomBeds(role.room).find((bed) => bed.role === role && bed.x === x && bed.y === y);
  },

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
};
