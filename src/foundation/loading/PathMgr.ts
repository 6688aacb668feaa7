import { BundleName, Def, PropType } from '../define/Const';
import { Singleton } from '../Singleton';
import { Utils } from '../utils/Utils';

export interface AssetPath {
  readonly bundleName: string;
  readonly url: string;
}

const NOWHERE: AssetPath = { bundleName: '', url: '' };

const PROP_ICONS: Readonly<Record<PropType, AssetPath>> = {
  [PropType.COIN]: { bundleName: BundleName.COMMON, url: 'images/金币' },
  [PropType.DIAMOND]: { bundleName: BundleName.GAME, url: 'image/propPower' },
  [PropType.PRODUCT]: { bundleName: BundleName.GAME, url: 'image/coin' },
  [PropType.LIGHT]: { bundleName: BundleName.COMMON, url: 'images/light' },
};

/** Knows where some pictures, sounds and effects lie. */
export class PathMgr extends Singleton {
  declare static readonly inst: PathMgr;

  /** The icon that flies when the player gets something. */
  getPropPath(type: string): AssetPath {
    return PROP_ICONS[type as PropType] ?? NOWHERE;
  }

  /** The icon in a toast. */
  getProp(type: string): AssetPath {
    return type === PropType.COIN ? { bundleName: BundleName.GAME, url: 'common/coin' } : NOWHERE;
  }

  getSoundPath(isMusic: boolean, name: string): string {
    return `remoteRes/sound/${isMusic ? 'music' : 'effect'}/${name}`;
  }

  getParticlePath(name: string | number): string {
    return String(name);
  }

  /** One of the pictures for sharing, at random. */
  getShareUrl(): string {
    return Utils.fmt(Def.ShareUrl, Utils.randInt(1, Def.SharePicCount));
  }
}
