/*
 * Settles vivo's values and trait groups, and puts a system query of its own in place of PLAIN's.
 * LIMIT_CONFIG isn't overridden here, so the one from BaseConfig holds.
 */
import { host, type SystemInfo } from '../../../platform/host';
import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';

/** vivo: no banners. */
export class VivoConfig extends BaseConfig {
  override CHANNEL = Channel.VIVO;
  override APPNAME = 'nelqvivo';
  override SHOW_BANNER = false;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv21/');

  override host = { ...PLAIN.host, system };
  override players = PLAIN.players;
  override consent = { atStart: false, inSettings: true, inMenu: 'boxPrivacyVivo' } as const;
  override sharing = PLAIN.sharing;
  override ads = PLAIN.ads;
  override menus = { ...PLAIN.menus, shortcut: 'always' } as const;
}

/** The game fills the screen, whatever the host says of its window. */
function system(): SystemInfo | undefined {
  // Without a host `told` is undefined and is passed on as such. Otherwise a changed copy goes
  // out: a window of 700 on a screen of 800 is reported as 800.
  const told = host.quickGame?.getSystemInfoSync();
  return told && { ...told, windowWidth: told.screenWidth };
}
