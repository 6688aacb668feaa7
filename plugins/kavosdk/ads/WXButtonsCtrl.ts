import { Api } from '../Api';
import { Log } from '../Log';
import type { AdButtonState, AdUserType } from './BaseCtrl';
import { AdButtonType, type CustomAdType, UserState, UserStateTexts } from './enums';
import type { Player, UserRule } from './userRules';
import { WXTapsCtrl } from './WXTapsCtrl';

const { INSERT_VIDEO, SHARE, NAVIGATE, VIDEO } = AdButtonType;

/** Between two interstitials that pay. */
const INSERT_VIDEO_PAUSE_MS = 20_000;

/** By `CustomAdType`. */
const CUSTOM_WORDS = ['hide', 'weak', 'strong'] as const;

/** What there is to hand out. It only ever gets less. */
export enum Supply {
  ALL,
  /** The host had no interstitial when there should have been one. */
  NO_INSERT,
  /** The player has shared and jumped as often as the operator wants. */
  DONE,
}

/**
 * Tells which button that pays comes next, and sorts the players. Two sets of rules fill the list of buttons: by the
 * operator's level, and by the time a new player has played. What they say of a player's mistaken taps is for the operator.
 * No screen may place a button by it.
 */
export abstract class WXButtonsCtrl extends WXTapsCtrl {
  /** Videos watched one after the other. */
  protected continuousFinishCount = 0;
  protected supply = Supply.ALL;
  /** The next row of buttons may be pairs of an interstitial and a video. */
  protected arePairsDue = true;
  protected readonly userButtonState = new Map<UserState, boolean | CustomAdType>();
  /** The buttons to come. When there are none, they begin again with the refill. */
  protected buttons: AdButtonType[] = [];
  protected refill: readonly AdButtonType[] = [];
  /** So many refills of shares are left. Undefined before the first ones. */
  private exchangeShareCount: number | undefined;
  private adButtonCount = 0;
  private lastInsertVideo = 0;

  protected abstract readonly jumpTitle: string;

  /** Puts the list of buttons in order for the next one. */
  protected abstract prepareButtons(): void;
  protected abstract preload(loaded: (isLoaded: boolean) => void): void;

  override buttonType(callback: (button?: AdButtonType, state?: AdButtonState) => void): void {
    this.prepareButtons();
    if (!this.buttons.length) {
      this.buttons = [...this.refill];
      if (this.exchangeShareCount) this.exchangeShareCount--;
    }
    const isInsertVideo = this.isInsertVideoNext();
    this.setUserState(UserState.INSERT, isInsertVideo);
    const button = this.buttons.shift();
    const answer = (): void => {
      this.unfinished.button = button;
      callback(button, this.stateOf(button));
    };
    if (!isInsertVideo) return answer();
    this.preload((isLoaded) => {
      if (!isLoaded) this.supply = Math.max(this.supply, Supply.NO_INSERT);
      answer();
    });
  }

  override userType(callback: (user: AdUserType) => void): void {
    callback({
      misClick: this.is(UserState.MISCLICK),
      forceInsert: this.is(UserState.FORCE_INSERT),
      custom: CUSTOM_WORDS[Number(this.userButtonState.get(UserState.CUSTOM))] ?? 'hide',
    });
  }

  /** Sorts the player. */
  protected follow(rules: readonly UserRule[]): void {
    const player: Player = {
      hasTappedVideo: this.hasTappedVideo,
      videosWatched: this.totalVideoFinishCount,
      hasEarned: this.totalVideoFinishCount > 0 || this.hasLeft,
      arePairsDue: this.arePairsDue,
      getsInserts: this.is(UserState.INSERT),
      getsShares: this.is(UserState.SHARE),
      getsVideos: this.is(UserState.VIDEO),
    };
    for (const { when, misClick, forceInsert, custom } of rules) {
      if (when && !when(player)) continue;
      if (misClick !== undefined) this.setUserState(UserState.MISCLICK, misClick);
      if (forceInsert !== undefined) this.setUserState(UserState.FORCE_INSERT, forceInsert);
      if (custom !== undefined) this.setUserState(UserState.CUSTOM, custom);
    }
  }

  /** The last row of buttons is used up. */
  protected endRow(): void {
    this.setUserState(UserState.INSERT_VIDEO, false);
  }

  /** Whether a new row of buttons is due. If so, the list is empty then. */
  protected beginRow(): boolean {
    if (this.is(UserState.INSERT_VIDEO)) return false;
    this.setUserState(UserState.INSERT_VIDEO, true);
    for (const state of [UserState.SHARE, UserState.INSERT, UserState.VIDEO]) this.setUserState(state, false);
    this.buttons = [];
    return true;
  }

  protected is(state: UserState): boolean {
    return this.userButtonState.get(state) === true;
  }

  protected setUserState(state: UserState, value: boolean | CustomAdType): void {
    if (this.userButtonState.get(state) === value) return;
    Log.log('改变状态', UserStateTexts[state], value);
    this.userButtonState.set(state, value);
  }

  protected get hasTappedVideo(): boolean {
    return this.totalVideoShowCount > 0;
  }

  /** The player has shared the game or seen another. */
  protected get hasLeft(): boolean {
    return this.shareCount > 0 || this.navigateCount > 0;
  }

  /** The player has shared and jumped as often as the operator wants. */
  protected get areTargetsMet(): boolean {
    const { shareRewardCount } = this.config;
    return this.shareCount >= shareRewardCount && this.navigateCount >= Api.cache.navigates.length;
  }

  protected addPairs(count: number): void {
    this.arePairsDue = false;
    for (let n = 0; n < count; n++) this.buttons.push(INSERT_VIDEO, VIDEO);
  }

  /** Many shares and a jump, or the other way round: whichever the player has done less often comes once. */
  protected beginShares(): void {
    const { shareExchangeCount } = this.config;
    this.exchangeShareCount = shareExchangeCount;
    if (this.buttons.length) return;
    const [often, once] = this.shareCount >= this.navigateCount ? [SHARE, NAVIGATE] : [NAVIGATE, SHARE];
    this.refill = [...Array.from({ length: shareExchangeCount }, () => often), once];
    this.buttons = [...this.refill];
  }

  /** Shares and jumps, and only videos once those have run out. */
  protected offerShares(): void {
    if (!this.is(UserState.SHARE)) {
      this.setUserState(UserState.SHARE, true);
      return this.beginShares();
    }
    if (this.is(UserState.VIDEO) || this.exchangeShareCount !== 0 || this.buttons.length) return;
    this.setUserState(UserState.VIDEO, true);
    this.refill = [VIDEO];
    this.buttons = [VIDEO];
  }

  /** Soon after the last one, the next other button takes its place. */
  private isInsertVideoNext(): boolean {
    if (this.buttons[0] !== INSERT_VIDEO) return false;
    const now = Date.now();
    if (Math.abs(now - this.lastInsertVideo) >= INSERT_VIDEO_PAUSE_MS) {
      this.lastInsertVideo = now;
      return true;
    }
    const other = this.buttons.findIndex((button) => button !== INSERT_VIDEO);
    if (other > 0) this.buttons.splice(0, other);
    return false;
  }

  private stateOf(button: AdButtonType | undefined): AdButtonState {
    this.adButtonCount++;
    const btnState = this.adButtonCount >= this.config.cutButtonCount;
    if (btnState) this.adButtonCount = 0;
    const game = button === NAVIGATE ? this.nextGame() : undefined;
    const { name = '', icon = '' } = game ?? {};
    return { btnState, navigat: { gamename: name, icon, title: game ? this.jumpTitle : '' } };
  }
}
