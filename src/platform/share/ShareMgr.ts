import { Singleton } from '../../foundation/Singleton';

/** Sends the game to the player's friends. Still to come: it does nothing yet. */
export class ShareMgr extends Singleton {
  static get inst(): ShareMgr {
    return ShareMgr.getInstance();
  }

  init(): void {}
  sysShare(_report?: string | null): void {}
  sysReallyShare(_report: string | null | undefined, _cb: (shared: boolean) => void): void {}
  onEnterGame(): void {}
}
