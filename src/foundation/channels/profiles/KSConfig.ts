/*
 * Settles one channel's values and trait groups on top of BaseConfig, with every group but
 * `sharing` taken unchanged from PLAIN.
 */
import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

/** Kuaishou: recordings can be shared, close buttons show at once, and there are no banners. */
export class KSConfig extends BaseConfig {
  override CHANNEL = Channel.KS_M;
  override APPNAME = 'nelqks';
  override DEBUG = false;
  override DELAY_SHOW_CLOSE = false;
  override SHOW_BANNER = false;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv21/');
  /**
   * This column has no intonoff or intcount, so both keys are absent rather than 0; the
   * full-screen ads start with intrvonoff 30 and intrvcount 60.
   */
  override LIMIT_CONFIG = defaultLimits(Channel.KS_M);

  override host = PLAIN.host;
  override players = PLAIN.players;
  override consent = PLAIN.consent;
  override sharing = { sends: 'game clip', copiesRoomNumber: false } as const;
  override ads = PLAIN.ads;
  override menus = PLAIN.menus;

  override get SHARE_OPEN(): boolean {
    return true;
  }

  override get RECORD(): boolean {
    return true;
  }
}
