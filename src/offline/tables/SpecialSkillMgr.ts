import { Singleton } from '../../foundation/Singleton';

/** The skills that a player brings into a game. Still to come: it does nothing yet. */
export class SpecialSkillMgr extends Singleton {
  static get inst(): SpecialSkillMgr {
    return SpecialSkillMgr.getInstance();
  }

  init(): void {}
}
