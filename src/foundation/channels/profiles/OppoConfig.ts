import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { NO_HOST, NO_SHARING, PLAIN_ADS, PLAIN_MENUS, PLAIN_PLAYERS } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

/** OPPO: native ads instead of banners. */
export class OppoConfig extends BaseConfig {
  override CHANNEL = Channel.OPPO;
  override APPNAME = 'nelqoppo';
  override SHOW_BANNER = false;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv21/');
  override LIMIT_CONFIG = defaultLimits(Channel.OPPO);

  override host = { ...NO_HOST, hasDebugMode: true };
  override players = PLAIN_PLAYERS;
  override consent = { atStart: true, inSettings: true, inMenu: 'btnPrivacy' } as const;
  override sharing = NO_SHARING;
  override ads = { ...PLAIN_ADS, isBelowMenu: true };
  override menus = {
    ...PLAIN_MENUS,
    shortcut: 'unless installed',
    offersShortcutAfterGame: true,
    gameBox: 'portal',
    startsAreFree: true,
  } as const;
}
