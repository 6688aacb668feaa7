/*
 * Joins the channel's fixed values, its column of defaultLimits and its trait groups into one
 * BaseConfig.
 */
import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

/** OPPO: native ads instead of banners. */
export class OppoConfig extends BaseConfig {
  override CHANNEL = Channel.OPPO;
  override APPNAME = 'nelqoppo';
  override SHOW_BANNER = false;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv21/');
  override LIMIT_CONFIG = defaultLimits(Channel.OPPO);

  override host = { ...PLAIN.host, hasDebugMode: true };
  override players = PLAIN.players;
  override consent = { atStart: true, inSettings: true, inMenu: 'btnPrivacy' } as const;
  override sharing = PLAIN.sharing;
  override ads = { ...PLAIN.ads, isBelowMenu: true };
  /**
   * The spread comes first so that the four keys after it win over PLAIN's; `as const` keeps
   * 'portal' and 'unless installed' as literal types instead of widening them to string.
   */
  override menus = {
    ...PLAIN.menus,
    shortcut: 'unless installed',
    offersShortcutAfterGame: true,
    gameBox: 'portal',
    startsAreFree: true,
  } as const;
}
