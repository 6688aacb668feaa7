import { Mp3Key } from '../../foundation/define/Const';
import { HP_WARNING } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { isOwn } from '../../offline/orders/building';
import { sleeper } from '../../offline/orders/player';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import type { Binding } from '../../shell/views/binding';
import { onChange } from './showing';

/**
 * A red frame and a heartbeat, while a ghost can walk in on the player, or his door or his own ghost has half its health or
 * less. Flames for the insider who is left alone with the ghost.
 */
export class Danger extends OfflinePart {
  private ui!: Binding<'Danger'>;
  /** What has been hit of the player's. Their health is read anew in each frame: an upgrade mends a door and fires no event for it. */
  private hurt: BuildingBase[] = [];
  private readonly beat = onChange((isOn: boolean) => {
    if (isOn) AudioMgr.inst.play(false, Mp3Key.HEARTBEAT, true);
    else AudioMgr.inst.stop(Mp3Key.HEARTBEAT);
  });

  override onLoad(): void {
    this.ui = this.scene.mount('Danger');
    this.on(Evt.SUB_BUILDING_HP, this.watch);
  }

  override lateUpdate(): void {
    const isInDanger = !this.map.hasEnded && this.isInDanger();
    this.ui.blinking.active = isInDanger;
    this.ui.flame.active = this.map.isInsiderSingle;
    this.beat(isInDanger && this.map.isRunning);
  }

  protected override onReset(): void {
    this.beat(false);
  }

  private watch(building: BuildingBase): void {
    if (this.hurt.includes(building) || !isOwn(this.map, building)) return;
    this.hurt = [...this.hurt.filter((other) => !other.isKilled), building];
  }

  private isInDanger(): boolean {
    const ghost = this.map.mineGhost;
    if (ghost) return ghost.hp <= ghost.maxHp * HP_WARNING;
    const mine = sleeper(this.map);
    const room = mine?.room;
    const isOpen = room?.doors.some((door) => door.size === mine?.power && !this.map.getBuilding(door.x, door.y));
    if (isOpen && this.map.ghostList.length) return true;
    for (const building of this.hurt) {
      if (building.room === room && !building.isKilled && building.hp <= building.maxHP * HP_WARNING) return true;
    }
    return false;
  }
}
