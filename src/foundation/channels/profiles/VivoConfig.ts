import { BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';

/** vivo: no banners. */
export class VivoConfig extends BaseConfig {
  override CHANNEL = Channel.VIVO;
  override APPNAME = 'nelqvivo';
  override SHOW_BANNER = false;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv21/');
}
