import type { AdStyle } from '../HostApp';
import { Log } from '../Log';
import type { AdShowCallbacks } from './answers';
import type { AdButtonType } from './enums';
import { TEXT } from './words';

/** What is known of a player who is asked to look at ads. */
export interface AdUserType {
  readonly misClick: boolean;
  readonly forceInsert: boolean;
  readonly custom: 'strong' | 'weak' | 'hide';
}

export interface AdButtonState {
  /** True at every tenth button, or as often as the operator says. */
  readonly btnState: boolean;
  /** The game that a jump leads to. */
  readonly navigat: { readonly gamename: string; readonly icon: string; readonly title: string };
}

/** A share or a jump that the player hasn't come back from. */
export interface Trip {
  readonly since: number;
  readonly callbacks: AdShowCallbacks;
}

/** What a new login doesn't end. */
export interface Unfinished {
  /** The last that was handed out. It may be on the screen. */
  button?: AdButtonType;
  share?: Trip;
  jump?: Trip;
}

type Loaded = (loaded: boolean) => void;
/** The operator's name for a custom ad. */
type CustomId = number | string;

/** For hosts whose ads the script doesn't show. Whoever asks for one hears so. */
export class BaseCtrl {
  readonly config = { shareExchangeCount: 5, shareRewardCount: 5, cutButtonCount: 10 };
  /** Rewarded videos that were tapped, and those of them that were watched to the end. */
  totalVideoShowCount = 0;
  totalVideoFinishCount = 0;
  shareCount = 0;
  navigateCount = 0;

  constructor(protected readonly unfinished: Unfinished = {}) {}

  init(): void {}
  /** Nothing of it stays behind: no ad, no timer, no listener. */
  end(): void {}
  onShow(): void {}
  onHide(): void {}

  updateUserState(): void {
    this.init();
  }
  userType(callback: (user?: AdUserType) => void): void {
    callback();
  }
  buttonType(callback: (button?: AdButtonType, state?: AdButtonState) => void): void {
    callback();
  }
  buttonClick({ onClose }: AdShowCallbacks = {}): void {
    onClose?.(false);
  }

  showVideo({ onClose }: AdShowCallbacks = {}): void {
    Log.error(Log.__func, TEXT.NOT_IMPLEMENTED);
    onClose?.(false);
  }
  createBanner(_style?: AdStyle, onLoaded?: Loaded): void {
    onLoaded?.(false);
  }
  showBanner({ onShow }: AdShowCallbacks = {}): void {
    Log.error(Log.__func, TEXT.NOT_IMPLEMENTED);
    onShow?.(false);
  }
  hideBanner(): void {
    Log.error(Log.__func, TEXT.NOT_IMPLEMENTED);
  }
  showInsert(): void {
    Log.error(Log.__func, TEXT.NOT_IMPLEMENTED);
  }
  hideInsert(): void {
    Log.error(Log.__func, TEXT.NOT_IMPLEMENTED);
  }
  createCustom(_id: CustomId, _style?: AdStyle, onLoaded?: Loaded): void {
    onLoaded?.(false);
  }
  showCustom(_id: CustomId, { onShow }: AdShowCallbacks = {}): void {
    Log.error(Log.__func, TEXT.NOT_IMPLEMENTED);
    onShow?.(false);
  }
  hideCustom(_id: CustomId): void {
    Log.error(Log.__func, TEXT.NOT_IMPLEMENTED);
  }
  destroyCustom(_id: CustomId): void {}

  isTreasureBox(): boolean {
    return false;
  }
  isDisplacement(): boolean {
    return false;
  }
}
