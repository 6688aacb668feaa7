import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { WebConfig } from './WebConfig';

/** For testing: it logs, and sharing is offered. */
export class TestConfig extends WebConfig {
  override CHANNEL = Channel.TEST;
  override LOG = true;
  override players = { ...PLAIN.players, areTesters: true };
  /** A tester is a new player at every start, and a server would keep them all. */
  override SERVER_URL = '';

  override get SHARE_OPEN(): boolean {
    return true;
  }
}
