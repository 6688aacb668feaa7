import { Mp3Key } from '../../foundation/define/Const';
import { HP_WARNING } from '../../foundation/define/GameDefine';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import type { Binding } from '../../shell/views/binding';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';
import { onChange } from './showing';

/** A red frame and a heartbeat, while a ghost can walk in on the player, or his door or his own ghost has half its health or less. */
export class Danger extends ScenePart {
  ui!: Binding<'Danger'>;
  /** What has been hit of the player's. Their health is read anew in each frame: an upgrade mends a door and fires no event for it. */
  private hurt: PlayedBuilding[] = [];
  private readonly beat = onChange((isOn: boolean) => {
    if (isOn) AudioMgr.inst.play(false, Mp3Key.HEARTBEAT, true);
    else AudioMgr.inst.stop(Mp3Key.HEARTBEAT);
  });

  override onLoad(): void {
    this.ui = this.scene.mount('Danger');
    this.hear('buildingHit', this.watch);
  }

  override lateUpdate(): void {
    const { game } = this;
    const isInDanger = !game.isOver && this.isInDanger();
    this.ui.blinking.active = isInDanger;
    this.beat(isInDanger && game.isRunning);
  }

  protected override onReset(): void {
    this.beat(false);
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
