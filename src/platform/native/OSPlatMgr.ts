import { EventMgr } from '../../foundation/events/EventMgr';
import { accountId } from '../accountId';
import { PlatBase } from '../PlatBase';
import { FULL_AD_OVER, plat, soon, tellVideoResult } from './plat';

/** What the native shells do for the game. They may call back here as well as on the bridge. */
export class OSPlatMgr extends PlatBase {
  private _uuid = '';

  override init(): void {
    // The shell finds it by this name.
    Object.assign(globalThis, { ss: this });
  }

  /** The shell's, or else the one that the game has given the device. */
  getDeviceId(): string {
    this._uuid ||= String(plat.exec('string', 'getDeviceId') || accountId());
    return this._uuid;
  }

  copyText(text: string): void {
    plat.call('copyText', text);
  }

  onVideoShow(): void {
    plat.ctrlVideoStatus(true);
  }

  onVideoComplete(): void {
    soon(() => tellVideoResult(true));
  }

  onVideoError(): void {
    soon(() => tellVideoResult(false));
  }

  onVideoClose(): void {
    this.onVideoError();
  }

  onFullOver(): void {
    soon(() => EventMgr.inst.fire(FULL_AD_OVER));
  }

  onDeviceId(): void {}
  setEnter(): void {}
  setRegister(): void {}
  setLogin(): void {}
  setVideoView(): void {}
  setVideoClick(): void {}
  onWXLogin(): void {}
  captureSave(): void {}
}
