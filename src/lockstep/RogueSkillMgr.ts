import { Singleton } from '../foundation/Singleton';

/** The skills to pick from in a duel. Still to come: it does nothing yet. */
export class RogueSkillMgr extends Singleton {
  static get inst(): RogueSkillMgr {
    return RogueSkillMgr.getInstance();
  }

  init(): void {}
}
