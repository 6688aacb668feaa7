/*
 * Lends a pet of the match a softly moving place on the screen, while the rest is read from the
 * pet at each access.
 */
import { PetSubState } from '../../../foundation/define/GameDefine';
import type { PlayedPet } from '../../../game_scene/playedThings';
import type { Pet } from '../../../lockstep/actors/Pet';
import { ShownPlace } from './ShownPlace';

/** A pet of the match, as the scene knows it. */
export class SeenPet extends ShownPlace implements PlayedPet {
  constructor(readonly pet: Pet) {
    super(pet);
  }

  get id(): number {
    return this.pet.id;
  }

  get config(): PlayedPet['config'] {
    return this.pet.config;
  }

  /**
   * A pet without a sub-state counts as idle.
   */
  get subState(): PetSubState {
    return this.pet._subState ?? PetSubState.IDLE;
  }

  get vx(): number {
    return this.pet.vx;
  }
}
