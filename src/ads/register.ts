/*
 * Ties each ad component class to the name by which a prefab's parts ask for it.
 */
import { registerTypes } from '../engine/assets/instantiate';
import { AboveAd } from './AboveAd';
import { GoodsAd } from './nativeAds/GoodsAd';
import { NativeBanner } from './nativeAds/NativeBanner';
import { NativeInsert } from './nativeAds/NativeInsert';
import { KavoAdItem } from './promotion/KavoAdItem';
import { KavoAdItemList } from './promotion/KavoAdItemList';
import { AdEventComponent } from './reward/AdEventComponent';
import { BaseH5Game } from './reward/BaseH5Game';

/** Makes the components of the ads known to prefabs. */
export function registerAds(): void {
  // The shorthand keys are the names: a part with `type: 'AdEventComponent'` finds its class here,
  // so renaming a class renames its type too.
  registerTypes({
    AboveAd,
    AdEventComponent,
    BaseH5Game,
    GoodsAd,
    KavoAdItem,
    KavoAdItemList,
    NativeBanner,
    NativeInsert,
  });
}
