/*
 * Plays the host for the game: what the game shares, saves, copies or records ends up in public
 * fields, and others, such as `account` or `isFollowing`, can be set to decide later answers.
 * Calls that need no decision of the player go through the inherited `reply`, which follows the
 * mood. The rest go through `ask`, which turns to `player` if there is one. The allowed scopes tie
 * the calls for permission to `getSetting` and `getUserInfo`, and the recorder's events all pass
 * through one map of listeners.
 */
import type { HostApp } from '../plugins/kavosdk/HostApp';
import type { ByteDance, ByteDanceLogin, GameRecorder } from '../src/platform/byteDance/ByteDance';
import type { BannerAd, BannerStyle, InterstitialAd } from '../src/platform/HostAds';
import type { Answers, Modal, ShareMessage, UserInfo } from '../src/platform/MiniGameHost';
import { AdStandIn, bannerOf } from './ads/AdStandIn';
import { HostStandIn, PHONE } from './HostStandIn';
import { RewardedVideoStandIn } from './RewardedVideoStandIn';

/** The host's number for a player who has said no. */
export const PLAYER_REFUSED = 21102;

/** ByteDance's apps, for tests and development: put one on the global `tt`. */
export class ByteDanceStandIn extends HostStandIn implements ByteDance, HostApp {
  /**
   * A copy, so the `PHONE` that other hosts share stays as it is.
   */
  override system = { ...PHONE, appName: 'Douyin', SDKVersion: '3.0.0' };
  /** Whoever has the code can log in as the player. */
  account = 'douyin-player';
  clipboard = '';
  isFollowing = false;
  hasShortcut = false;
  readonly profile: UserInfo = { nickName: '小音', avatarUrl: 'avatar.png' };
  /** The scopes that the player has allowed. */
  readonly allowed = new Set<string>();
  readonly album: string[] = [];
  readonly shares: ShareMessage[] = [];
  /** What was recorded, and what was cut from it. */
  readonly recordings: string[] = [];
  isRecording = false;
  readonly modals: Modal[] = [];
  /** Every rewarded video that the game has made, the newest last. */
  readonly videos: RewardedVideoStandIn[] = [];
  /**
   * One listener for each event: a later one replaces the earlier.
   */
  private readonly recorderListeners = new Map<string, (told: never) => void>();
  private composeShare?: () => ShareMessage;

  shareFromMenu(): void {
    // The message is composed anew for each share, so it fits the state of the game at that
    // moment. Until the game has set a composer, nothing is shared.
    if (this.composeShare) this.shares.push(this.composeShare());
  }

  login(answers: Answers<ByteDanceLogin>): void {
    this.reply(answers, { code: this.account, anonymousCode: `anonymous-${this.account}` }, { errMsg: 'login:fail' });
  }

  getSetting(answers: Answers<{ authSetting: Record<string, boolean> }>): void {
    // A scope that isn't allowed is absent from the answer, not false.
    this.reply(answers, { authSetting: Object.fromEntries([...this.allowed].map((scope) => [scope, true])) });
  }

  authorize({ scope, success, fail }: { scope: string } & Answers): void {
    // The scope is added as part of the answer. A refusal leaves `allowed` unchanged, and with a
    // silent host nothing is allowed until `answer` is called.
    const allow = (): void => {
      this.allowed.add(scope);
      success?.();
    };
    // A host that refuses by its mood gives the same number as a player who says no.
    this.ask(`The game asks for ${scope}`, { success: allow, fail }, undefined, { errno: PLAYER_REFUSED });
  }

  openSetting({ success, fail }: Answers): void {
    const allow = (): void => {
      this.allowed.add('scope.userInfo');
      success?.();
    };
    // No error is given here, so after a refusal `fail` is called with undefined.
    this.ask('Allow the game to know the profile?', { success: allow, fail }, undefined);
  }

  getUserInfo({ success, fail }: Answers<{ userInfo: UserInfo }>): void {
    // Without the scope it fails at once, even if the host is silent, since this path doesn't go
    // through `reply`.
    if (this.allowed.has('scope.userInfo')) this.reply({ success, fail }, { userInfo: this.profile });
    else fail?.({ errMsg: 'getUserInfo:fail' });
  }

  setClipboardData({ data, ...answers }: { data: string } & Answers): void {
    // Written before the answer, so the text is there even if the host then refuses.
    this.clipboard = data;
    this.reply(answers, undefined);
  }

