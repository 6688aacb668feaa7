import { stage } from '../../src/engine/Stage';
import { BUILD, CELL_WIDTH } from '../../src/foundation/define/GameDefine';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import { Camera } from '../../src/game_scene/field/Camera';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { Role } from '../../src/offline/actors/roles/Role';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { RoomUtils } from '../../src/offline/map/RoomUtils';
import { lieDown } from '../../src/offline/orders/bed';
import type { OfflineScene } from '../../src/offline_scene/map/OfflineScene';
import { quickStart } from '../../src/offline_scene/quickStart';
import { ViewMgr } from '../../src/shell/views/ViewMgr';
import { BuildingMgr } from '../../src/tables/BuildingMgr';
import { shownScene } from '../../tools/film/Filming';

const FRAME = 1 / 60;
const ROOMS = 6;
const GHOSTS = 10;
/** By then the ghosts have set out and come to the player's door. */
const SECONDS_TO_DOOR = 60;
/** Nobody falls, so that the scene stays as full as it is. */
const ENDLESS_LIFE = 1e15;
/** The camera circles around the player's door, as under a restless finger. */
export const CIRCLE = { pixels: 1.5 * CELL_WIDTH, frames: 240 };

/** The most that a game shows: six rooms with every cell built, and ten ghosts in as many skins at the player's door. */
export class FullScene {
  private readonly map = MapMgr.inst;
  private scene!: OfflineScene;
  private doors: BuildingBase[] = [];
  private ownDoor = { x: 0, y: 0 };
  private frames = 0;
  private mostShots = 0;

  async setUp(): Promise<void> {
    const { map } = this;
    RandUtil.seed = 1;
    // What the game throttles by the wall's clock happens as often as it would for a player.
    const began = Date.now();
    Date.now = () => began + Math.round(this.frames * FRAME * 1000);
    await quickStart('normal');
    this.scene = shownScene();
    this.goToBed();
    this.furnish();
    this.doors = map.getRooms().flatMap((room) => RoomUtils.getRoomDoor(room));
    this.ownDoor = (RoomUtils.getRoomDoor(map.mine?.room)[0] as BuildingBase).position;
    for (let skin = 1; map.ghostList.length < GHOSTS; skin++) map.ghosts.newGhost({ skin });
    while (this.frames * FRAME < SECONDS_TO_DOOR) this.step();
  }

  /** A frame, without its drawing. */
  step(): void {
    const { map, scene } = this;
    const mine = map.mine as Role;
    const { x, y } = this.ownDoor;
    const turn = (2 * Math.PI * this.frames++) / CIRCLE.frames;
    scene.camera.lookAt({ x: x + CIRCLE.pixels * Math.cos(turn), y: y + CIRCLE.pixels * Math.sin(turn) });
    for (const ghost of map.ghostList) {
      if (ghost.maxHp < ENDLESS_LIFE) ghost.hp = ghost.maxHp = ENDLESS_LIFE;
      if (ghost.target && ghost.target !== mine) ghost.searchEnemy(mine);
    }
    for (const door of this.doors) door.hp = ENDLESS_LIFE;
    stage.step(FRAME);
    this.mostShots = Math.max(this.mostShots, scene.field.bullet.children.length);
  }

  /** Makes the game draw the whole map, as if the screen had no edges. */
  seeAll(isOn: boolean): void {
    this.scene.camera.isNodeInScreen = isOn ? () => true : Camera.prototype.isNodeInScreen;
  }

  /** A figure of an emptier scene would be worthless. */
  check(): void {
    const { map, mostShots } = this;
    const rooms = map.getRooms().filter(({ cells }) => cells.every(({ x, y }) => map.getBuilding(x, y))).length;
    const ghosts = map.ghostList.filter((ghost) => this.scene.camera.isNodeInScreen(ghost)).length;
    if (!map.isRunning || rooms < ROOMS || ghosts < GHOSTS || !mostShots) {
      throw new Error(`the scene isn't full: ${rooms} rooms, ${ghosts} ghosts in sight, ${mostShots} shots`);
    }
    this.mostShots = 0;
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
    for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
  }

  /** Cannons in the half of each room that is nearer to its door. Behind them all kinds take turns, in all their levels. */
  private furnish(): void {
    const { rows } = BuildingMgr.inst.table;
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
