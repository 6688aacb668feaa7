import { stage } from '../engine/Stage';
import { InputBlocker } from '../engine/touch/InputBlocker';
import type { Touch } from '../engine/touch/Touch';
import { Node } from '../engine/tree/Node';
import { Mp3Key } from '../foundation/define/Const';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { FlashTextMgr, type Span } from '../ui/toasts/FlashTextMgr';
import { answerTap } from '../ui/views/shield';
import { stretch } from '../ui/views/stretch';
import { Joystick } from './field/Joystick';
import { before } from './roomView';
import { ScenePart } from './ScenePart';

/** A finger that has moved the camera by more pixels than these wasn't a tap. */
const TAP_PIXELS = 10;
/** From his feet and his shadow up to the marks above his head. */
const OWN_FIGURE: Span = { bottom: -80, top: Number.POSITIVE_INFINITY };
/** The height of a bubble with a few lines. */
const SPEECH = 120;
/** Half of a door's height with its bar, how far out the heads of its ghosts reach, and how far beside toasts it is safe. */
const DOORWAY = { half: 64, ghosts: 150, aside: 250 };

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
    FlashTextMgr.inst.keepsClear = () => (this.game.steered ? OWN_FIGURE : this.worthReading());
    this.joystick = new Joystick(this.scene.ui);
    const { node } = this.field;
    node.on('touchstart', this.onTouchStart, this);
    node.on('touchmove', this.onTouchMove, this);
    node.on('touchend', this.onTouchEnd, this);
    node.on('touchcancel', this.onTouchEnd, this);
  }

  override lateUpdate(): void {
    const { steered, isOver } = this.game;
    const { followed, camera } = this.scene;
    if (followed && !isOver) camera.follow(followed);
    if (!steered || isOver) this.joystick.hide();
    if (isOver) this.lid ??= this.coverButtons();
  }

  protected override onReset(): void {
    FlashTextMgr.inst.keepsClear = undefined;
  }

  /** The only thing that a tap on this node of the field does from now on, while the game is played. */
  addClick(node: Node, tapped: () => void, sound = true): void {
    node.off('touchend');
    node.on('touchend', (touch) => {
      if (!this.game.isPlaying || !this.isTap) return;
      if (sound) AudioMgr.inst.play(false, Mp3Key.COMMON_CLICK);
      answerTap(touch, tapped);
    });
  }

  /** What happens before the player's door, and what a ghost says there. */
  private worthReading(): Span | undefined {
    const doorway = this.ownDoorway();
    const { speech } = this.scene;
    if (!speech?.live) return doorway;
    const { x, y } = speech.toWorld({ x: 0, y: 0 });
    const bottom = y - stage.height / 2;
    if (Math.abs(x - stage.width / 2) > stage.width / 2) return doorway;
    return {
      bottom: Math.min(bottom, doorway?.bottom ?? bottom),
      top: Math.max(bottom + SPEECH, doorway?.top ?? bottom),
    };
  }

  /** The player's door with the ghosts before it, if toasts could cover it. */
  private ownDoorway(): Span | undefined {
    const { game, scene } = this;
    const [door] = game.ownRoom?.doors ?? [];
    if (!door) return undefined;
    const { x, y } = game.house.placeOf(door);
    if (Math.abs(x - scene.camera.x) > DOORWAY.aside) return undefined;
    const ends = [y, before(door, game.house, DOORWAY.ghosts).y];
    return {
      bottom: Math.min(...ends) - DOORWAY.half - scene.camera.y,
      top: Math.max(...ends) + DOORWAY.half - scene.camera.y,
    };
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
