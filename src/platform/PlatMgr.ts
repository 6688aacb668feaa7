import { Singleton } from '../foundation/Singleton';

/** What the host of this build's channel does for the game. Still to come: it does nothing yet. */
export class PlatMgr extends Singleton {
  static get inst(): PlatMgr {
    return PlatMgr.getInstance();
  }

  init(): void {}

  login(_cb?: ((succeeded?: boolean) => void) | null): void {}
}
