import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';
import { WebConfig } from './WebConfig';

/** The iOS app: players log in first and come to the new main menu. */
export class IOSConfig extends WebConfig {
  override CHANNEL = Channel.IOS;
  override APPNAME = 'nelvios';
  override players = { ...PLAIN.players, areRegistered: false };
  override CHECK_LOGIN = true;
  override SHOW_BANNER_START_TIME = 0;
  override SHOW_NEW_MAINUI = true;
  override LIMIT_CONFIG = defaultLimits(Channel.IOS);
}
