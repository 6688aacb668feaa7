import { BUILD } from '../../src/foundation/define/GameDefine';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { RoomUtils } from '../../src/offline/map/RoomUtils';
import { lieDown } from '../../src/offline/orders/bed';
import { BuildingMgr } from '../../src/tables/BuildingMgr';

export const ROOMS = 6;
export const GHOSTS = 10;
/** By then the ghosts have set out and come to the player's door. */
export const SECONDS_TO_DOOR = 60;
/** Nobody falls, so that the game stays as full as it is. */
const ENDLESS_LIFE = 1e15;

/** The most that a game holds: six rooms with every cell built, and ten ghosts in as many skins at the player's door. */
export class FullGame {
  private readonly doors: readonly BuildingBase[];

  /** Fills a game that has just started. */
  constructor(private readonly map: MapMgr) {
    this.goToBed();
    this.furnish();
    this.doors = map.getRooms().flatMap((room) => RoomUtils.getRoomDoor(room));
    for (let skin = 1; map.ghostList.length < GHOSTS; skin++) map.ghosts.newGhost({ skin });
  }

  /** Before each frame: nobody falls, and all ghosts keep to the player. */
  holdOut(): void {
    const mine = this.map.mine as Role;
    for (const ghost of this.map.ghostList) {
      if (ghost.maxHp < ENDLESS_LIFE) ghost.hp = ghost.maxHp = ENDLESS_LIFE;
      if (ghost.target && ghost.target !== mine) ghost.searchEnemy(mine);
    }
    for (const door of this.doors) door.hp = ENDLESS_LIFE;
  }

  /** A figure of an emptier game would be worthless. */
  check(): void {
    const { map } = this;
    const rooms = map.getRooms().filter(({ cells }) => cells.every(({ x, y }) => map.getBuilding(x, y))).length;
    const ghosts = map.ghostList.length;
    if (!map.isRunning || rooms < ROOMS || ghosts < GHOSTS) {
      throw new Error(`the game isn't full: ${rooms} rooms, ${ghosts} ghosts`);
    }
  }

  /** Each gets a room of his own, and the player the largest. */
  private goToBed(): void {
    const { map } = this;
    const rooms = map.getRooms().toSorted((a, b) => a.cells.length - b.cells.length);
    for (const role of map.players.toSorted((a, b) => Number(b.isUser) - Number(a.isUser))) {
      const [bed] = RoomUtils.getRoomBeds(rooms.pop());
      if (!bed) throw new Error('no room is free');
      role.standOn(bed);
      if (role.isUser) lieDown(map, bed);
      else map.beds.putToBed(role, bed);
    }
  }

  /** Cannons in the half of each room that is nearer to its door. Behind them all kinds take turns, in all their levels. */
  private furnish(): void {
    const { rows } = BuildingMgr.inst;
    const cannons = rows.filter((row) => row.group_id === BUILD.CANNON);
    const others = rows.filter((row) => ![BUILD.CANNON, BUILD.BED, BUILD.DOOR].includes(row.group_id));
    for (const { room, roleIndex } of this.map.players) {
      for (const [place, cell] of room?.cells.entries() ?? []) {
        const row = RandUtil.randArray(place < (room?.cells.length ?? 0) / 2 ? cannons : others);
        if (row) this.map.addBuilding(roleIndex, row.id, cell);
      }
    }
  }
}
