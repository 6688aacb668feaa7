/*
 * Gives a sleeper its pet, moves the pets on with the clock and takes the dead ones away. A pet
 * and its role point at each other, and the pet's index is its place in the slots, so adding and
 * removing have to keep all of these in step.
 */
import { SlotList } from '../../foundation/collections/SlotList';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { PetMgr } from '../../tables/PetMgr';
import { Pet } from '../actors/Pet';
import type { AIRole } from '../actors/roles/AIRole';
import type { MapMgr } from './MapMgr';

/** The pets that the sleepers have brought. */
export class Pets {
  readonly slots = new SlotList<Pet>();

  constructor(private readonly map: MapMgr) {}

  /** The id 0 is no pet. */
  addPet(role: AIRole, id: number, level: number): void {
    if (!id) return;
    const config = PetMgr.inst.getCfgById(id);
    if (!config) return LogUtils.error('[MapMgr] no such pet:', id);
    // The list tells the index while the pet is being made, and petDead later frees the slot by
    // that same number.
    const pet = this.slots.add((index) => new Pet(this.map, config, level, index, role));
    pet.x = role.x - CELL_WIDTH;
    pet.y = role.y;
    role.pet = pet;
    EventMgr.inst.fire(Evt.ADD_PET, pet);
    pet.onPathEnd();
  }

  petDead(pet: Pet | undefined): void {
    // The flag makes a second call for the same pet do nothing, so PET_DEAD is fired once for it.
    if (!pet || pet.isKilled) return;
    this.map.eggTies.releasePet(pet);
    pet.isKilled = true;
    pet.role.pet = undefined;
    this.slots.remove(pet.index);
    EventMgr.inst.fire(Evt.PET_DEAD, pet);
  }

  update(dt: number): void {
    for (let index = 0; index < this.slots.length; index++) this.slots.get(index)?.update(dt);
  }
}
