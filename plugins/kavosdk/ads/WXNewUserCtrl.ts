import { Api } from '../Api';
import { Define } from '../constants';
import { Log } from '../Log';
import { AdButtonType, ButtonTypeNormalArray, CustomAdType, UserState, UserStateTexts } from './enums';
import type { Player, UserRule } from './userRules';
import { Supply, WXButtonsCtrl } from './WXButtonsCtrl';

const { INSERT_VIDEO, VIDEO } = AdButtonType;
const { HIDE, WEAK, STRONG } = CustomAdType;

/** The last second of each stretch of a new player's time but the last one, which has no end. */
const STRETCHES = [29, 60, 180, 300] as const;
const [, FIRST_MINUTE, THIRD_MINUTE, FIFTH_MINUTE] = STRETCHES;

type Fits = (player: Player) => boolean;
const hasEarnedNothing: Fits = ({ hasEarned }) => !hasEarned;
const hasOnlyLeft: Fits = ({ hasEarned, videosWatched }) => hasEarned && !videosWatched;
const hasWatched =
  (least: number, most = Number.POSITIVE_INFINITY): Fits =>
  ({ videosWatched }) =>
    videosWatched >= least && videosWatched <= most;
const getsInserts =
  (...videos: Parameters<typeof hasWatched>): Fits =>
  (player) =>
    player.getsInserts && hasWatched(...videos)(player);
const getsShares =
  (...videos: Parameters<typeof hasWatched>): Fits =>
  (player) =>
    player.getsShares && !player.getsInserts && hasWatched(...videos)(player);

/** By the stretch. */
const USER_RULES: readonly (readonly UserRule[])[] = [
  [{ misClick: false, forceInsert: false, custom: HIDE }],
  [
    { when: ({ hasEarned }) => hasEarned, misClick: false, forceInsert: false },
    { when: hasEarnedNothing, misClick: true, forceInsert: true },
    { when: ({ hasTappedVideo }) => !hasTappedVideo, custom: WEAK },
    { when: ({ hasTappedVideo }) => hasTappedVideo, custom: HIDE },
  ],
  [
    { when: hasOnlyLeft, forceInsert: true, custom: WEAK },
    { when: hasEarnedNothing, misClick: true, forceInsert: true, custom: STRONG },
    { when: ({ getsVideos }) => getsVideos, misClick: false, custom: WEAK },
    { when: getsInserts(1), misClick: false, forceInsert: false, custom: WEAK },
    { when: getsShares(1), forceInsert: true, custom: WEAK },
  ],
  [
    { when: hasOnlyLeft, forceInsert: true, custom: WEAK },
    { when: hasEarnedNothing, misClick: true, forceInsert: true, custom: STRONG },
    { when: ({ getsVideos }) => getsVideos, misClick: false, custom: WEAK },
    { when: getsInserts(1, 2), misClick: false, forceInsert: false, custom: WEAK },
    { when: getsInserts(3), misClick: false, forceInsert: true, custom: WEAK },
    { when: getsShares(1), forceInsert: true, custom: WEAK },
  ],
  [
    { when: hasOnlyLeft, misClick: false, custom: WEAK },
    { when: getsInserts(1, 4), misClick: false, forceInsert: false, custom: WEAK },
    { when: getsShares(1, 4), forceInsert: true, custom: WEAK },
    { when: hasWatched(5), misClick: false, forceInsert: false },
    { when: hasEarnedNothing, misClick: true, forceInsert: true, custom: STRONG },
  ],
];

/** The next row of buttons, for players who have watched a video. */
interface RowRules {
  /** The last second of play, and the most watched videos, that it is for. The first row that fits counts. */
  readonly until: number;
  readonly watched: number;
  readonly pairs: number;
  /** After so many videos in a row, an interstitial comes before the next. */
  readonly run?: number;
  /** Videos only count as a row here, and not yet when they are watched. */
  readonly countsHere?: boolean;
  /** Whoever has shared and jumped enough only gets videos from then on. */
  readonly endsShares?: boolean;
}

const ROW_RULES: readonly RowRules[] = [
  { until: THIRD_MINUTE, watched: Number.POSITIVE_INFINITY, pairs: 3, endsShares: true },
  { until: FIFTH_MINUTE, watched: 2, pairs: 4 },
  { until: FIFTH_MINUTE, watched: Number.POSITIVE_INFINITY, pairs: 4, run: 3, countsHere: true },
  { until: Number.POSITIVE_INFINITY, watched: 4, pairs: 4 },
  { until: Number.POSITIVE_INFINITY, watched: Number.POSITIVE_INFINITY, pairs: 4, run: 3 },
];

