/*
 * Makes a figure for each sleeper at load, then brings it in line with the game's state in every
 * frame, until 'sleeperDied' sends it off and drops it from the map. Other parts reach a figure's
 * node through this map, so they get undefined once its sleeper is dead.
 */
import type { Node } from '../../engine/tree/Node';
import { ItemMgr } from '../../progression/items/ItemMgr';
import { SleeperFigure } from '../field/SleeperFigure';
import type { PlayedSleeper } from '../playedThings';
import { ScenePart } from '../ScenePart';
import { BedSigns } from './BedSigns';
import { OwnPlace } from './OwnPlace';
import { RoomButtons } from './RoomButtons';

/** The sleepers on the screen. Each is shown as the game has him in this frame: walking, dancing, in bed or gone. */
export class Sleepers extends ScenePart {
  readonly buttons = new RoomButtons(this.scene);
  readonly ownPlace = new OwnPlace(this.scene);
  readonly bedSigns = new BedSigns(this.scene);
  private readonly figures = new Map<PlayedSleeper, SleeperFigure>();

  override onLoad(): void {
    for (const sleeper of this.game.sleepers) {
      const vehicle = sleeper.car ? ItemMgr.inst.getCfgById(sleeper.car)?.res : undefined;
      this.figures.set(sleeper, new SleeperFigure(sleeper.skinRes, vehicle, this.field.actor));
    }
    this.hear('sleeperDied', this.remove);
  }

  override lateUpdate(): void {
    const { game } = this;
    for (const sleeper of game.sleepers) {
      const figure = this.figures.get(sleeper);
      // A dead sleeper may still be in the game's list, but his figure is no longer ours to move.
      if (!figure) continue;
      if (!sleeper.isSleep) figure.stand(sleeper.x, sleeper.y, game.facingOf(sleeper) ?? 0, game.poseOf(sleeper));
      else if (figure.node.parent === this.field.actor) this.putToBed(sleeper, figure);
    }
  }

  nodeOf(sleeper: PlayedSleeper): Node | undefined {
    return this.figures.get(sleeper)?.node;
  }

  private putToBed(sleeper: PlayedSleeper, figure: SleeperFigure): void {
    const bed = this.game.bedOf(sleeper);
    const mattress = bed && this.scene.buildings.nodeOf(bed)?.child('middle');
    if (mattress) figure.lieIn(mattress);
  }

  private remove(sleeper: PlayedSleeper): void {
    const { game, scene } = this;
    // Where the view will be, should his death end the game.
    const screen = sleeper === game.ownSleeper ? scene.camera.nearestTo(sleeper) : undefined;
    this.figures.get(sleeper)?.flyOff(sleeper, screen);
    // Forgotten at once, or the next frame would put the departing figure back in its place.
    this.figures.delete(sleeper);
  }
}
