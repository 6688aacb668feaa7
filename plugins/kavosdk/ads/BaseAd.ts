import { Api } from '../Api';
import { Log } from '../Log';
import { TEXT } from './words';

const lacks = (): void => Log.log(TEXT.NOT_IMPLEMENTED);

/** One ad. Each kind brings what it can do. */
export class BaseAd {
  protected _isValid = true;
  protected _isShow = false;

  static create<Ad extends BaseAd>(this: new () => Ad, ...args: Parameters<Ad['init']>): Ad {
    const ad = new this();
    ad.init(...args);
    return ad;
  }

  init(..._args: unknown[]): void {
    lacks();
  }
  load(..._args: unknown[]): void {
    lacks();
  }
  show(..._args: unknown[]): unknown {
    return lacks();
  }
  hide(..._args: unknown[]): void {
    lacks();
  }
  destroy(..._args: unknown[]): void {
    lacks();
  }

  isValid(): boolean {
    return this._isValid;
  }

  isShow(): boolean {
    return this._isShow;
  }

  /** 1 when `a` is the newer one, -1 when `b` is, and otherwise 0. */
  compareVersion(a: string, b: string): 1 | 0 | -1 {
    const [left, right] = [a.split('.'), b.split('.')];
    for (let n = 0; n < Math.max(left.length, right.length); n++) {
      const difference = Number.parseInt(left[n] ?? '0', 10) - Number.parseInt(right[n] ?? '0', 10);
      if (difference) return difference > 0 ? 1 : -1;
    }
    return 0;
  }

  /** Whether the host is new enough. One that tells nothing of itself counts as new. */
  isVersionOK(version: string): boolean {
    const { phone } = Api.plat;
    return !phone || (phone.SDKVersion !== undefined && this.compareVersion(phone.SDKVersion, version) >= 0);
  }
}
