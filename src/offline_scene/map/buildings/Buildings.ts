import type { Node } from '../../../engine/tree/Node';
import { Evt } from '../../../foundation/events/Evt';
import type { Cell } from '../../../foundation/grid/Cell';
import type { BuildingBase } from '../../../offline/actors/buildings/BuildingBase';
import { BuildingFigure } from '../../../shell/field/BuildingFigure';
import { loadSprite } from '../../../shell/field/props';
import { ScenePart } from '../ScenePart';

/** Beds, doors and all that is built. */
export class Buildings extends ScenePart {
  private readonly figures = new Map<BuildingBase, BuildingFigure>();
  private cellSelect!: Node;

  nodeOf(building: BuildingBase): Node | undefined {
    return this.figures.get(building)?.node;
  }

  /** Frames the cell that the player has tapped, or none. */
  select(cell: Cell | undefined): void {
    this.cellSelect.active = cell !== undefined;
    const at = cell && this.map.cellPos(cell);
    if (at) this.cellSelect.setPosition(at.x, at.y);
  }

  override onLoad(): void {
    this.cellSelect = loadSprite('cell/chosen', this.field.touch);
    this.select(undefined);
    for (const building of this.map.getBuildingAll()) this.add(building);
    this.on(Evt.ADD_BUILDING, this.add);
    this.on(Evt.UPGRADE_BUILDING, (building) => this.figures.get(building)?.upgradeTo(building.config));
    this.on(Evt.DESTROY_BUIDING, (building) => {
      this.figures.get(building)?.destroy();
      this.figures.delete(building);
    });
  }

  private add(building: BuildingBase): void {
    this.figures.set(building, new BuildingFigure(this.field.game, building.position, building.config));
  }
}
