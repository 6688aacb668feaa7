import { Singleton } from '../../foundation/Singleton';
import type { SuggestItem } from './Kavo';

/** The game's way to the operator. Still to come: it does nothing yet. */
export class SdkMgr extends Singleton {
  static get inst(): SdkMgr {
    return SdkMgr.getInstance();
  }

  init(): void {}
  reportEvent(_id: number, _first?: unknown, _second?: unknown): void {}
  reportOnceEvent(_id: number, _first?: unknown, _second?: unknown): void {}
  getSuggestList(_type: number, _cb?: (list: SuggestItem[], extra?: unknown) => void): void {}
}
