import { BaseConfig } from '../BaseConfig';
import { Channel } from '../Channel';

/** For testing: it logs, and sharing is offered. */
export class TestConfig extends BaseConfig {
  override CHANNEL = Channel.TEST;
  override LOG = true;
  /** A tester is a new player at every start, and a server would keep them all. */
  override SERVER_URL = '';

  override get SHARE_OPEN(): boolean {
    return true;
  }
}