/** For players who are new to the operator: what they get depends on how long they have played. */
export class WXNewUserCtrl extends WXButtonsCtrl {
  protected readonly jumpTitle = '体验15s领奖励';
  /** Seconds of play, without those in which a video covers the game. */
  private aliveTime = 0;

  override init(): void {
    this.createVideo();
    this.createInsert();
    this.createInsertVideo();
    this.refill = ButtonTypeNormalArray;
    this.setUserState(UserState.INSERT, true);
    Api.schedule.loop(Define.ALIVE_INTERVAL, this.countSecond);
  }

  override end(): void {
    super.end();
    Api.schedule.stop(this.countSecond);
  }

  override updateUserState(): void {
    const stretch = STRETCHES.filter((end) => this.aliveTime > end).length;
    this.follow(USER_RULES[stretch] ?? []);
    for (const [state, value] of this.userButtonState) Log.log('用户状态', UserStateTexts[state], value);
  }

  override isTreasureBox(): boolean {
    const isInTime = this.aliveTime > STRETCHES[0] && this.aliveTime < FIRST_MINUTE;
    return isInTime && !this.totalVideoFinishCount && !this.shareCount;
  }

  override isDisplacement(): boolean {
    return this.isTreasureBox();
  }

  protected prepareButtons(): void {
    this.rebuild();
    this.updateUserState();
    this.noteVideos();
  }

  protected preload(loaded: (isLoaded: boolean) => void): void {
    this.insert?.load(loaded);
  }

  protected videoTapped(): void {}

  protected videoFinished(): void {
    if (this.aliveTime >= FIFTH_MINUTE) this.continuousFinishCount++;
    this.noteVideos();
  }

  private readonly countSecond = (): void => {
    if (this.video && !this.video.isShow()) this.aliveTime++;
  };

  /** After a video comes another in the first minute, and later a new row. */
  private noteVideos(): void {
    const hasFinished = this.stepVideoFinishCount > 0;
    if (hasFinished && this.aliveTime < FIRST_MINUTE) {
      this.stepVideoFinishCount = 0;
      this.buttons = [VIDEO];
    }
    if (hasFinished || (!this.arePairsDue && this.stepVideoShowCount > 0)) this.endRow();
  }

  private rebuild(): void {
    if (!this.buttons.length) this.endRow();
    if (this.aliveTime <= FIRST_MINUTE) return;
    const watched = this.totalVideoFinishCount;
    if (!this.hasTappedVideo && this.hasLeft) this.followLeaving();
    if (this.hasTappedVideo && !watched) this.followTaps();
    const rules = ROW_RULES.find((row) => this.aliveTime <= row.until && watched <= row.watched);
    if (!watched || !rules || !this.beginRow()) return;
    this.followVideos(rules);
    Log.log(this.buttons, this.aliveTime, rules.pairs, watched);
  }

  private followVideos({ pairs, run, countsHere, endsShares }: RowRules): void {
    if (this.stepVideoFinishCount > 0) {
      this.stepVideoFinishCount = 0;
      this.stepVideoShowCount = 0;
      this.arePairsDue = true;
      if (countsHere) this.continuousFinishCount++;
      const isRunOver = run !== undefined && this.continuousFinishCount >= run;
      if (isRunOver) this.continuousFinishCount = 0;
      this.buttons = isRunOver ? [INSERT_VIDEO, VIDEO] : [VIDEO];
      return;
    }
    if (run) this.continuousFinishCount = 0;
    if (this.arePairsDue) this.addPairs(pairs);
    else if (this.stepVideoShowCount > 0) this.followTaps();
    else this.beginShares();
    if (!endsShares || !this.areTargetsMet) return;
    this.supply = Supply.DONE;
    this.buttons = [VIDEO];
  }

  /** For players who tap videos and don't watch them. */
  private followTaps(): void {
    if (this.supply === Supply.ALL) {
      this.stepVideoShowCount = 0;
      this.buttons.push(INSERT_VIDEO);
    } else if (this.areTargetsMet) this.buttons.push(VIDEO);
    else {
      this.setUserState(UserState.INSERT, true);
      this.beginShares();
    }
  }

  /** For players who share and jump instead. */
  private followLeaving(): void {
    if (this.supply === Supply.ALL) this.buttons.push(INSERT_VIDEO);
    if (this.areTargetsMet) this.buttons.push(this.supply === Supply.ALL ? INSERT_VIDEO : VIDEO);
    else this.offerShares();
  }
}
