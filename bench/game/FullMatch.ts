import { stage } from '../../src/engine/Stage';
import type { Point } from '../../src/engine/tree/geometry';
import { UI } from '../../src/foundation/define/UIDefine';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import { LogicRoomUtils } from '../../src/lockstep/core/LogicRoom';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import type { OnlineScene } from '../../src/online_scene/OnlineScene';
import { RenderGame } from '../../src/online_scene/RenderGame';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { castMatch } from '../../tools/film/castMatch';
import { CATCH_UP_STEPS, crowd, hasRoomForCrowd } from '../crowdedMatch';
import { circling } from './circle';

const FRAME = 1 / 60;
/** The biggest crowd that `npm run balance -- online-coop` has seen in a match. */
const GHOSTS = 12;
/** Some buildings use themselves up. */
const MOST_FREE_CELLS = 5;
const SECONDS_UNTIL_BEDTIME = 120;
/** By then the ghosts have come to the player's door. */
const SECONDS_TO_DOOR = 60;
/** A frame makes up half of what the match is behind. */
const FRAMES_BEHIND = 2 * CATCH_UP_STEPS;

/** The fullest co-op match, on the screen: four rooms with every cell built, and all ghosts at the player's door. */
export class FullMatch {
  private core!: GameCore;
  private scene!: OnlineScene;
  private ownDoor: Readonly<Point> = { x: 0, y: 0 };
  private frames = 0;
  private mostShots = 0;

  async setUp(): Promise<void> {
    const play = await this.begin();
    this.scene = stage.root.find('Canvas/gamenet')?.get(RenderGame)?.scene as OnlineScene;
    while (!this.core.roles.every(({ isSleep }) => isSleep)) {
      if (this.frames++ * FRAME > SECONDS_UNTIL_BEDTIME) throw new Error('not everybody has found a bed');
      stage.step(FRAME);
      play();
    }
    crowd(this.core, GHOSTS);
    const views = ViewMgr.inst;
    for (const key of views.getShowRecords().filter((key) => key !== UI.GAME)) views.close(key);
    const [door] = this.scene.game.ownRoom?.doors ?? [];
    if (door) this.ownDoor = this.scene.house.placeOf(door);
    for (let frame = 0; frame * FRAME < SECONDS_TO_DOOR; frame++) this.step();
  }

  /** A frame, without its drawing. */
  step(): void {
    this.scene.camera.lookAt(circling(this.ownDoor, this.frames++));
    this.keepAtDoor();
    stage.step(FRAME);
    this.mostShots = Math.max(this.mostShots, this.scene.field.bullet.children.length);
  }

  /** The next frame makes up as many steps as one ever does. */
  fallBehind(): void {
    this.core.stream.offsetFrame = FRAMES_BEHIND;
  }

  /** A figure of an emptier scene would be worthless. */
  check(): void {
    const { board } = this.core;
    const { camera, game } = this.scene;
    const free = board.rooms.flatMap((room) => LogicRoomUtils.getUnBuildingCellAll(room, board)).length;
    const ghosts = game.ghosts.filter((ghost) => camera.isNodeInScreen(ghost)).length;
    if (free > MOST_FREE_CELLS || ghosts < GHOSTS || !this.mostShots) {
      throw new Error(`the match isn't full: ${free} free cells, ${ghosts} ghosts in sight, ${this.mostShots} shots`);
    }
    this.mostShots = 0;
  }

  /** Not every house is large enough. Gives what moves the players. */
  private async begin(): Promise<() => void> {
    for (let seed = 1; ; seed++) {
      RandUtil.seed = seed;
      const play = await castMatch('online-coop', 'steady');
      this.core = LogicMgr.inst.realityCore as GameCore;
      if (hasRoomForCrowd(this.core)) return play;
    }
  }

  /** Who is after another sleeper chooses again. */
  private keepAtDoor(): void {
    const doors = LogicRoomUtils.getRoomDoor(this.scene.game.ownRoom);
    for (const { hunt } of this.core.monsters) {
      if (!doors.some((door) => door === hunt.prey)) hunt.startOver();
    }
  }
}
