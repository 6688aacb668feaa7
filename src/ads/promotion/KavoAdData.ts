import { App } from '../../foundation/channels/App';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { getUnrepeatedRandArr, randArray } from '../../foundation/utils/picks';
import type { SuggestItem } from '../../platform/sdk/Kavo';
import { SdkMgr } from '../../platform/sdk/SdkMgr';
import { ourGames } from '../adClocks';

const REFILL_SECONDS = 30;
/** The operator's number for the list of our other games. */
const PROMOTION_LIST = 3;

let unused: SuggestItem[] = [];
let used: SuggestItem[] = [];

/** Which of our other games are advertised next: first those that nobody has seen since the list came. */
export const KavoAdData = {
  /** The first list has come. */
  init(): void {
    if (!App.ads.areCustom) return;
    beginAnew();
    TimerMgr.inst.removeByHost(KavoAdData);
    TimerMgr.inst.loop(REFILL_SECONDS, refill, KavoAdData);
  },

  getKavoAdData(): SuggestItem | undefined {
    return randArray<SuggestItem>(unused.length > 0 ? unused : used);
  },

  /** Up to so many different ones. */
  getKavoAdDataList(count: number): SuggestItem[] {
    const pool = unused.length > 0 ? [...unused, ...used.slice(0, Math.max(0, count - unused.length))] : used;
    return getUnrepeatedRandArr(pool, count);
  },

  /** The player has seen these. */
  useData(items: readonly SuggestItem[]): void {
    for (const item of items) {
      unused = unused.filter(({ id }) => id !== item.id);
      if (!used.some(({ id }) => id === item.id)) used.push(item);
    }
  },
};

/** Once all have been seen, there may be new ones. */
function refill(): void {
  if (unused.length === 0) fetchOurGames(beginAnew);
}

function beginAnew(): void {
  [unused, used] = [[...ourGames.list], []];
}

export function fetchOurGames(arrived: () => void): void {
  SdkMgr.inst.getSuggestList(PROMOTION_LIST, (list) => {
    ourGames.list = [...list];
    arrived();
  });
}
