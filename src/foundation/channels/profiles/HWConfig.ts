import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { NO_HOST, NO_SHARING, PLAIN_ADS, PLAIN_MENUS, PLAIN_PLAYERS } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

const SERVER_HOST = import.meta.env.VITE_HW_SERVER_HOST || import.meta.env.VITE_SERVER_HOST;

/** Huawei: the new main menu, no banners and, where the operator wants it, a game server of its own. */
export class HWConfig extends BaseConfig {
  override CHANNEL = Channel.HW;
  override APPNAME = 'nelqhw';
  override GAME_APP_ID = import.meta.env.VITE_HW_APP_ID;
  override SHOW_BANNER = false;
  override SHOW_NEW_MAINUI = true;
  override SERVER_URL = serverUrl(SERVER_HOST, '/roomserver/');
  override LIMIT_CONFIG = defaultLimits(Channel.HW);

  override host = NO_HOST;
  override players = { ...PLAIN_PLAYERS, mustLogIn: true, areRegistered: false };
  override consent = { atStart: true, inSettings: true, inMenu: undefined };
  override sharing = NO_SHARING;
  override ads = PLAIN_ADS;
  override menus = { ...PLAIN_MENUS, shortcut: 'unless installed' } as const;
}
