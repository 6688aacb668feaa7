import { serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';
import { WebConfig } from './WebConfig';

/** A native shell with the same bridge as iOS, with a game server. */
export class OVXConfig extends WebConfig {
  override CHANNEL = Channel.OVX;
  override APPNAME = 'nelv';
  override players = { ...PLAIN.players, areRegistered: false };
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv15/');
  override LIMIT_CONFIG = defaultLimits(Channel.OVX);
}
