import type { Touch } from '../../engine/touch/Touch';
import type { Node } from '../../engine/tree/Node';
import { DREAM_LEVEL, Mp3Key, SHOW_SMALL_ROOM_COUNT } from '../../foundation/define/Const';
import { DREAM_LOWER_HALF_TOP, SMALL_ROOM_LEFT, VELOCITY } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import type { GhostPlayer } from '../../offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../offline/actors/roles/Role';
import { SelectMapMgr } from '../../offline/tables/SelectMapMgr';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { Joystick } from '../../shell/field/Joystick';
import { ScenePart } from './ScenePart';

/** A finger that has moved the camera by more pixels than these wasn't a tap. */
const TAP_PIXELS = 10;
/** A video's pause that is older than this has been forgotten by somebody, if the player can touch the field. */
const FORGOTTEN_PAUSE_MS = 3000;

/** The finger on the field. It steers the player while he is up, and moves the camera while he lies in bed. */
export class Controls extends ScenePart {
  private joystick!: Joystick;
  private _moveOffset = 0;

  /** Whom a drag steers; nobody in bed or on the dance floor. */
  get steered(): Role | GhostPlayer | undefined {
    const { mine, mineGhost, dance } = this.map;
    if (mineGhost) return mineGhost;
    const isDancing = dance.isDancing && !dance.isRoleDanceEnd();
    return mine && !mine.isSleep && !mine.isKilled && !isDancing ? mine : undefined;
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
    const { steered } = this;
    if (steered) this.scene.camera.follow(steered);
    else this.joystick.hide();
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

  private onTouchStart(): void {
    const { map } = this;
    this._moveOffset = 0;
    if (map.isPlay && map.isGamePause && sinceStamp(map._isGamePauseTime) > FORGOTTEN_PAUSE_MS) map.isGamePause = false;
  }

  private onTouchMove(touch: Touch): void {
    const { steered } = this;
    if (!this.map.isPlay) return;
    if (!steered) return this.dealMoveMap(touch);
    const up = touch.y - touch.startY;
    steered.angle = (Math.atan2(up, touch.x - touch.startX) * 180) / Math.PI;
    steered.setV(up <= 0 && this.isInClosedDream(steered.y) ? 0 : VELOCITY);
    this.joystick.show(touch);
  }

  /** Also when the game has stopped meanwhile, or the player would walk on by himself afterwards. */
  private onTouchEnd(): void {
    (this.map.mineGhost ?? this.map.mine)?.setV(0);
    this.joystick.hide();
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
    return x > SMALL_ROOM_LEFT && SelectMapMgr.inst.getsmallRoom && this.map.singleLevel < SHOW_SMALL_ROOM_COUNT;
  }

  private isInClosedDream(y: number): boolean {
    return y < DREAM_LOWER_HALF_TOP && SelectMapMgr.inst.getDreamMap && this.map.singleLevel < DREAM_LEVEL;
  }
}
