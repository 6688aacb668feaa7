import { BaseConfig } from '../BaseConfig';
import { Channel } from '../Channel';

/** For testing: it logs, and sharing is offered. */
export class TestConfig extends BaseConfig {
  override CHANNEL = Channel.TEST;
  override LOG = true;

  override get SHARE_OPEN(): boolean {
    return true;
  }
}
