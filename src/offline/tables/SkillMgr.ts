import { Singleton } from '../../foundation/Singleton';

/** The skills that all modes share. Still to come: it does nothing yet. */
export class SkillMgr extends Singleton {
  static get inst(): SkillMgr {
    return SkillMgr.getInstance();
  }

  init(): void {}
}
