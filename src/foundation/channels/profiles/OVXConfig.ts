import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { defaultLimits } from '../defaultLimits';

/** A native shell with the same bridge as iOS, with a game server. */
export class OVXConfig extends BaseConfig {
  override CHANNEL = Channel.OVX;
  override APPNAME = 'nelv';
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv15/');
  override LIMIT_CONFIG = defaultLimits(Channel.OVX);
}
