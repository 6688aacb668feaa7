import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { mixArray } from '../../foundation/utils/picks';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { AIRole } from '../actors/roles/AIRole';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';
import { type RoomRecord, stepsBetween } from './rooms';

export interface BedInfo {
  readonly bedBuilding: BuildingBase;
  /** All of the room's. */
  readonly doorBuildings: readonly BuildingBase[];
}

/** Going to bed and getting up, and what becomes a sleeper's with his bed. */
export class Beds {
  /** Rooms whose first sleeper of this game has had the map's gifts. */
  private readonly furnished = new Set<RoomRecord>();

  constructor(private readonly map: MapMgr) {}

  setRoleInBed(bed: BuildingBase, role: AIRole): BedInfo {
    const { map } = this;
    const { room } = bed;
    const record = RoomUtils.getRoomBedInfo(bed);
    role.setPower(record?.size);
    const ownerless = RoomUtils.getOffRoleBuildings(room, role.power);

    role.lieDown(bed);
    room.isLock = true;
    if (!role.ghostKingGroup) map.groups.addGroupRole(role, record?.camp ?? room.beds[0]?.camp);
    const doors = RoomUtils.getRoomDoor(room);
    for (const door of doors) if (RoomUtils.getRoomDoorInfo(door)?.size === role.power) role.takeOver(door);
    if (role.isUser) map.guideMarks.onUserInBed();
    if (map.traits.hasDances) {
      // After a dance everybody finds another room, and it is all his.
      const left = RoomUtils.getBuildingAll(room);
      for (const building of left) role.takeOver(building);
      if (left.length) EventMgr.inst.fire(Evt.RESUME_ACTION, room);
    }
    if (map.traits.hasEggs) map.eggs.isInBed = true;

    for (const building of ownerless) {
      role.takeOver(building);
      if (!role.isUser) continue;
      building.isCanUpgrade = building.canUpgrade(role);
      EventMgr.inst.fire(Evt.BUILDING_CAN_UPGRADE, building);
      EventMgr.inst.fire(Evt.BUILDING_CLICK, building, true);
    }
    map.eggTies.checkEggRoleCell(role);
    map.buildings.checkBuildingUpgrade();
    role.bedInCount++;
    return { bedBuilding: bed, doorBuildings: [...doors] };
  }

  /** What the map gives a room for free, once: what has been sold or broken doesn't come back. */
  initDefaultBuliding(role: AIRole): void {
    const { room } = role;
    if (!room || this.furnished.has(room)) return;
    this.furnished.add(room);
    for (const building of room.beds[0]?.initBuilds ?? []) {
      if (!this.map.getBuilding(building.x, building.y)) this.map.addBuilding(role.roleIndex, building.id, building);
    }
  }

  /** All that going to bed is for a sleeper of the computer's. */
  putToBed(role: AIRole, bed: BuildingBase): void {
    const info = this.setRoleInBed(bed, role);
    this.initDefaultBuliding(role);
    EventMgr.inst.fire(Evt.ROLE_INBED, role.roleIndex, info);
  }

  /** Somebody was quicker: the sleeper goes for the nearest bed that is still free. */
  researchBed(role: AIRole): void {
    const here = this.map.cellOf(role);
    const free = this.map.getRooms().flatMap((room) => RoomUtils.getRoomBeds(room).find((bed) => !bed.role) ?? []);
    role.walkToBed(free.sort((a, b) => stepsBetween(a, here) - stepsBetween(b, here))[0]);
  }

  /** When ghost kings play, nobody stays in the corridor after the countdown. */
  bedInAll(): void {
    const { map } = this;
    const rooms = map.getRooms().filter((room) => !room.isLock);
    for (const [place, role] of map.players.filter((other) => !other.room && !other.isKilled).entries()) {
      const [bed] = RoomUtils.getRoomBeds(rooms[place]);
      if (!bed) continue;
      if (role.isUser) {
        EventMgr.inst.fire(Evt.SET_ROLE_IN_BED, bed);
        EventMgr.inst.fire(Evt.MOVE_TO_USER, map.myIndex);
      } else if (!RoomUtils.isRoleRoom(bed)) {
        this.putToBed(role, bed);
      }
      role.standOn(bed);
    }
  }

  /** After a dance the computer's sleepers run for new beds. They leave the first bed of each shared room alone. */
  setAiBedPos(): void {
    const { map } = this;
    const beds = mixArray(
      map.getRooms().flatMap(({ beds, isLock }) => (beds.length === 1 && !isLock ? beds : beds.slice(1))),
    );
    for (const role of map.players) {
      const start = map.roleStartPoses[role.roleIndex];
      if (role.isUser || role.isKilled || !start) continue;
      role.standOn(start);
      role.walkToBed(beds.pop());
    }
  }

  /** His buildings keep him as their owner, until the next one who lies down here takes them over. */
  playerGetUp(role: AIRole): void {
    const { map } = this;
    if (!role.room) return;
    role.room.isLock = false;
    for (const building of RoomUtils.getRoleBuildings(role)) {
      building.showUpgradeMark(false);
      EventMgr.inst.fire(Evt.BUILDING_CLICK, building, false);
    }
    EventMgr.inst.fire(Evt.PLAYER_GET_UP, role);
    role.leaveBed();
    map.eggTies.releasePet(role.pet);
    map.eggTies.releaseRole(role);
  }
}
