import type { SuggestItem } from '../replies';

/** How whoever asks for an ad, or taps a button that pays, hears of its outcome. Each is called once at most. */
export interface AdShowCallbacks {
  /** Every ad that pays ends in this, also one that never came. Banners and custom ads don't. */
  onClose?(earned: boolean): void;
  onShow?(shown: boolean, error?: unknown): void;
  /** The game that a jump leads to. */
  data?: SuggestItem;
}
