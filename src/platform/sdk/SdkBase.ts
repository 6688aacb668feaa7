import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { host } from '../host';
import type { Kavo, SuggestItem } from './Kavo';

/** Where the operator counts what players do. */
const REPORTING = [Channel.WX, Channel.BYTE];
/** Where the game advertises other games. */
const SUGGESTING = [Channel.WX, Channel.WEB, Channel.TEST];

/** Decides on which channels a call reaches the operator's script. On the others it is silent, and answers nobody. */
export class SdkBase {
  init(): void {}

  /** A count that goes wrong must not cost the player anything. */
  reportEvent(id: number, first?: unknown, second?: unknown): void {
    attempt(() => sdkOn(REPORTING)?.reportEvent(id, first, second));
  }

  /** Counts only the first time on this device. */
  reportOnceEvent(id: number, first?: unknown, second?: unknown): void {
    attempt(() => sdkOn(REPORTING)?.reportOnceEvent(id, first, second));
  }

  /** Asks for one of the operator's lists of other games. What comes counts as shown. */
  getSuggestList(type: number, cb?: (list: readonly SuggestItem[], extra?: unknown) => void): void {
    const sdk = sdkOn(SUGGESTING);
    sdk?.getNavigateConfigs(type, (list, extra) => {
      if (list?.length) sdk.navigateShow(list);
      cb?.(list ?? [], extra);
    });
  }

  /** Leaves for an advertised game. */
  toGame(_item: SuggestItem): void {}
}

function sdkOn(channels: readonly Channel[]): Kavo['Sdk'] | undefined {
  return channels.includes(App.CHANNEL) ? host.kavo?.Sdk : undefined;
}
