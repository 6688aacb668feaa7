import type { SuggestItem } from '../../platform/sdk/Kavo';

/** Which of our other games are advertised next. Still to come: it has none yet. */
export const KavoAdData = {
  init(): void {},

  /** Up to so many different ones. */
  getKavoAdDataList(_count: number): SuggestItem[] {
    return [];
  },
};
