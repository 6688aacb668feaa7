import type { Node } from '../../engine/tree/Node';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import type { Pet } from '../../offline/actors/Pet';
import type { EggPetCellRecord } from '../../offline/map/EggTies';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { PetMgr } from '../../tables/PetMgr';
import { standAt } from '../field/Field';
import { PAWS, PetFigure } from '../field/PetFigure';
import { loopSkeleton } from '../field/props';

/** The sleepers' pets, and what two of them play at the foot of a double bed. */
export class Pets extends OfflinePart {
  /** By the pet's index, and by the index of the pair's cell. */
  private readonly _pets: (PetFigure | undefined)[] = [];
  private readonly _eggPetCells: (Node | undefined)[] = [];

  override onLoad(): void {
    for (const pet of this.map.pets.slots) this.onAddPet(pet);
    this.on(Evt.ADD_PET, this.onAddPet);
    this.on(Evt.PET_DEAD, this.onPetDead);
    this.on(Evt.ADD_EGG_PET_CELL, this.onAddEggPetCell);
    this.on(Evt.DESTROY_EGG_PET_CELL, this.onDestroyEggPetCell);
  }

  override lateUpdate(): void {
    for (let index = 0; index < this._pets.length; index++) {
      const pet = this.map.pets.slots.get(index);
      if (pet) this._pets[index]?.stand(pet, pet.vx, pet.subState);
    }
  }

  /** A dead pet's index may be another's by now. */
  nodeOf(pet: Pet): Node | undefined {
    return pet.isKilled ? undefined : this._pets[pet.index]?.node;
  }

  private onAddPet({ index, id, config }: Pet): void {
    this._pets[index] = new PetFigure(this.field.actor, id, config.res);
  }

  private onPetDead({ index }: Pet): void {
    this._pets[index]?.node.destroy();
    this._pets[index] = undefined;
  }

  private onAddEggPetCell(egg: EggPetCellRecord): void {
    const [left, right] = egg.petIds.map((index) => this.map.pets.slots.get(index));
    const row = left && right && PetMgr.inst.getEggCfg(left.id, right.id);
    if (!row) return;
    const { x, y } = this.map.cellPos(egg);
    const node = loopSkeleton(row.egg_aim, this.field.actor, undefined, '1');
    standAt(node, x + CELL_WIDTH / 2, y - PAWS);
    // The pair is drawn in the order of its row; nobody should change places to play.
    if (left.id !== row.pet_one) node.scaleX = -1;
    this._eggPetCells[egg.index] = node;
    if (row.hidePet) this.showPair(egg, false);
  }

  private onDestroyEggPetCell(egg: EggPetCellRecord): void {
    this._eggPetCells[egg.index]?.destroy();
    this._eggPetCells[egg.index] = undefined;
    this.showPair(egg, true);
  }

  private showPair({ petIds }: EggPetCellRecord, isShown: boolean): void {
    for (const index of petIds) {
      const figure = this._pets[index];
      if (figure) figure.node.active = isShown;
    }
  }
}
