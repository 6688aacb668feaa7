import { BUILD } from '../../foundation/define/GameDefine';
import type { BuildingMarks } from '../field/BuildingMarks';
import { displaySwitches } from '../field/displaySwitches';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';

/** More than these keep still, or nothing else could be seen. */
const FEW_ARROWS = 5;

/** Says which signs each building carries: the upgrade arrow, dizziness, repair, shield and buffs. */
export class Marks extends ScenePart {
  private isCrowded = false;

  override onLoad(): void {
    this.hear('buildingMarked', (building, mark, shown) => {
      if (typeof shown === 'number') this.of(building)?.showFor(mark, shown);
      else this.of(building)?.show(mark, shown);
    });
    this.hear('buildingAdded', this.markDoors);
    this.hear('buildingGone', this.markDoors);
  }

  override lateUpdate(dt: number): void {
    let arrows = 0;
    for (const { building, figure } of this.scene.buildings.drawn.values()) {
      if (figure.node.active) {
        const isOffered = displaySwitches._upgrade && building.isCanUpgrade && !building.isKilled;
        figure.marks.show('upgrade', isOffered);
        figure.marks.calmArrow(this.isCrowded);
        if (isOffered) arrows++;
      }
      figure.marks.step(dt);
    }
    this.isCrowded = arrows > FEW_ARROWS;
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
