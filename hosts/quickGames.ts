/*
 * Stands in for the quick game hosts of four phone makers. The abstract class holds what they
 * share, which is ads, the desktop shortcut and leaving the game; the subclasses add their own
 * logins, and some add further ads. Calls are answered through the inherited `reply`, or through
 * `ask` where the player has to decide. What the game did stays on the object, in fields such as
 * `videos`, `logins` and `hasExited`, for whoever holds it to read.
 */
import type { Answers, HostApp, HostLogin, RealLogin } from '../plugins/kavosdk/HostApp';
import type { NativeAdRecord } from '../src/ads/NativeAdRecord';
import { sampleNativeAd } from '../src/ads/sampleNativeAd';
import type { InterstitialAd, PlacedAd } from '../src/platform/HostAds';
import type { QuickAnswers, QuickGame } from '../src/platform/quickGame/QuickGame';
import type { QuickBannerAd, QuickNativeAd, UnitOption, VivoNativeAd } from '../src/platform/quickGame/QuickGameAds';
import { AdStandIn } from './ads/AdStandIn';
import { HostStandIn, PHONE } from './HostStandIn';
import { RewardedVideoStandIn } from './RewardedVideoStandIn';

/** What the phone makers' hosts have in common: put one of them on the global `qg`. */
abstract class QuickGameStandIn extends HostStandIn implements QuickGame, HostApp {
  /** Whoever has it can log in as the player. */
  account = 'phone-player';
  /**
   * Set as soon as the game asks to leave, before the question is put, so it doesn't depend on the
   * answer.
   */
  hasExited = false;
  override system = { ...PHONE, platformVersionCode: 1200 };
  override bannerShape = 0.16;
  /** Every rewarded video that the game has made, the newest last. */
  readonly videos: RewardedVideoStandIn[] = [];
  /** What comes as a native ad for the game to draw. */
  nativeAds: readonly NativeAdRecord[] = [sampleNativeAd('native-ad')];
  /** Whether the game is on the phone's desktop. */
  isOnDesktop = false;

  abstract getProvider(): string;

  createRewardedVideoAd(options: UnitOption): RewardedVideoStandIn {
    const video = new RewardedVideoStandIn(unitOf(options), this);
    // Kept so that whoever holds the host can reach a video the game has made, and end it for
    // instance.
    this.videos.push(video);
    return video;
  }

  createBannerAd(options: UnitOption & { style?: object }): QuickBannerAd {
    // The style is spread into a new object, so the ad doesn't share the one the game passed in.
    // Without a style it is an empty object.
    return new AdStandIn('banner', unitOf(options), this, { ...options.style });
  }

  createInterstitialAd(options: UnitOption): InterstitialAd {
    return new AdStandIn('interstitial', unitOf(options), this);
  }

  createNativeAd(options: UnitOption): QuickNativeAd {
    // The list is read when the ad is made. Putting another list in `nativeAds` changes later ads,
    // not those that exist.
    return new AdStandIn('native', unitOf(options), this, {}, { adList: this.nativeAds });
  }

  hasShortcutInstalled({ success, fail, complete }: QuickAnswers & { complete?(): void }): void {
    this.reply({ success, fail }, this.isOnDesktop);
    complete?.();
  }

  installShortcut({ success, fail, complete }: QuickAnswers & { complete?(): void }): void {
    // The flag is set before the game's own `success` runs, so a game that asks
    // `hasShortcutInstalled` from there already finds it true.
    const install = (): void => {
      this.isOnDesktop = true;
      success?.(undefined);
    };
    this.ask('Put the game on the desktop?', { success: install, fail }, undefined);
    complete?.();
  }

  protected exit(answers: QuickAnswers): void {
    this.hasExited = true;
    this.ask('The host closes the game now', answers, undefined);
  }
}

export class OppoStandIn extends QuickGameStandIn {
  override bannerShape = 0.2;
  getProvider = () => 'OPPO';

  createGamePortalAd(options: UnitOption): InterstitialAd {
    return new AdStandIn('box', unitOf(options), this);
  }

  login(answers: Answers<HostLogin>): void {
    this.reply(answers, { data: { token: this.account } });
  }

  setEnableDebug({ success }: { enableDebug: boolean; success?: () => void }): void {
    success?.();
  }

  exitApplication(answers: QuickAnswers): void {
    this.exit(answers);
  }

  navigateToMiniGame(options: { pkgName?: string } & Answers): void {
    this.ask(`The game leads to ${options.pkgName}`, options, undefined);
  }
}

