import { attempt } from '../../engine/host/report';
import { host } from '../host';
import { PlatBase } from '../PlatBase';

/** What Xiaomi's phones do for the game. The operator alone logs their players in. */
export class XMMgr extends PlatBase {
  override init(): void {
    if (!host.quickGame) return super.init();
    this._sys = attempt(() => host.quickGame?.getSystemInfoSync());
  }

  override login(): void {}
}
