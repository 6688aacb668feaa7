/*
 * Plays the host for the game, with moods and questions to the player taken from `HostStandIn`. An
 * invitation travels in the `extension` of the launch options and not in the query: `comeByLink`
 * writes it and `getLaunchOptionsSync` hands it out. Messages, published recordings and videos are
 * kept in lists for a test to read.
 */
import type { HostApp } from '../plugins/kavosdk/HostApp';
import type { Kuaishou, KuaishouAccounts, KuaishouMessage, KuaishouRecorder } from '../src/platform/kuaishou/Kuaishou';
import type { KuaishouInterstitialAd, KuaishouVideoAd } from '../src/platform/kuaishou/KuaishouAds';
import type { Answers } from '../src/platform/MiniGameHost';
import { AdStandIn } from './ads/AdStandIn';
import { HostStandIn } from './HostStandIn';
import { KuaishouVideoStandIn } from './KuaishouVideoStandIn';
import { silentPlayer } from './silentPlayer';

/** Kuaishou, for tests and development: put one on the globals `ks` and `kwaigame`. */
export class KuaishouStandIn extends HostStandIn implements Kuaishou, KuaishouAccounts, HostApp {
  /** By this id the game knows the player. */
  account = 'kuaishou-player';
  readonly profile = { userName: '小快', userHead: 'avatar.png' };
  /** What a friend's message has brought, such as "&roomId=123456". */
  invitation = '';
  /** Old versions of the app can't. */
  canRecord = true;
  /** What the game has told. */
  appId = '';
  isReady = false;
  readonly messages: KuaishouMessage[] = [];
  readonly published: string[] = [];
  /** Every rewarded video that the game has made, the newest last. */
  readonly videos: KuaishouVideoStandIn[] = [];
  private recordings = 0;

  createInnerAudioContext = silentPlayer;

  init({ appId }: { appId: string }): void {
    this.appId = appId;
  }

  override getLaunchOptionsSync() {
    // Without an invitation the name is an empty string, so `extension` is there in any case.
    return { ...super.getLaunchOptionsSync(), extension: { name: this.invitation } };
  }

  override comeByLink(roomId: string): void {
    // For room 123456 this is "&roomId=123456". The inherited query stays untouched.
    this.invitation = `&roomId=${roomId}`;
  }

  readyGo(): void {
    this.isReady = true;
  }

  login(answers: Answers<{ gameUserId: string }>): void {
    this.reply(answers, { gameUserId: this.account }, { errMsg: 'login:fail' });
  }

  authorize(answers: Answers): void {
    // The consent isn't remembered: `getUserInfo` answers by the mood alone.
    this.ask('The game asks for the profile', answers, undefined, { errMsg: 'authorize:fail' });
  }

  getUserInfo(answers: Answers<{ userName: string; userHead: string }>): void {
    this.reply(answers, this.profile);
  }

  checkFollowState(answers: Answers<unknown>): void {
    this.reply(answers, { followed: false });
  }

  openUserProfile(answers: Answers<unknown>): void {
    this.reply(answers, {});
  }

  shareToMsg(message: KuaishouMessage): void {
    // Kept before the player decides, so refused messages are in the list too.
    this.messages.push(message);
    const { title, desc, imageUrl, extension } = message;
    // The game has one callback for both outcomes and has to tell them apart by the argument: an
    // empty object for a message that was sent, code -1 for one that wasn't.
    this.ask(
      `Send "${title}: ${desc}" ${extension.name}\nwith ${imageUrl}`,
      { success: message.response, fail: message.response },
      {},
      { code: -1 },
    );
  }

  createRewardedVideoAd({ adUnitId }: { adUnitId: string }): KuaishouVideoAd {
    const video = new KuaishouVideoStandIn(adUnitId, this);
    this.videos.push(video);
    return video;
  }

  createInterstitialAd({ adUnitId }: { adUnitId: string }): KuaishouInterstitialAd {
    const ad = new AdStandIn('interstitial', adUnitId, this);
    return {
      // Turns the promise of the ad into the callbacks that this host takes.
      show: ({ success, fail }) => void ad.show().then(success, fail),
      onClose: ad.onClose,
      onError: ad.onError,
    };
  }

  createMediaRecorder(): KuaishouRecorder | null {
    if (!this.canRecord) return null;
    // Stands in until the game listens, so `start` and `stop` can be called before that.
    const nothing = (): void => {};
    let started = nothing;
    let stopped: (recorded: { videoID: string }) => void = nothing;
    return {
      start: () => started(),
      // The count belongs to the host, so a second recorder goes on with the next number. It
      // reports a video whether or not `start` came before.
      stop: () => stopped({ videoID: `video-${++this.recordings}` }),
      publishVideo: ({ video, callback }) => {
        // Runs only on consent, and then calls back without an argument. After a refusal the same
        // callback gets code -1 and nothing is published.
        const publish = (): void => {
          this.published.push(video);
          callback();
        };
        this.ask('Publish the recording?', { success: publish, fail: callback }, undefined, { code: -1 });
      },
      onStart(listener) {
        started = listener;
      },
      onStop(listener) {
        stopped = listener;
      },
      onPause: nothing,
      onResume: nothing,
      onError: nothing,
    };
  }
}
