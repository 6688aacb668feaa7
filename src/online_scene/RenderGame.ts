import { Component } from '../engine/tree/Component';
import type { Node } from '../engine/tree/Node';
import { BundleName } from '../foundation/define/Const';
import { FRAME_INTERVAL, FRAMES_A_SECOND } from '../foundation/define/LogicDefine';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { GameEvent } from '../foundation/events/GameEvent';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { tilePath } from '../game_scene/field/Tiles';
import { bringGame } from '../game_scene/PlayedGame';
import { LogicMgr } from '../lockstep/LogicMgr';
import { bind } from '../ui/views/binding';
import { ViewMgr } from '../ui/views/ViewMgr';
import { OnlineGame } from './game/OnlineGame';
import { OnlineScene } from './OnlineScene';

/** In each frame, on a fast and on a slow phone alike. */
const HURRY_MS = 40;

/** Draws the online game: it steps the match once in every displayed frame, and gives each match a scene that ends with it. */
export class RenderGame extends Component {
  scene: OnlineScene | undefined;
  /** It hangs in the screen `GAME` once that has come. */
  private ui!: Node;

  override onLoad(): void {
    this.ui = bind<'gamenet'>(this.node).ui;
    EventMgr.inst.on(GameEvent.START_GAME, this.onStartGame, this);
    EventMgr.inst.on(GameEvent.RESET_GAME, this.onResetGame, this);
  }

  /**
   * Everything that the steps have changed is drawn once, after the last of them. The match waits for its scene, and then
   * makes up what the server has announced meanwhile.
   */
  override update(dt: number): void {
    const { scene } = this;
    if (!scene?.hasBegun) return;
    if (LogicMgr.inst.isPlay) LogicMgr.inst.update(FRAME_INTERVAL);
    if (scene.hud.catchingUp.isOn) this.hurry();
    scene.game.update(dt);
  }

  override lateUpdate(dt: number): void {
    const { scene } = this;
    if (!scene?.hasBegun) return;
    scene.lateUpdate(dt);
    scene.game.steer();
  }

  override onDestroy(): void {
    this.onResetGame();
  }

  /** Behind its picture the match needn't look smooth. */
  private hurry(): void {
    const front = LogicMgr.inst;
    const end = Date.now() + HURRY_MS;
    const isBehind = (): boolean => front.isPlay && (front.realityCore?.stream.offsetFrame ?? 0) > FRAMES_A_SECOND;
    while (isBehind() && Date.now() < end) front.update(FRAME_INTERVAL);
  }

  /** The match is set up, and begins to step half a second from now. */
  private onStartGame(): void {
    this.onResetGame();
    const front = LogicMgr.inst;
    if (!front.isNet) return;
    LoadMgr.inst.preloadPictures(BundleName.GAME, tilePath(front.MAP_ID, 1), 'frame', () => {});
    const game = new OnlineGame(front);
    // Or their names would hang over nobody when the match begins.
    for (const { skinRes } of game.sleepers)
      LoadMgr.inst.preloadPictures(BundleName.SPINE, skinRes, 'skeleton', () => {});
    bringGame(game);
    const scene = new OnlineScene(game, this.node, this.ui, front.MAP_ID);
    this.scene = scene;
    // A moment later, or the room's screen would stand still for too long.
    setTimeout(() => this.open(scene));
  }

  /** Until the screen `GAME` is open, what has led to the match covers it. */
  private async open(scene: OnlineScene): Promise<void> {
    await scene.beginInTurns();
    if (!scene.hasBegun) return;
    scene.start();
    ViewMgr.inst.show(UI.GAME, this.ui);
  }

  private onResetGame(): void {
    const { scene } = this;
    if (!scene) return;
    this.scene = undefined;
    scene.game.end();
    scene.end();
    if (ViewMgr.inst.getView(UI.GAME)) ViewMgr.inst.close(UI.GAME);
  }
}
