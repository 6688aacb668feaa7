import { stage } from '../../src/engine/Stage';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import { Camera } from '../../src/game_scene/field/Camera';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { RoomUtils } from '../../src/offline/map/RoomUtils';
import type { OfflineScene } from '../../src/offline_scene/OfflineScene';
import { quickStart } from '../../src/offline_scene/quickStart';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { shownScene } from '../../tools/film/Filming';
import { circling } from './circle';
import { FullGame, GHOSTS, ROOMS, SECONDS_TO_DOOR } from './FullGame';

const FRAME = 1 / 60;

/** The fullest game, on the screen, with the camera at the player's door. */
export class FullScene {
  private readonly map = MapMgr.inst;
  private scene!: OfflineScene;
  private game!: FullGame;
  private ownDoor = { x: 0, y: 0 };
  private frames = 0;
  private mostShots = 0;

  async setUp(): Promise<void> {
    const { map } = this;
    // What the game throttles by the wall's clock happens as often as it would for a player.
    const began = Date.now();
    Date.now = () => began + Math.round(this.frames * FRAME * 1000);
    // Not every house has a room for each.
    for (let seed = 1; map.getRooms().length < ROOMS; seed++) {
      RandUtil.seed = seed;
      await quickStart('normal');
    }
    this.scene = shownScene();
    this.game = new FullGame(map);
    for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
    this.ownDoor = (RoomUtils.getRoomDoor(map.mine?.room)[0] as BuildingBase).position;
    while (this.frames * FRAME < SECONDS_TO_DOOR) this.step();
  }

  /** A frame, without its drawing. */
  step(): void {
    const { scene } = this;
    scene.camera.lookAt(circling(this.ownDoor, this.frames++));
    this.game.holdOut();
    stage.step(FRAME);
    this.mostShots = Math.max(this.mostShots, scene.field.bullet.children.length);
  }

  /** Makes the game draw the whole map, as if the screen had no edges. */
  seeAll(isOn: boolean): void {
    this.scene.camera.isNodeInScreen = isOn ? () => true : Camera.prototype.isNodeInScreen;
  }

  /** A figure of an emptier scene would be worthless. */
  check(): void {
    this.game.check();
    const ghosts = this.map.ghostList.filter((ghost) => this.scene.camera.isNodeInScreen(ghost)).length;
    if (ghosts < GHOSTS || !this.mostShots) {
      throw new Error(`the scene isn't full: ${ghosts} ghosts in sight, ${this.mostShots} shots`);
    }
    this.mostShots = 0;
  }
}
