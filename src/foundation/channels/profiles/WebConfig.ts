import { BaseConfig } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN, type PlayerTraits } from '../ChannelTraits';

/** A page of its own. The native shells, whose bridge only few ask, are much the same. */
export class WebConfig extends BaseConfig {
  override CHANNEL = Channel.WEB;
  override host = PLAIN.host;
  override players: PlayerTraits = PLAIN.players;
  override consent = PLAIN.consent;
  override sharing = PLAIN.sharing;
  override ads = PLAIN.ads;
  override menus = PLAIN.menus;
}
