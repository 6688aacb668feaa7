import { BaseConfig } from '../BaseConfig';
import { Channel } from '../Channel';
import { defaultLimits } from '../defaultLimits';

/** The iOS app: players log in first and come to the new main menu. */
export class IOSConfig extends BaseConfig {
  override CHANNEL = Channel.IOS;
  override APPNAME = 'nelvios';
  override CHECK_LOGIN = true;
  override SHOW_BANNER_START_TIME = 0;
  override SHOW_NEW_MAINUI = true;
  override LIMIT_CONFIG = defaultLimits(Channel.IOS);
}
