import type { Node } from '../../engine/tree/Node';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import type { Cell } from '../../foundation/grid/Cell';
import { PetMgr } from '../../tables/PetMgr';
import { standAt } from '../field/Field';
import { PAWS, PetFigure } from '../field/PetFigure';
import { loopSkeleton } from '../field/props';
import type { PlayedPet } from '../playedThings';
import { ScenePart } from '../ScenePart';

/** A pet that comes to anybody would cover his face, in bed or on his feet. */
const BESIDE_HIM = { x: CELL_WIDTH * 0.44, y: -CELL_WIDTH * 0.3 };

/** The sleepers' pets, and what two of them play at the foot of a double bed. */
export class Pets extends ScenePart {
  private readonly figures = new Map<PlayedPet, PetFigure>();
  /** By the left pet of each pair. */
  private readonly pairs = new Map<PlayedPet, Node>();

  override onLoad(): void {
    for (const { pet } of this.game.sleepers) if (pet) this.add(pet);
    this.hear('petCame', this.add);
    this.hear('petGone', this.remove);
    this.hear('petsMet', this.showPair);
    this.hear('petsParted', this.part);
  }

  override lateUpdate(): void {
    for (const { pet } of this.game.sleepers) {
      const figure = pet && this.figures.get(pet);
      if (!figure) continue;
      const aside = this.asideOf(pet);
      const place = { x: pet.x + BESIDE_HIM.x * aside, y: pet.y + BESIDE_HIM.y * aside };
      figure.stand(place, pet.vx, pet.subState);
      figure.isSeen = this.scene.camera.isNodeInScreen(place, CELL_WIDTH);
    }
  }

  /** From 0 to 1: it makes way over half a cell, so that it doesn't jump. */
  private asideOf(pet: PlayedPet): number {
    let nearest = CELL_WIDTH;
    for (const { x, y, isKilled } of this.game.sleepers) {
      if (!isKilled) nearest = Math.min(nearest, Math.hypot(pet.x - x, pet.y - y));
    }
    return Math.min(1, 2 - (2 * nearest) / CELL_WIDTH);
  }

  nodeOf(pet: PlayedPet): Node | undefined {
    return this.figures.get(pet)?.node;
  }

  private add(pet: PlayedPet): void {
    this.figures.set(pet, new PetFigure(this.field.actor, pet.id, pet.config.res));
  }

  private remove(pet: PlayedPet): void {
    this.nodeOf(pet)?.destroy();
    this.figures.delete(pet);
  }

  private showPair(left: PlayedPet, right: PlayedPet, at: Cell): void {
    const row = PetMgr.inst.getEggCfg(left.id, right.id);
    if (!row) return;
    const { x, y } = this.scene.house.placeOf(at);
    const node = loopSkeleton(row.egg_aim, this.field.actor, undefined, '1');
    standAt(node, x + CELL_WIDTH / 2, y - PAWS);
    // The pair is drawn in the order of its row; nobody should change places to play.
    if (left.id !== row.pet_one) node.scaleX = -1;
    this.pairs.set(left, node);
    if (row.hidePet) this.show([left, right], false);
  }

  private part(left: PlayedPet, right: PlayedPet): void {
    this.pairs.get(left)?.destroy();
    this.pairs.delete(left);
    this.show([left, right], true);
  }

  private show(pets: readonly PlayedPet[], isShown: boolean): void {
    for (const pet of pets) {
      const node = this.nodeOf(pet);
      if (node) node.active = isShown;
    }
  }
}