  getClipboardData(answers: Answers<{ data: string }>): void {
    this.reply(answers, { data: this.clipboard });
  }

  saveImageToPhotosAlbum({ filePath, ...answers }: { filePath: string } & Answers): void {
    this.album.push(filePath);
    this.reply(answers, undefined);
  }

  showToast({ title }: { title: string }): void {
    this.toasts.push(title);
  }

  showModal(modal: Modal): void {
    // Only kept: nothing here answers it, so a test has to do that with the modal from the list.
    this.modals.push(modal);
  }

  createRewardedVideoAd({ adUnitId }: { adUnitId: string }): RewardedVideoStandIn {
    const video = new RewardedVideoStandIn(adUnitId, this);
    this.videos.push(video);
    return video;
  }

  createInterstitialAd({ adUnitId }: { adUnitId: string }): InterstitialAd {
    return new AdStandIn('interstitial', adUnitId, this);
  }

  createBannerAd({ adUnitId, style }: { adUnitId: string; style: BannerStyle }): BannerAd {
    // The load below waits for a timer, so the game has the banner and can add its listeners
    // before anything happens. The empty `catch` keeps a failed load from becoming an unhandled
    // rejection.
    const banner = bannerOf(this, adUnitId, style);
    // It loads without being asked.
    setTimeout(() => banner.load().catch(() => {}));
    return banner;
  }

  vibrateShort(): void {}
  showShareMenu(): void {}

  onShareAppMessage(compose: () => ShareMessage): void {
    this.composeShare = compose;
  }

  shareAppMessage(message: ShareMessage): void {
    // Kept before the player is asked, so the list also has the shares that were then cancelled.
    this.shares.push(message);
    const { success, fail, title = '', query = '', templateId = '', imageUrl = '' } = message;
    // A template goes before an image. With neither, this is empty and the question says "no
    // picture".
    const picture = templateId ? `the template ${templateId}` : imageUrl;
    this.ask(`Share "${title}" ${query}\nwith ${picture || 'no picture'}`, { success, fail }, undefined, {
      errMsg: 'shareAppMessage:fail cancel',
    });
  }

  openAwemeUserProfile(answers: Answers): void {
    this.reply(answers, undefined);
  }

  checkFollowAwemeState(answers: Answers<{ hasFollowed: boolean }>): void {
    this.reply(answers, { hasFollowed: this.isFollowing });
  }

  addShortcut({ success, fail }: Answers): void {
    const add = (): void => {
      this.hasShortcut = true;
      success?.();
    };
    this.ask('Put the game on the desktop?', { success: add, fail }, undefined);
  }

  checkShortcut(answers: Answers<{ status: { exist: boolean } }>): void {
    this.reply(answers, { status: { exist: this.hasShortcut } });
  }

  navigateToVideoView(options: { videoId?: string } & Answers): void {
    this.ask(`The game leads to the video "${options.videoId}"`, options, undefined);
  }

  getGameRecorderManager(): GameRecorder {
    const hear = (event: string) => (listener: (told: never) => void) => {
      this.recorderListeners.set(event, listener);
    };
    return {
      start: () => {
        this.isRecording = true;
        this.recorderTells('start');
      },
      stop: () => {
        // A stop without a recording makes no file and tells no one.
        if (!this.isRecording) return;
        this.isRecording = false;
        // Added before the event is told, so the listener gets the newest path: the first is
        // "recording-1.mp4".
        this.recordings.push(`recording-${this.recordings.length + 1}.mp4`);
        this.recorderTells('stop', { videoPath: this.recordings.at(-1) });
      },
      clipVideo: ({ path, success, fail }) => {
        // The clip of "recording-1.mp4" is "clip-of-recording-1.mp4".
        this.reply({ success, fail }, { videoPath: `clip-of-${path}` }, { errMsg: 'clipVideo:fail' });
      },
      onStart: hear('start'),
      onStop: hear('stop'),
      onError: hear('error'),
      onPause: hear('pause'),
      onResume: hear('resume'),
      onInterruptionBegin: hear('interruptionBegin'),
      onInterruptionEnd: hear('interruptionEnd'),
    };
  }

  /** Such as "error" or "interruptionBegin". */
  recorderTells(event: string, told?: object): void {
    // An event that nobody listens to is dropped. The cast is needed because the listeners in the
    // map take different arguments.
    this.recorderListeners.get(event)?.(told as never);
  }
}