export class VivoStandIn extends QuickGameStandIn {
  getProvider = () => 'vivo';

  createNewNativeAd(options: UnitOption): VivoNativeAd {
    const ad = new AdStandIn('native', unitOf(options), this, {}, { adList: this.nativeAds });
    // vivo loads it without being asked.
    setTimeout(() => ad.load().catch(() => {}));
    return ad;
  }

  createBoxBannerAd(options: UnitOption): PlacedAd {
    const ad = new AdStandIn('box', unitOf(options), this);
    // Loads by itself in the same way as the native ad above, while `createCustomAd` below leaves
    // loading to its caller.
    setTimeout(() => ad.load().catch(() => {}));
    return ad;
  }

  createCustomAd(options: UnitOption & { style?: object }): PlacedAd {
    return new AdStandIn('custom', unitOf(options), this, { ...options.style });
  }

  login(answers: Answers<HostLogin>): void {
    this.reply(answers, { data: { token: this.account } });
  }
}

/** Huawei's code for a player who doesn't log in. */
export const NOT_LOGGED_IN = 2012;

export class HuaweiStandIn extends QuickGameStandIn {
  override bannerShape = 0.2;
  /** What a refusal says. */
  refusal = NOT_LOGGED_IN;
  /** The logins that were asked for. */
  readonly logins: { forceLogin: 0 | 1; appid?: string }[] = [];
  /**
   * Set by any login that succeeds, forced or not, and not cleared again here.
   */
  private isLoggedIn = false;

  getProvider = () => 'huawei';

  gameLoginWithReal({
    forceLogin,
    appid,
    success,
    fail,
  }: { forceLogin: 0 | 1; appid?: string } & Answers<RealLogin>): void {
    this.logins.push({ forceLogin, appid });
    const login = { playerId: this.account, playerLevel: 1, gameAuthSign: 'signature', ts: String(Date.now()) };
    // Wraps the game's `success` so that the login is noted first. A login started from within
    // that callback then already counts the player as logged in.
    const answers = {
      success: (player: RealLogin): void => {
        this.isLoggedIn = true;
        success?.(player);
      },
      fail,
    };
    if (forceLogin && !this.isLoggedIn)
      this.ask("Log in under the player's real name?", answers, login, 'refused', this.refusal);
    else this.reply(answers, login, 'refused', this.refusal);
  }

  exitApplication(answers: QuickAnswers): void {
    this.exit(answers);
  }
}

/** Xiaomi's types of boxes: along the bottom, and a single icon at the side. */
const [BOX_ROW, BOX_ICON] = [120, 150];

export class XiaomiStandIn extends QuickGameStandIn {
  getProvider = () => 'Xiaomi';
  /** The boxes and icons of other games, by their type. */
  private readonly boxes = new Map<number, AdStandIn>();

  /**
   * Keeps one box for each type. A second call with the same type shows the first box again, and
   * its `upid` isn't used.
   */
  displayAd({ type, upid, ...answers }: { type: number; upid: string } & QuickAnswers): void {
    const box = this.boxes.get(type) ?? new AdStandIn('box', upid, this, this.placeFor(type));
    this.boxes.set(type, box);
    // Both callbacks go to a single `then`, so an error thrown in `success` doesn't also call
    // `fail`.
    box.show().then(answers.success, (error) => answers.fail?.(error));
  }

  closeAd({ type, success }: { type: number } & QuickAnswers): void {
    // The box is hidden but stays in the map, so the next `displayAd` of this type shows the same
    // one.
    this.boxes.get(type)?.hide().then(success);
  }

  /**
   * Places a box by the window's size. With a window of 400 by 800 and a `bannerShape` of 0.16,
   * `height` is 64: the row spans the width from top 736, and the icon is a square of 64 at left
   * 336 and top 400. Other types get no place of their own.
   */
  private placeFor(type: number): Record<string, number> {
    const { windowWidth = 0, windowHeight = 0 } = this.system;
    const height = windowWidth * this.bannerShape;
    if (type === BOX_ROW) return { left: 0, top: windowHeight - height, width: windowWidth, height };
    if (type === BOX_ICON) return { left: windowWidth - height, top: windowHeight / 2, width: height, height };
    return {};
  }

  login(answers: Answers<HostLogin>): void {
    this.reply(answers, { data: { appAccountId: this.account, session: `session-of-${this.account}` } }, 'refused', 1);
  }
}

/**
 * Units come under one of two names, depending on the host. If an object has both, `posId` wins.
 */
function unitOf(options: UnitOption): string {
  return 'posId' in options ? options.posId : options.adUnitId;
}
