import { Singleton } from '../../foundation/Singleton';

/** The skills of the single mode. Still to come: it does nothing yet. */
export class SingleSkillMgr extends Singleton {
  static get inst(): SingleSkillMgr {
    return SingleSkillMgr.getInstance();
  }

  init(): void {}
}
