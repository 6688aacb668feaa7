import { Api } from '../Api';
import {
  AdButtonType,
  ButtonTypeNormalArray,
  ButtonTypeOldArray,
  ButtonTypeOldShareArray,
  CustomAdType,
  RECORD,
  UserState,
} from './enums';
import type { UserRule } from './userRules';
import { Supply, WXButtonsCtrl } from './WXButtonsCtrl';

const { INSERT_VIDEO, VIDEO } = AdButtonType;

/** What follows when the last row of buttons is used up, for the players who watch the most. */
interface VideoRules {
  readonly level: string;
  /** The most videos that the player may have watched the day before. The first row that fits counts. */
  readonly dayBefore: number;
  /** Whoever has watched more today gets the old players' buttons. */
  readonly limit: number;
  /** After so many videos in a row, an interstitial comes instead of the next. */
  readonly run: number;
  readonly pairs: number;
  /** What comes after the pairs. An interstitial only comes to those who have tapped a video, while there are any. */
  readonly after: 'shares' | 'an interstitial';
}

const VIDEO_RULES: readonly VideoRules[] = [
  { level: 'A', dayBefore: 3, limit: 6, run: 3, pairs: 3, after: 'shares' },
  { level: 'A', dayBefore: Number.POSITIVE_INFINITY, limit: 6, run: 3, pairs: 4, after: 'an interstitial' },
  { level: 'S', dayBefore: 5, limit: 6, run: 3, pairs: 3, after: 'an interstitial' },
  { level: 'S', dayBefore: Number.POSITIVE_INFINITY, limit: 10, run: 5, pairs: 3, after: 'an interstitial' },
];

const WATCHERS: readonly UserRule[] = [
  { misClick: false },
  { when: ({ arePairsDue }) => !arePairsDue, forceInsert: true },
  { when: ({ hasTappedVideo }) => !hasTappedVideo, custom: CustomAdType.WEAK },
];

const USER_RULES: Readonly<Record<string, readonly UserRule[]>> = {
  C: [{ misClick: true, forceInsert: true, custom: CustomAdType.STRONG }],
  B: [
    { misClick: false },
    { when: ({ hasTappedVideo }) => !hasTappedVideo, forceInsert: true, custom: CustomAdType.STRONG },
    { when: ({ hasTappedVideo }) => hasTappedVideo, custom: CustomAdType.WEAK },
  ],
  A: WATCHERS,
  S: WATCHERS,
};

const OLD_PLAYERS_BUTTONS = {
  [Supply.ALL]: ButtonTypeOldArray,
  [Supply.NO_INSERT]: ButtonTypeOldShareArray,
  [Supply.DONE]: [VIDEO],
} as const;

/** For players whom the operator has sorted: "C", "B", "A" or "S", from those who watch the fewest videos to the most. */
export class WXCtrl extends WXButtonsCtrl {
  protected readonly jumpTitle = '体验15获得';
  private isFirstRow = true;
  private lastVideo: RECORD | undefined = RECORD.NO_CLICK_VIDEO;

  override init(): void {
    this.createInsert();
    this.createVideo();
    this.createInsertVideo();
    this.refill = Api.cache.userLevel === 'C' ? ButtonTypeNormalArray : [VIDEO];
  }

  override updateUserState(): void {
    this.follow(USER_RULES[Api.cache.userLevel] ?? []);
  }

  protected prepareButtons(): void {
    if (this.areTargetsMet) this.supply = Supply.DONE;
    if (!this.buttons.length) this.endRow();
    this.rebuild();
    this.updateUserState();
  }

  protected preload(loaded: (isLoaded: boolean) => void): void {
    const answered = (isLoaded: boolean, error?: unknown): void => {
      if (!isLoaded) console.error('插屏视频 err', error);
      loaded(isLoaded);
    };
    if (this.insertVideo) this.insertVideo.load(answered);
    else answered(false);
  }

  protected videoTapped(): void {
    this.lastVideo = RECORD.CLICK_VIDEO;
  }

  protected videoFinished(): void {
    this.lastVideo = RECORD.FINISH_VIDEO;
    this.continuousFinishCount++;
    if (!['C', 'B'].includes(Api.cache.userLevel)) this.endRow();
  }

  private rebuild(): void {
    const { userLevel: level, dayBeforeVideoFinishCount } = Api.cache;
    if (level === 'C') {
      if (this.buttons.length) return;
      this.refill = ButtonTypeNormalArray;
      this.buttons = [...ButtonTypeNormalArray];
      return;
    }
    const rules = VIDEO_RULES.find((row) => row.level === level && dayBeforeVideoFinishCount <= row.dayBefore);
    if (!rules && level !== 'B') return;
    if (this.isFirstRow) {
      this.isFirstRow = false;
      this.refill = [VIDEO];
      return this.setUserState(UserState.INSERT_VIDEO, true);
    }
    if (!this.beginRow()) return;
    if (level === 'S') this.stepVideoShowCount = 0;
    if (rules) this.followVideos(rules);
    else this.followTap();
  }

  /** Level "B": a tap on a video brings an interstitial and a video, and nothing else does. */
  private followTap(): void {
    const hasTapped = this.lastVideo === RECORD.CLICK_VIDEO || this.lastVideo === RECORD.FINISH_VIDEO;
    if (hasTapped) this.lastVideo = undefined;
    if (hasTapped && this.supply === Supply.ALL) this.buttons = [INSERT_VIDEO, VIDEO];
    else this.offerShares();
  }

  private followVideos({ limit, run, pairs, after }: VideoRules): void {
    if (this.totalVideoFinishCount > limit) {
      this.buttons.push(...OLD_PLAYERS_BUTTONS[this.supply]);
      return;
    }
    if (this.lastVideo === RECORD.FINISH_VIDEO) {
      this.arePairsDue = true;
      const isRunOver = this.continuousFinishCount >= run;
      if (isRunOver) this.continuousFinishCount = 0;
      this.buttons = [isRunOver ? INSERT_VIDEO : VIDEO];
      return;
    }
    this.continuousFinishCount = 0;
    if (this.arePairsDue) return this.addPairs(pairs);
    const getsInterstitial = after === 'an interstitial' && this.hasTappedVideo && this.supply === Supply.ALL;
    if (getsInterstitial) this.buttons = [INSERT_VIDEO];
    else this.beginShares();
  }
}
