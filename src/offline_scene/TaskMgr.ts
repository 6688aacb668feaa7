import { Singleton } from '../foundation/Singleton';

/** The tasks of a player's first game. Still to come: it does nothing yet. */
export class TaskMgr extends Singleton {
  static get inst(): TaskMgr {
    return TaskMgr.getInstance();
  }

  init(): void {}
}
