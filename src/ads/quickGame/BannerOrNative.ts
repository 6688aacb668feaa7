type Kind = 'native' | 'banner';

/** Banners and native ads lie in the same place, so only one of them may have it. */
export class BannerOrNative {
  private holder: Kind | undefined;

  /** Whether it was free. */
  take(kind: Kind): boolean {
    if (this.holder) return false;
    this.holder = kind;
    return true;
  }

  /** Whether this kind had it. */
  giveBack(kind: Kind): boolean {
    if (this.holder !== kind) return false;
    this.holder = undefined;
    return true;
  }
}
