import { PROFILES } from '../../src/foundation/channels/App';
import type { Channel } from '../../src/foundation/channels/Channel';

/** What `App` gets to play as another channel, whose tables, switches and servers stay those of this build. */
export function onChannel(CHANNEL: Channel) {
  const { host, players, consent, sharing, ads, menus } = new PROFILES[CHANNEL]();
  return { CHANNEL, host, players, consent, sharing, ads, menus };
}
