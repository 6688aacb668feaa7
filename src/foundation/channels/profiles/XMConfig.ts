/*
 * Settles Xiaomi's values and trait groups on top of BaseConfig, with the system query going to
 * the quick game host.
 */
import { host } from '../../../platform/host';
import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

/** Xiaomi: no banners. */
export class XMConfig extends BaseConfig {
  override CHANNEL = Channel.XM;
  override APPNAME = 'nelqxmkyx';
  override SHOW_BANNER = false;
  override SHOW_GAMEBOX = true;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv19/');
  override LIMIT_CONFIG = defaultLimits(Channel.XM);

  /**
   * The spread must come first, or a `system` of PLAIN's would replace this one. The arrow's
   * `host` is the import, not the field being set.
   */
  override host = { ...PLAIN.host, system: () => host.quickGame?.getSystemInfoSync() };
  override players = PLAIN.players;
  override consent = { atStart: true, inSettings: true, inMenu: undefined };
  override sharing = PLAIN.sharing;
  override ads = PLAIN.ads;
  override menus = { ...PLAIN.menus, gameBox: 'icons' } as const;
}
