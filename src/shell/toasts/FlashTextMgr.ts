import { Singleton } from '../../foundation/Singleton';

/** Short texts that rise from the middle of the screen. Still to come: it does nothing yet. */
export class FlashTextMgr extends Singleton {
  static get inst(): FlashTextMgr {
    return FlashTextMgr.getInstance();
  }

  static toast(_content: string): void {}
  init(): void {}
  update(): void {}
}
