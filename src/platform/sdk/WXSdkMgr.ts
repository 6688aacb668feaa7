import { host } from '../host';
import type { SuggestItem } from './Kavo';
import { SdkBase } from './SdkBase';

/** On WeChat the player can jump to another game. */
export class WXSdkMgr extends SdkBase {
  override toGame(item: SuggestItem): void {
    host.kavo?.Sdk.navigateTo(item);
  }
}
