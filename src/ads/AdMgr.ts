import { Singleton } from '../foundation/Singleton';

/** The ads of this build's channel. Still to come: it does nothing yet. */
export class AdMgr extends Singleton {
  static get inst(): AdMgr {
    return AdMgr.getInstance();
  }

  init(): void {}
  checkAd(_unitId: string): void {}
  showVideo(_unitId: string, _report?: string | number): void {}
  showInsertAd(_unitId: string): void {}
  hasInstallShotcut(_cb: (installed: boolean) => void): void {}
  installShotcut(_cb: () => void): void {}
}
