/*
 * Draws shots from buildings to ghosts and keeps a health bar for buildings that have been hit or
 * cured. Events add and remove the bars, while every frame reads the health anew for those in the
 * map. Both figures and places come from the scene's buildings part, so a building that isn't
 * drawn gets neither shot nor bar.
 */
import { BUILD } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import { BuildingBar } from '../field/BuildingBar';
import { aim, fireShot, SHOT_SECONDS } from '../field/Shot';
import type { PlayedBuilding } from '../playedThings';
import { ScenePart } from '../ScenePart';

/** Shots at ghosts, and what the ghosts' blows do to the buildings. */
export class Fights extends ScenePart {
  /** Of all that has been struck, and of doors. */
  readonly bars = new Map<PlayedBuilding, BuildingBar>();

  override onLoad(): void {
    this.hear('shot', this.shoot);
    this.hear('buildingHit', this.takeBlow);
    this.hear('buildingCured', this.addBar);
    this.hear('buildingGone', this.removeBar);
    this.hear('buildingDisabled', this.removeBar);
  }

  /** Health also changes without an event: with a new level, and when a door is repaired for a video. */
  override lateUpdate(): void {
    this.bars.forEach(this.freshDoorHP, this);
  }

  private freshDoorHP(bar: BuildingBar, building: PlayedBuilding): void {
    const figure = this.scene.buildings.figureOf(building);
    if (!figure) return;
    // Health above the maximum counts as full: 120 of 100 gives 1, not 1.2.
    const share = Math.min(1, building.hp / building.maxHP);
    figure.showHealth(share);
    bar.node.active = figure.node.active;
    bar.show(share, figure.node);
  }

  shoot(building: PlayedBuilding, to: Readonly<Point>): void {
    const drawn = this.scene.buildings.drawn.get(building);
    if (!drawn) return;
    const goal = this.scene.ghosts.placeOf(to);
    const { figure, place } = drawn;
    const { config } = building;
    figure.shoot(aim(place, goal), SHOT_SECONDS);
    // The figure has aimed in any case; a flying bullet is made only if the shooter is awake or
    // the goal is on the screen.
    if (config.bullet_res && (figure.node.active || this.scene.camera.isNodeInScreen(goal))) {
      const shot = fireShot(config.bullet_res, this.field.bullet, place, goal);
      if (config.group_id === BUILD.CANNON) shot.flash();
    }
  }

  private takeBlow(building: PlayedBuilding, isLove: boolean): void {
    this.addBar(building);
    this.scene.buildings.figureOf(building)?.takeBlow(this.field.effect, isLove);
  }

  private addBar(building: PlayedBuilding): void {
    // Later blows and cures keep the first bar, which `lateUpdate` goes on refreshing.
    if (this.bars.has(building) || !this.scene.buildings.figureOf(building)) return;
    const bar = new BuildingBar(this.scene.make('buildingHP'), building.config.group_id === BUILD.BED);
    this.bars.set(building, bar);
    this.field.bars.add(bar.node);
    this.freshDoorHP(bar, building);
  }

  /**
   * It asks for no figure, so it also works when the building has already left `drawn`.
   */
  private removeBar(building: PlayedBuilding): void {
    this.bars.get(building)?.node.destroy();
    this.bars.delete(building);
  }

  /** As after a dance, which mends the doors. */
  showAllMended(): void {
    for (const building of this.bars.keys()) {
      // The figure has to be set to full here, because without a bar `lateUpdate` no longer
      // refreshes it. Deleting from a Map while going through its keys skips none of the rest.
      this.scene.buildings.figureOf(building)?.showHealth(1);
      this.removeBar(building);
    }
  }
}
