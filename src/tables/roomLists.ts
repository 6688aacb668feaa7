import { BUILD } from '../foundation/define/GameDefine';
import { arrRemove } from '../foundation/utils/lists';

interface Furniture {
  readonly config: { readonly group_id: BUILD };
  readonly x: number;
  readonly y: number;
  readonly isFixture: boolean;
  readonly isKilled: boolean;
  readonly role: object | null | undefined;
}

/** A dormitory room of either game, with a list of buildings for each group. */
interface Room<Building> {
  readonly buildings: readonly Building[][];
}

type MaybeRoom<Building> = Room<Building> | undefined;

const NONE: readonly never[] = [];

/** What stands in a room, and who lies there. Lists that are `readonly` are the room's own, and change with it. */
export const roomLists = {
  getBuildings: <B>(room: MaybeRoom<B>, group: BUILD): readonly B[] => room?.buildings[group] ?? NONE,

  getRoomDoor: <B>(room: MaybeRoom<B>): readonly B[] => roomLists.getBuildings(room, BUILD.DOOR),

  getRoomBeds: <B>(room: MaybeRoom<B>): readonly B[] => roomLists.getBuildings(room, BUILD.BED),

  getRoomAliveBeds: <B extends Furniture>(room: MaybeRoom<B>): B[] =>
    roomLists.getRoomBeds(room).filter((bed) => !bed.isKilled),

  getRoomRoles<B extends Furniture>(room: MaybeRoom<B>): NonNullable<B['role']>[] {
    const roles: NonNullable<B['role']>[] = [];
    for (const { role } of roomLists.getRoomBeds(room)) if (role) roles.push(role);
    return roles;
  },

  isHaveBuilding: (room: MaybeRoom<unknown>, group: BUILD): boolean => roomLists.getBuildings(room, group).length > 0,

  haveIceBox: (room: MaybeRoom<unknown>): boolean => roomLists.isHaveBuilding(room, BUILD.ICEBOX),

  /** All but doors and beds. */
  getBuildingAll: <B extends Furniture>(room: MaybeRoom<B>): B[] =>
    room?.buildings.flat().filter((building) => !building.isFixture) ?? [],

  addRoomBuilding<B extends Furniture>(room: MaybeRoom<B>, building: B): void {
    const list = room?.buildings[building.config.group_id];
    if (list && !list.includes(building)) list.push(building);
  },

  removeRoomBuilding<B extends Furniture>(room: MaybeRoom<B>, building: B): void {
    arrRemove(room?.buildings[building.config.group_id] ?? [], building);
  },
};

/** The bed on a sleeper's cell, if it is his own. */
export function bedUnder<B extends Furniture>(
  role: { readonly room: MaybeRoom<B> },
  { x, y }: { readonly x: number; readonly y: number },
): B | undefined {
  return roomLists.getRoomBeds(role.room).find((bed) => bed.role === role && bed.x === x && bed.y === y);
}
