import { Api } from '../Api';
import { Log } from '../Log';
import { tryHost } from '../Plat';
import type { SuggestItem } from '../replies';
import { shareConfig, shareIdConfig } from '../shareTexts';
import type { AdShowCallbacks } from './answers';
import type { Trip } from './BaseCtrl';
import { AdButtonType } from './enums';
import { WXAdsCtrl } from './WXAdsCtrl';
import { TEXT } from './words';

const { INSERT_VIDEO, SHARE, NAVIGATE, VIDEO } = AdButtonType;

/** So long a player must be away, or look at an interstitial, for it to count. */
const SHARE_MS = 2500;
const JUMP_MS = 15_000;
const INSERT_VIDEO_MS = 14_500;

/** Carries out a tap on a button that pays, and counts what the player has earned. */
export abstract class WXTapsCtrl extends WXAdsCtrl {
  /** Videos that were tapped and watched since the rules last began a new row of buttons. */
  protected stepVideoShowCount = 0;
  protected stepVideoFinishCount = 0;

  protected abstract videoTapped(): void;
  protected abstract videoFinished(): void;

  override buttonClick(callbacks: AdShowCallbacks = {}): void {
    switch (this.unfinished.button) {
      case VIDEO:
        return this.onClickVideo(callbacks);
      case INSERT_VIDEO:
        return this.onClickInsertVideo(callbacks);
      case SHARE:
        return this.onClickShare(callbacks);
      case NAVIGATE:
        return this.onClickNavigate(callbacks);
      default:
        callbacks.onClose?.(false);
    }
  }

  onClickVideo(callbacks: AdShowCallbacks = {}): void {
    this.stepVideoShowCount++;
    this.totalVideoShowCount++;
    this.videoTapped();
    this.showVideo({
      onShow: (...told) => callbacks.onShow?.(...told),
      onClose: (earned) => {
        if (earned) {
          this.totalVideoFinishCount++;
          this.stepVideoFinishCount++;
          Api.cache.reportUserTagFinish(VIDEO);
          this.videoFinished();
        }
        callbacks.onClose?.(earned);
      },
    });
  }

  onClickInsertVideo(callbacks: AdShowCallbacks = {}): void {
    const since = Date.now();
    let hasShown = false;
    Api.cache.reportUserTagFinish(INSERT_VIDEO);
    this.showInsertVideo({
      onShow: (shown, error) => {
        hasShown = shown;
        callbacks.onShow?.(shown, error);
      },
      // One that fails after a long wait has shown nothing.
      onClose: () => callbacks.onClose?.(hasShown && Date.now() - since >= INSERT_VIDEO_MS),
    });
  }

  onClickShare(callbacks: AdShowCallbacks = {}): void {
    const { app } = Api.plat;
    if (app?.shareAppMessage) {
      const given = shareIdConfig(0);
      const message = given.imageUrl ? given : shareConfig('', '');
      if (message.imageUrl) {
        this.leave('share', { since: Date.now(), callbacks });
        return tryHost(
          () => app.shareAppMessage?.(message),
          () => this.leave('share'),
        );
      }
    }
    Log.log(`${TEXT.NOT_CONFIG}:分享`);
    callbacks.onClose?.(false);
  }

  onClickNavigate(callbacks: AdShowCallbacks = {}): void {
    const game = this.nextGame();
    const trip = { since: Date.now(), callbacks };
    const failed = (): void => {
      Log.log(TEXT.NAVIGATE_FAIL);
      callbacks.onClose?.(false);
    };
    if (!game) return failed();
    callbacks.data = game;
    if (!Api.plat.app?.navigateToMiniProgram) {
      // This only counts the tap. Nobody would come back from there.
      Api.navigate.navigate(game);
      return failed();
    }
    Api.navigate.navigate(game, (jumped) => {
      if (!jumped) return failed();
      Log.log(TEXT.NAVIGATE_SUCCESS);
      this.leave('jump', trip);
    });
  }

  /** The player comes back. */
  override onShow(): void {
    const { share, jump } = this.unfinished;
    if (share) {
      this.unfinished.share = undefined;
      const isDone = Date.now() - share.since > SHARE_MS;
      if (isDone) {
        this.shareCount++;
        Api.cache.reportUserTagFinish(SHARE);
      }
      return share.callbacks.onClose?.(isDone);
    }
    if (!jump) return;
    this.unfinished.jump = undefined;
    const isDone = Date.now() - jump.since > JUMP_MS;
    Log.log(isDone ? TEXT.NAVIGATE_SUCCESS : TEXT.NAVIGATE_FAIL);
    if (isDone) {
      this.navigateCount++;
      Api.cache.reportUserTagFinish(NAVIGATE);
    }
    jump.callbacks.onClose?.(isDone);
  }

  protected nextGame(): SuggestItem | undefined {
    const { navigates } = Api.cache;
    return navigates[this.navigateCount % navigates.length];
  }

  /** Whoever left in the same way before and hasn't come back hears that it doesn't count. */
  private leave(way: 'share' | 'jump', trip?: Trip): void {
    const earlier = this.unfinished[way];
    this.unfinished[way] = trip;
    earlier?.callbacks.onClose?.(false);
  }
}
