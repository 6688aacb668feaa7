import { InputBlocker } from '../engine/touch/InputBlocker';
import type { Touch } from '../engine/touch/Touch';
import { Node } from '../engine/tree/Node';
import { Mp3Key } from '../foundation/define/Const';
import { AudioMgr } from '../shell/audio/AudioMgr';
import { FlashTextMgr } from '../shell/toasts/FlashTextMgr';
import { stretch } from '../shell/views/stretch';
import { Joystick } from './field/Joystick';
import { ScenePart } from './ScenePart';

/** A finger that has moved the camera by more pixels than these wasn't a tap. */
const TAP_PIXELS = 10;

/** The finger on the field. It steers the player while he is up, and moves the camera while he lies in bed. */
export class Controls extends ScenePart {
  private joystick!: Joystick;
  /** The last blow can be watched, but no button answers it any more. */
  private lid: Node | undefined;
  private _moveOffset = 0;

  /** Whether the present touch has left the camera where it was. */
  get isTap(): boolean {
    return this._moveOffset <= TAP_PIXELS;
  }

  override onLoad(): void {
    this.joystick = new Joystick(this.scene.ui);
    const { node } = this.field;
    node.on('touchstart', this.onTouchStart, this);
    node.on('touchmove', this.onTouchMove, this);
    node.on('touchend', this.onTouchEnd, this);
    node.on('touchcancel', this.onTouchEnd, this);
  }

  override lateUpdate(): void {
    const actor = this.game.steered;
    FlashTextMgr.inst.isMiddleTaken = actor !== undefined;
    if (actor) this.scene.camera.follow(actor);
    else this.joystick.hide();
    if (this.game.isOver) this.lid ??= this.coverButtons();
  }

  protected override onReset(): void {
    FlashTextMgr.inst.isMiddleTaken = false;
  }

  /** The only thing that a tap on this node of the field does from now on, while the game is played. */
  addClick(node: Node, tapped: () => void, sound = true): void {
    node.off('touchend');
    node.on('touchend', () => {
      if (!this.game.isPlaying || !this.isTap) return;
      if (sound) AudioMgr.inst.play(false, Mp3Key.COMMON_CLICK);
      tapped();
    });
  }

  private coverButtons(): Node {
    const lid = this.scene.ui.add(stretch(new Node('lid')));
    lid.addComponent(InputBlocker);
    return lid;
  }

  private onTouchStart(): void {
    this._moveOffset = 0;
  }

  private onTouchMove(touch: Touch): void {
    const { game } = this;
    if (!game.isPlaying) return;
    if (!game.steered) return this.dealMoveMap(touch);
    game.walk({ x: touch.x - touch.startX, y: touch.y - touch.startY });
    this.joystick.show(touch);
  }

  private onTouchEnd(): void {
    const { game, scene } = this;
    game.standStill();
    this.joystick.hide();
    if (this.isTap) return;
    scene.buildings.select(undefined);
    if (game.ownRoom) scene.makeWay(scene.camera);
  }

  /** The camera doesn't go further into what opens late, but one that a head has sent there can leave. */
  private dealMoveMap({ dx, dy }: Touch): void {
    const { camera } = this.scene;
    const { right, bottom } = this.game.viewLimits;
    this._moveOffset += Math.abs(dx) + Math.abs(dy);
    const to = { x: camera.x - dx, y: camera.y - dy };
    if ((dx < 0 && to.x > right) || (dy > 0 && to.y < bottom)) return;
    camera.lookAt(to);
  }
}
