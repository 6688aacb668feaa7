import { PROFILES } from '../../src/foundation/channels/App';
import { Channel } from '../../src/foundation/channels/Channel';

/** What `App` gets to play as another channel, whose tables, switches and servers stay those of this build. */
export function onChannel(CHANNEL: Channel) {
  const { host, players, consent, sharing, ads, menus } = new PROFILES[Channel[CHANNEL] as keyof typeof PROFILES]();
  return { CHANNEL, host, players, consent, sharing, ads, menus };
}
