import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { Singleton } from '../../foundation/Singleton';

/** Leads a new player through the first game. Still to come: it does nothing yet. */
export class GuideMgr extends Singleton {
  static get inst(): GuideMgr {
    return GuideMgr.getInstance();
  }

  init(): void {}
  getState(): number {
    return 1;
  }
  isGuideFinish(): boolean {
    return false;
  }
  addFinger(_node: Node | null | undefined, _on: boolean, _offset?: Partial<Point>): void {}
}
