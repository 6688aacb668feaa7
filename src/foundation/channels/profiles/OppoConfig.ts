import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { defaultLimits } from '../defaultLimits';

/** OPPO: native ads instead of banners. */
export class OppoConfig extends BaseConfig {
  override CHANNEL = Channel.OPPO;
  override APPNAME = 'nelqoppo';
  override SHOW_BANNER = false;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv21/');
  override LIMIT_CONFIG = defaultLimits(Channel.OPPO);
}
