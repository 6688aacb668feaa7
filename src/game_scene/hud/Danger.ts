import { Mp3Key } from '../../foundation/define/Const';
import { HP_WARNING } from '../../foundation/define/GameDefine';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import type { Binding } from '../../ui/views/binding';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';
import { onChange } from './showing';

/** A door near half its health would begin the alarm anew with each blow. */
const SECONDS_TO_CALM = 2;
/** Who plays a ghost may be in danger for minutes, and has heard it by then. */
const GHOST_ALARM_SECONDS = 12;

/** A red frame and a heartbeat, while a ghost can walk in on the player, or his door or his own ghost has half its health or less. */
export class Danger extends ScenePart {
  ui!: Binding<'Danger'>;
  /** What has been hit of the player's. Their health is read anew in each frame: an upgrade mends a door and fires no event for it. */
  private hurt: PlayedBuilding[] = [];
  /** Seconds since the danger began, and since it was last there. */
  private endangered = 0;
  private safe = Number.POSITIVE_INFINITY;
  private readonly beat = onChange((isOn: boolean) => {
    if (isOn) AudioMgr.inst.play(false, Mp3Key.HEARTBEAT, true);
    else AudioMgr.inst.stop(Mp3Key.HEARTBEAT);
    AudioMgr.inst.lowerMusic(isOn);
  });

  override onLoad(): void {
    this.ui = this.scene.mount('Danger');
    this.hear('buildingHit', this.watch);
  }

  override lateUpdate(dt: number): void {
    const { game } = this;
    const isInDanger = !game.isOver && this.isInDanger();
    this.ui.blinking.active = isInDanger;
    if (game.isRunning) this.count(dt, isInDanger);
    const isOld = game.ownGhost !== undefined && this.endangered > GHOST_ALARM_SECONDS;
    this.beat(this.safe < SECONDS_TO_CALM && !isOld && game.isRunning && !game.isOver);
  }

  protected override onReset(): void {
    this.beat(false);
  }

  private count(dt: number, isInDanger: boolean): void {
    this.safe = isInDanger ? 0 : this.safe + dt;
    this.endangered = this.safe < SECONDS_TO_CALM ? this.endangered + dt : 0;
  }

  private watch(building: PlayedBuilding): void {
    if (this.hurt.includes(building) || !this.game.isOwn(building)) return;
    this.hurt = [...this.hurt.filter((other) => !other.isKilled), building];
  }

  private isInDanger(): boolean {
    const { ownGhost: ghost, ownRoom, isDoorwayOpen } = this.game;
    if (ghost) return ghost.hp <= ghost.maxHp * HP_WARNING;
    if (isDoorwayOpen) return true;
    for (const building of this.hurt) {
      if (building.room === ownRoom && !building.isKilled && building.hp <= building.maxHP * HP_WARNING) return true;
    }
    return false;
  }
}
