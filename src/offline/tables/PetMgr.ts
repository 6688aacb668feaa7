import { Singleton } from '../../foundation/Singleton';

/** Pets and their eggs. Still to come: it does nothing yet. */
export class PetMgr extends Singleton {
  static get inst(): PetMgr {
    return PetMgr.getInstance();
  }

  init(): void {}
}
