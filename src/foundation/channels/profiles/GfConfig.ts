import { Channel } from '../Channel';
import { defaultLimits } from '../defaultLimits';
import { WebConfig } from './WebConfig';

/** A native shell with the same bridge as iOS, whose settings name the players' group. */
export class GfConfig extends WebConfig {
  override CHANNEL = Channel.GF;
  override APPNAME = 'nelvgb';
  override SHOW_BANNER_START_TIME = 0;
  override SHOW_QQ = true;
  override LIMIT_CONFIG = defaultLimits(Channel.GF);
}
