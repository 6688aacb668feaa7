import type { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { BUILD, CELL_WIDTH } from '../../foundation/define/GameDefine';
import { type Cell, cellAt, type Point } from '../../foundation/grid/Cell';
import { BuildingFigure } from '../field/BuildingFigure';
import { preloadBuilding } from '../field/buildingPictures';
import { loadSprite, playEffect } from '../field/props';
import { scatter } from '../field/strewn';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';
import { Fights } from './Fights';
import { Marks } from './Marks';

/** What they raise together rises at so many different moments. */
const NEIGHBOURS = { steps: 12, apart: 0.2 };

/** A building as it was last drawn. */
export interface Drawn {
  readonly building: PlayedBuilding;
  readonly figure: BuildingFigure;
  readonly place: Readonly<Point>;
  owner: object | null;
}

/** Beds, doors and all that is built: they come, rise and fall here. The other parts of this folder show what they do. */
export class ShownBuildings extends ScenePart {
  readonly drawn = new Map<PlayedBuilding, Drawn>();
  /** Those that stand. */
  doors: readonly Drawn[] = [];
  readonly marks = new Marks(this.scene);
  readonly fights = new Fights(this.scene);
  private cellSelect!: Node;

  figureOf(building: PlayedBuilding): BuildingFigure | undefined {
    return this.drawn.get(building)?.figure;
  }

  nodeOf(building: PlayedBuilding): Node | undefined {
    return this.figureOf(building)?.node;
  }

  /** Frames the cell that the player has tapped, or none. */
  select(cell: Cell | undefined): void {
    this.cellSelect.active = cell !== undefined;
    const at = cell && this.scene.house.placeOf(cell);
    if (at) this.cellSelect.setPosition(at.x, at.y);
  }

  override onLoad(): void {
    this.cellSelect = loadSprite('map/chosen', this.field.touch);
    this.select(undefined);
    for (const building of this.game.buildings) this.draw(building);
    this.hear('buildingAdded', this.add);
    this.hear('buildingRaised', this.onRaised);
    this.hear('buildingGone', this.remove);
    this.hear('buildingDisabled', (building) => this.figureOf(building)?.disable());
  }

  override lateUpdate(): void {
    for (const drawn of this.drawn.values()) {
      const { building, figure } = drawn;
      figure.node.active = this.isAwake(building, drawn.place);
      const owner = building.role ?? null;
      if (drawn.owner === owner) continue;
      drawn.owner = owner;
      figure.setAction(this.game.actionOf(building));
    }
  }

  private draw(building: PlayedBuilding): BuildingFigure {
    const place = this.scene.house.placeOf(cellAt(building.x, building.y));
    const figure = new BuildingFigure(this.field.game, place, building.config);
    figure.node.active = this.isAwake(building, place);
    const drawn = { building, figure, place, owner: null };
    this.drawn.set(building, drawn);
    if (building.config.group_id === BUILD.DOOR) this.doors = [...this.doors, drawn];
    return figure;
  }

  private add(building: PlayedBuilding): void {
    const figure = this.draw(building);
    figure.popIn();
    preloadBuilding(building.getNextLevelConfig() ?? null);
    this.puff(figure, Res.UPGRADE_EFFECT);
  }

  private raise(building: PlayedBuilding): void {
    const figure = this.figureOf(building);
    if (!figure) return;
    figure.upgradeTo(building.config);
    preloadBuilding(building.getNextLevelConfig() ?? null);
    figure.setAction(this.game.actionOf(building));
    this.puff(figure, Res.UPGRADE_EFFECT);
  }

  /** All neighbours spend their coins at the same moment, and nobody would believe in so many players with one mind. */
  private onRaised(building: PlayedBuilding): void {
    if (this.game.isOwn(building)) return this.raise(building);
    const turn = scatter(building.x, building.y) % NEIGHBOURS.steps;
    this.after(turn * NEIGHBOURS.apart, () => this.raise(building));
  }

  private remove(building: PlayedBuilding): void {
    const figure = this.figureOf(building);
    if (!figure) return;
    const { node } = figure;
    if (node.x === this.cellSelect.x && node.y === this.cellSelect.y) this.select(undefined);
    this.puff(figure, Res.DESTROY_EFFECT, 'idle');
    figure.destroy();
    this.drawn.delete(building);
    this.doors = this.doors.filter((door) => door.building !== building);
  }

  private puff({ node }: BuildingFigure, skeleton: string, animation?: string): void {
    if (node.active) playEffect(node, skeleton, this.field.spineEffect, animation);
  }

  /**
   * What is more than a cell from the screen rests, for beds and barrels reach beyond their own. Not so a door: it must
   * slide shut whether or not anybody looks.
   */
  private isAwake({ config }: PlayedBuilding, place: Readonly<Point>): boolean {
    return config.group_id === BUILD.DOOR || this.scene.camera.isNodeInScreen(place, CELL_WIDTH);
  }
}
