import { BUILD } from '../../foundation/define/GameDefine';
import type { BuildingMarks } from '../field/BuildingMarks';
import { displaySwitches } from '../field/displaySwitches';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';

/** Says which signs each building carries: the upgrade arrow, dizziness, repair, shield and buffs. */
export class Marks extends ScenePart {
  override onLoad(): void {
    this.hear('buildingMarked', (building, mark, shown) => {
      if (typeof shown === 'number') this.of(building)?.showFor(mark, shown);
      else this.of(building)?.show(mark, shown);
    });
    this.hear('buildingAdded', this.markDoors);
    this.hear('buildingGone', this.markDoors);
  }

  override lateUpdate(dt: number): void {
    for (const { building, figure } of this.scene.buildings.drawn.values()) {
      if (figure.node.active)
        figure.marks.show('upgrade', displaySwitches._upgrade && building.isCanUpgrade && !building.isKilled);
      figure.marks.step(dt);
    }
  }

  /** Ice boxes and cactuses work on the doors, so it is there that they show. */
  private markDoors({ room: { buildings }, config: { group_id } }: PlayedBuilding): void {
    if (group_id !== BUILD.ICEBOX && group_id !== BUILD.BARB) return;
    const isThere = Boolean(buildings[group_id]?.length);
    for (const door of buildings[BUILD.DOOR] ?? []) this.of(door)?.show(`buff_${group_id}`, isThere);
  }

  private of(building: PlayedBuilding): BuildingMarks | undefined {
    return this.scene.buildings.figureOf(building)?.marks;
  }
}
