/*
 * Settles one channel's values and trait groups as fields on top of BaseConfig; most groups are
 * PLAIN's, taken whole or spread and then changed by the keys that follow.
 */
import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

/**
 * `||` lets an empty string fall through as well as an absent one, so a blank Huawei host gives
 * way to the shared one.
 */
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

  override host = PLAIN.host;
  override players = { ...PLAIN.players, mustLogIn: true, areRegistered: false };
  override consent = { atStart: true, inSettings: true, inMenu: undefined };
  override sharing = PLAIN.sharing;
  override ads = PLAIN.ads;
  override menus = { ...PLAIN.menus, shortcut: 'unless installed' } as const;
}
