import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { host } from '../host';
import type { Kavo, SuggestItem } from './Kavo';

/** Where the operator counts what players do. */
const REPORTING = [Channel.WX, Channel.BYTE];
/** Where the game advertises other games. */
const SUGGESTING = [Channel.WX, Channel.WEB, Channel.TEST];

type Report = (sdk: Kavo['Sdk']) => void;

/** The script may never come. */
const MOST_HELD = 500;

/** Decides on which channels a call reaches the operator's script. On the others it is silent, and answers nobody. */
export class SdkBase {
  /** What was counted before the script came. */
  private held: Report[] = [];

  init(): void {}

  reportEvent(id: number, first?: unknown, second?: unknown): void {
    this.count((sdk) => sdk.reportEvent(id, first, second));
  }

  /** Counts only the first time on this device. */
  reportOnceEvent(id: number, first?: unknown, second?: unknown): void {
    this.count((sdk) => sdk.reportOnceEvent(id, first, second));
  }

  /** To be called when the script has come. A count that goes wrong must not cost the player anything. */
  sendHeld(): void {
    const sdk = sdkOn(REPORTING);
    if (sdk) for (const report of this.held.splice(0)) attempt(() => report(sdk));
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

  private count(report: Report): void {
    if (!REPORTING.includes(App.CHANNEL)) return;
    if (this.held.length < MOST_HELD) this.held.push(report);
    this.sendHeld();
  }
}

function sdkOn(channels: readonly Channel[]): Kavo['Sdk'] | undefined {
  return channels.includes(App.CHANNEL) ? host.kavo?.Sdk : undefined;
}
