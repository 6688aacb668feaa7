import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { NO_CONSENT, NO_HOST, PLAIN_ADS, PLAIN_MENUS, PLAIN_PLAYERS } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

/** Kuaishou: recordings can be shared, close buttons show at once, and there are no banners. */
export class KSConfig extends BaseConfig {
  override CHANNEL = Channel.KS_M;
  override APPNAME = 'nelqks';
  override DEBUG = false;
  override DELAY_SHOW_CLOSE = false;
  override SHOW_BANNER = false;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv21/');
  override LIMIT_CONFIG = defaultLimits(Channel.KS_M);

  override host = NO_HOST;
  override players = PLAIN_PLAYERS;
  override consent = NO_CONSENT;
  override sharing = { sends: 'game clip', copiesRoomNumber: false } as const;
  override ads = PLAIN_ADS;
  override menus = PLAIN_MENUS;

  override get SHARE_OPEN(): boolean {
    return true;
  }

  override get RECORD(): boolean {
    return true;
  }
}
