import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { defaultLimits } from '../defaultLimits';

/** Xiaomi: no banners. */
export class XMConfig extends BaseConfig {
  override CHANNEL = Channel.XM;
  override APPNAME = 'nelqxmkyx';
  override SHOW_BANNER = false;
  override SHOW_GAMEBOX = true;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv19/');
  override LIMIT_CONFIG = defaultLimits(Channel.XM);
}
