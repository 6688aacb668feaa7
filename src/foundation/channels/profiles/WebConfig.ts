import { BaseConfig } from '../BaseConfig';
import {
  NO_CONSENT,
  NO_HOST,
  NO_SHARING,
  PLAIN_ADS,
  PLAIN_MENUS,
  PLAIN_PLAYERS,
  type PlayerTraits,
} from '../ChannelTraits';

/** A page of its own. The native shells, whose bridge only few ask, are much the same. */
export class WebConfig extends BaseConfig {
  override host = NO_HOST;
  override players: PlayerTraits = PLAIN_PLAYERS;
  override consent = NO_CONSENT;
  override sharing = NO_SHARING;
  override ads = PLAIN_ADS;
  override menus = PLAIN_MENUS;
}
