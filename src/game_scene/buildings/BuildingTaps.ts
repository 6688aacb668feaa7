import { Mp3Key } from '../../foundation/define/Const';
import { BUILD } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { cellAt } from '../../foundation/grid/Cell';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';

/** From his bed the player taps on it, on its doors and on what he has built, to raise or sell them. */
export class BuildingTaps extends ScenePart {
  override onLoad(): void {
    this.hear('buildingAdded', this.onAdded);
    this.hear('playerInBed', this.onInBed);
  }

  /** Whose it is, is asked at the tap: it changes hands when its owner gets up, and after a dance. */
  private onAdded(building: PlayedBuilding): void {
    const { buildings, controls } = this.scene;
    const node = buildings.nodeOf(building);
    if (!node) return;
    const tap = (): void => {
      if (!this.game.isOwn(building)) return;
      AudioMgr.inst.play(false, Mp3Key.COMMON_CLICK);
      this.open(building);
    };
    controls.addClick(node, tap, false);
    if (this.isMine(building)) buildings.select(undefined);
  }

  private onInBed(bed: PlayedBuilding): void {
    const { buildings, controls } = this.scene;
    for (const fixture of [bed, ...(bed.room.buildings[BUILD.DOOR] ?? [])]) {
      const node = buildings.nodeOf(fixture);
      if (node) controls.addClick(node, () => this.open(fixture));
    }
    buildings.select(cellAt(bed.x, bed.y));
  }

  private open(building: PlayedBuilding): void {
    if (!this.game.tapBuilding(building)) return;
    this.scene.buildings.select(cellAt(building.x, building.y));
    ViewMgr.inst.show(UI.UPGRADE_VIEW, building);
  }
}
