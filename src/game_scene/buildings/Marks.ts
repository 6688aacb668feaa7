import { BUILD } from '../../foundation/define/GameDefine';
import { BuildingBuff } from '../../foundation/define/LogicDefine';
import { Evt } from '../../foundation/events/Evt';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { RoomUtils } from '../../offline/map/RoomUtils';
import type { BuildingMarks } from '../field/BuildingMarks';
import { displaySwitches } from '../field/displaySwitches';
import { ScenePart } from '../ScenePart';

/** Says which signs each building carries: the upgrade arrow, dizziness, repair, shield and buffs. */
export class Marks extends ScenePart {
  override onLoad(): void {
    this.on(Evt.BUILD_DIZZY, (building, seconds) => this.of(building)?.showFor('dizzy', seconds));
    this.on(Evt.BUILD_SERVICING, (building, seconds) => this.of(building)?.showFor('servicing', seconds));
    this.on(Evt.SHOW_DOOR_ENERGY_HOOD, (door, seconds) => this.of(door)?.showFor('shield', seconds));
    this.on(Evt.BUILD_BUFF, (building, buff) => this.showBuff(building, buff, true));
    this.on(Evt.BUILD_BUFF_OFF, (building, buff) => this.showBuff(building, buff, false));
    this.on(Evt.ADD_BUILDING, this.markDoors);
    this.on(Evt.DESTROY_BUIDING, this.markDoors);
  }

  override lateUpdate(dt: number): void {
    for (const { building, figure } of this.scene.buildings.drawn.values()) {
      if (figure.node.active)
        figure.marks.show('upgrade', displaySwitches._upgrade && building.isCanUpgrade && !building.isKilled);
      figure.marks.step(dt);
    }
  }

  private showBuff(building: BuildingBase, buff: BuildingBuff, isOn: boolean): void {
    if (buff === BuildingBuff.bearSpirit) this.of(building)?.show('bearSpirit', isOn);
  }

  /** Ice boxes and cactuses work on the doors, so it is there that they show. */
  private markDoors({ room, group_id }: BuildingBase): void {
    if (group_id !== BUILD.ICEBOX && group_id !== BUILD.BARB) return;
    const isThere = RoomUtils.isHaveBuilding(room, group_id);
    for (const door of RoomUtils.getRoomDoor(room)) this.of(door)?.show(`buff_${group_id}`, isThere);
  }

  private of(building: BuildingBase): BuildingMarks | undefined {
    return this.scene.buildings.figureOf(building)?.marks;
  }
}
