import { host, type SystemInfo } from '../../../platform/host';
import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { NO_HOST, NO_SHARING, PLAIN_ADS, PLAIN_MENUS, PLAIN_PLAYERS } from '../ChannelTraits';

/** vivo: no banners. */
export class VivoConfig extends BaseConfig {
  override CHANNEL = Channel.VIVO;
  override APPNAME = 'nelqvivo';
  override SHOW_BANNER = false;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv21/');

  override host = { ...NO_HOST, system };
  override players = PLAIN_PLAYERS;
  override consent = { atStart: false, inSettings: true, inMenu: 'boxPrivacyVivo' } as const;
  override sharing = NO_SHARING;
  override ads = PLAIN_ADS;
  override menus = { ...PLAIN_MENUS, shortcut: 'always' } as const;
}

/** The game fills the screen, whatever the host says of its window. */
function system(): SystemInfo | undefined {
  const told = host.quickGame?.getSystemInfoSync();
  return told && { ...told, windowWidth: told.screenWidth };
}
