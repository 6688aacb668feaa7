import { InputBlocker } from '../engine/touch/InputBlocker';
import type { Touch } from '../engine/touch/Touch';
import { Node } from '../engine/tree/Node';
import { Mp3Key } from '../foundation/define/Const';
import { DREAM_LOWER_HALF_TOP, SMALL_ROOM_LEFT } from '../foundation/define/GameDefine';
import { Evt } from '../foundation/events/Evt';
import { sinceStamp } from '../foundation/time/sinceStamp';
import type { GhostPlayer } from '../offline/actors/ghosts/GhostPlayer';
import type { Role } from '../offline/actors/roles/Role';
import { isSmallRoomClosed } from '../offline/orders/cells';
import { isDreamClosed, standStill, steered, walk } from '../offline/orders/walking';
import { OfflinePart } from '../offline_scene/map/OfflinePart';
import { AudioMgr } from '../shell/audio/AudioMgr';
import { FlashTextMgr } from '../shell/toasts/FlashTextMgr';
import { stretch } from '../shell/views/stretch';
import { SelectMapMgr } from '../tables/SelectMapMgr';
import { Joystick } from './field/Joystick';

/** A finger that has moved the camera by more pixels than these wasn't a tap. */
const TAP_PIXELS = 10;
/** A video's pause that is older than this has been forgotten by somebody, if the player can touch the field. */
const FORGOTTEN_PAUSE_MS = 3000;

/** The finger on the field. It steers the player while he is up, and moves the camera while he lies in bed. */
export class Controls extends OfflinePart {
  private joystick!: Joystick;
  /** The last blow can be watched, but no button answers it any more. */
  private lid: Node | undefined;
  private _moveOffset = 0;

  /** Whom a drag steers; nobody in bed or on the dance floor. */
  get steered(): Role | GhostPlayer | undefined {
    return steered(this.map);
  }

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
    this.on(Evt.MOVE_TO_USER, this.moveToUser);
  }

  override lateUpdate(): void {
    const actor = this.steered;
    FlashTextMgr.inst.isMiddleTaken = actor !== undefined;
    if (actor) this.scene.camera.follow(actor);
    else this.joystick.hide();
    if (this.map.hasEnded) this.lid ??= this.coverButtons();
  }

  protected override onReset(): void {
    FlashTextMgr.inst.isMiddleTaken = false;
  }

  /** The only thing that a tap on this node of the field does from now on, while the game is played. */
  addClick(node: Node, tapped: () => void, sound = true): void {
    node.off('touchend');
    node.on('touchend', () => {
      if (!this.map.isPlay || !this.isTap) return;
      if (sound) AudioMgr.inst.play(false, Mp3Key.COMMON_CLICK);
      tapped();
    });
  }

  moveToUser(roleIndex: number): void {
    const role = this.map.players[roleIndex];
    if (role) this.scene.camera.lookAt(role);
  }

  private coverButtons(): Node {
    const lid = this.scene.ui.add(stretch(new Node('lid')));
    lid.addComponent(InputBlocker);
    return lid;
  }

  private onTouchStart(): void {
    const { map } = this;
    this._moveOffset = 0;
    if (map.isPlay && map.isGamePause && sinceStamp(map._isGamePauseTime) > FORGOTTEN_PAUSE_MS) map.isGamePause = false;
  }

  private onTouchMove(touch: Touch): void {
    if (!this.map.isPlay) return;
    if (!this.steered) return this.dealMoveMap(touch);
    walk(this.map, { x: touch.x - touch.startX, y: touch.y - touch.startY });
    this.joystick.show(touch);
  }

  private onTouchEnd(): void {
    const { map, scene } = this;
    standStill(map);
    this.joystick.hide();
    if (!this.isTap) scene.buildings.select(undefined);
    if (!this.isTap && map.mine?.room) scene.hud.tasks.keepOff(scene.camera);
  }

  /** The camera doesn't go further into what opens late, but one that a head has sent there can leave. */
  private dealMoveMap({ dx, dy }: Touch): void {
    const { camera } = this.scene;
    this._moveOffset += Math.abs(dx) + Math.abs(dy);
    const to = { x: camera.x - dx, y: camera.y - dy };
    if ((dx < 0 && this.isInClosedSmallRoom(to.x)) || (dy > 0 && this.isInClosedDream(to.y))) return;
    camera.lookAt(to);
  }

  private isInClosedSmallRoom(x: number): boolean {
    return x > SMALL_ROOM_LEFT && SelectMapMgr.inst.getsmallRoom && isSmallRoomClosed(this.map);
  }

  private isInClosedDream(y: number): boolean {
    return y < DREAM_LOWER_HALF_TOP && isDreamClosed(this.map);
  }
}
