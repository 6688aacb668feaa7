import { host } from '../../../platform/host';
import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { NO_HOST, NO_SHARING, PLAIN_ADS, PLAIN_MENUS, PLAIN_PLAYERS } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

/** Xiaomi: no banners. */
export class XMConfig extends BaseConfig {
  override CHANNEL = Channel.XM;
  override APPNAME = 'nelqxmkyx';
  override SHOW_BANNER = false;
  override SHOW_GAMEBOX = true;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv19/');
  override LIMIT_CONFIG = defaultLimits(Channel.XM);

  override host = { ...NO_HOST, system: () => host.quickGame?.getSystemInfoSync() };
  override players = PLAIN_PLAYERS;
  override consent = { atStart: true, inSettings: true, inMenu: undefined };
  override sharing = NO_SHARING;
  override ads = PLAIN_ADS;
  override menus = { ...PLAIN_MENUS, gameBox: 'icons' } as const;
}
