import { attempt } from '../../engine/host/report';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Singleton } from '../../foundation/Singleton';
import { Action } from '../../foundation/tasks/TweenUtils';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { isVersionBigger } from '../../foundation/utils/compareVersion';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host, type SystemInfo } from '../../platform/host';
import { FitMgr } from '../../ui/display/FitMgr';
import { AD_CUSTOM_RIGHT, Ad } from '../AdDefine';
import { queueAdStep } from '../adQueue';
import { gameAd } from '../gameAd';
import { bottomRowPlace, heightOfRow } from '../screens/hostPlaces';
import type { CustomAdEntry, CustomAdOptions, CustomAdRequest, HostPoint } from './CustomAd';

const SINCE = '2.11.1';
const USUAL_REFRESH_SECONDS = 60;
/** In the host's pixels. */
const MENU_AD_WIDTH = 64.8;
const GAME_AD = 'gameIn';
const GAME_AD_SCALE = 0.8;
const MENU_ADS = ['customLeft', 'customRight'] as const;

const queueOf = (saveFlag: string): string => `TEKR_CUSTOM_AD_${saveFlag}`;

/**
 * WeChat's custom ads: small ones that the host draws over the game. Each has a save flag, by which screens share it. From time
 * to time a shown ad is replaced by a new one.
 */
export class WxCustomAdMgr extends Singleton {
  declare static readonly inst: WxCustomAdMgr;
  /** A game has asked for the ad at its bottom. */
  isCustomGameInShort = false;
  private readonly customs = new Map<string, CustomAdEntry>();
  private CustomAdRefresh = USUAL_REFRESH_SECONDS;
  /** Seconds that each ad has shown since it was last replaced, for those that take part. */
  private readonly normalUse = new Map<string, number>();
  private readonly normalCheck = new Set<string>();
  /** Seconds that the two ads of the main menu have shown, and whether they take part. */
  private rollUse = 0;
  private rollCheck = false;
  /** Whether the menu last wanted its two ads. */
  private _lastRecvShow = false;
  private _systemInfo: SystemInfo | undefined;

  /** The ad at the bottom of a game shows. */
  get isCustomGameIn(): boolean {
    return (this.customs.get(GAME_AD)?.showCount ?? 0) > 0;
  }

  isValid(): boolean {
    return App.ads.areCustom && host.weChat !== undefined;
  }

  /** The operator has sent its switches. Where it wants our own games shown, no ad is ever replaced. */
  init(): void {
    if (!this.isValid()) return;
    const { CustomAdRefresh, dcgm } = getLimitConfig();
    this.CustomAdRefresh = Number(CustomAdRefresh) || this.CustomAdRefresh;
    TimerMgr.inst.removeByHost(this);
    if (!dcgm) TimerMgr.inst.loop(1, this.onCheckCustomAdLife, this);
  }

  getCustomAd(saveFlag: string): CustomAdEntry | undefined {
    return this.customs.get(saveFlag);
  }

  createCustomAd(saveFlag: string, options: CustomAdOptions): void {
    if (!options.adUnitId || !this.isNewEnough()) return;
    this.destroyCustomAd(saveFlag);
    const inst = attempt(() => host.weChat?.createCustomAd(options));
    if (!inst) return;
    const entry: CustomAdEntry = { inst, data: options, showCount: 0 };
    this.customs.set(saveFlag, entry);
    const isStillThere = (): boolean => entry.inst === inst;
    inst.onError((error) => {
      if (!isStillThere()) return;
      LogUtils.warn('[WxCustomAdMgr]', error);
      this.resetCustomAd(saveFlag);
      EventMgr.inst.fire(Evt.WX_CUSTOM_AD_STATUS, entry, false);
    });
    inst.onClose(() => {
      if (isStillThere()) this.resetCustomAd(saveFlag);
    });
  }

  /** With `fireBoxOnFail`, whoever can show our own games instead hears when the ad can't be shown. */
  showCustomAd(saveFlag: string, fireBoxOnFail = false): void {
    const fail = (): void => {
      if (fireBoxOnFail) EventMgr.inst.fire(Evt.GAME_BOX_SHOW_OWNER);
    };
    const known = this.customs.get(saveFlag);
    if (known?.showCount !== 0) return fail();
    if (!known.inst) this.createCustomAd(saveFlag, known.data);
    const entry = this.customs.get(saveFlag) ?? known;
    entry.showCount = 1;
    queueAdStep(queueOf(saveFlag), async () => {
      const { inst } = entry;
      // Its screen has closed before its turn came.
      if (entry.showCount === 0) return;
      try {
        if (!inst) throw new Error('The host has made none');
        if (!inst.isShow()) await inst.show();
        if (entry.inst !== inst) return;
        // It took so long that its screen has closed.
        if (entry.showCount === 0) return void (await inst.hide());
        if (saveFlag === GAME_AD) gameAd.height = heightOfRow(GAME_AD_SCALE);
        EventMgr.inst.fire(Evt.WX_CUSTOM_AD_STATUS, entry, true);
      } catch {
        // One that has failed meanwhile has told it already.
        if (entry.inst !== inst) return;
        fail();
        EventMgr.inst.fire(Evt.WX_CUSTOM_AD_STATUS, entry, false);
      }
    });
  }

  hideCustomAd(saveFlag: string): void {
    const entry = this.customs.get(saveFlag);
    if (!entry || entry.showCount === 0) return;
    if (saveFlag === GAME_AD) gameAd.height = 0;
    entry.showCount = 0;
    queueAdStep(queueOf(saveFlag), async () => {
      // It may have been asked for again since.
      if (entry.showCount === 0 && entry.inst?.isShow()) await entry.inst.hide();
    });
  }

  /** What it was made from stays, so that the next show can make it anew. */
  destroyCustomAd(saveFlag: string): void {
    const entry = this.customs.get(saveFlag);
    if (!entry?.inst) return;
    const { inst } = entry;
    if (saveFlag === GAME_AD) gameAd.height = 0;
    entry.inst = null;
    entry.showCount = 0;
    attempt(() => inst.destroy());
  }

  resetCustomAd(saveFlag: string): void {
    Action.clearTasks(queueOf(saveFlag));
    this.destroyCustomAd(saveFlag);
  }

  deleteCustomAd(saveFlag: string): void {
    this.resetCustomAd(saveFlag);
    this.customs.delete(saveFlag);
  }

  /** A marked ad is replaced by a new one from time to time. */
  normlCheck(saveFlag: string, marked: boolean): void {
    if (!this.isValid()) return;
    if (marked) this.normalCheck.add(saveFlag);
    else this.normalCheck.delete(saveFlag);
  }

  /** The options of each request, by its save flag. Screens with the same unit share one ad. */
  getNormalViewCustomDatas(requests: readonly CustomAdRequest[]): Record<string, CustomAdOptions> | undefined {
    if (!this.isValid()) return undefined;
    const options: Record<string, CustomAdOptions> = {};
    for (const { adId, style, adIntervals, extraData } of requests) {
      if (!style) continue;
      const saveFlag = `normal_${adId}`;
      options[saveFlag] = {
        ...optionsFor(adId, style),
        adIntervals,
        ...(extraData && { extraData: Object.assign(extraData, { saveFlag }) }),
      };
    }
    return options;
  }

  /** Places the two ads of a main menu, from this point down. Only a long screen has room for them. */
  initMainViewCustoms({ left, top }: HostPoint): void {
    if (!this.isValid()) return;
    const units = [Ad.CUSTOM_MAIN_LEFT, Ad.CUSTOM_MAIN_RIGHT] as const;
    if (App.VIEW_HEIGHT / App.VIEW_WIDTH > 2) {
      const windowWidth = this.system?.windowWidth ?? 0;
      const places = [left, windowWidth - MENU_AD_WIDTH - left];
      MENU_ADS.forEach((saveFlag, side) => {
        const options = optionsFor(units[side] ?? '', { left: places[side] ?? 0, top });
        if (!this.customs.has(saveFlag)) this.createCustomAd(saveFlag, options);
      });
    } else {
      for (const unit of units) {
        EventMgr.inst.fire(Evt.WX_CUSTOM_AD_STATUS, { data: optionsFor(unit, { left, top }), showCount: 0 }, false);
      }
    }
    // Menus open again and again.
    EventMgr.inst.removeByHost(this);
    EventMgr.inst.on(Evt.CHECK_MAIN_CUSTOM_AD, this.onCtrlMainCustomAd, this);
  }

  onCtrlMainCustomAd(visible: boolean): void {
    if (visible === this._lastRecvShow) return;
    this._lastRecvShow = visible;
    this.rollCheck = visible;
    for (const saveFlag of MENU_ADS) {
      if (visible) this.showCustomAd(saveFlag);
      else this.hideCustomAd(saveFlag);
    }
  }

  /** Every second. */
  onCheckCustomAdLife(): void {
    if (!this.isValid() || this.CustomAdRefresh === 0) return;
    if (this.rollCheck && ++this.rollUse >= this.CustomAdRefresh) {
      this.rollUse = 0;
      for (const saveFlag of MENU_ADS) this.destroyCustomAd(saveFlag);
      this._lastRecvShow = false;
      this.onCtrlMainCustomAd(true);
    }
    for (const saveFlag of this.normalCheck) this.age(saveFlag);
  }

  /** The ad at the bottom of a game. Only long screens and tablets have room for it. */
  showMatrixAd(anchor: Node): void {
    if (!App.ads.areCustom) return;
    this.isCustomGameInShort = true;
    if (!host.weChat || !(FitMgr.inst.isIpad() || FitMgr.inst.isLong())) return;
    if (!this.customs.get(GAME_AD)?.inst) {
      this.createCustomAd(GAME_AD, optionsFor(Ad.CUSTOM_GAME, bottomRowPlace(anchor, GAME_AD_SCALE, 0)));
    }
    this.showCustomAd(GAME_AD, true);
  }

  hideMatrixAd(): void {
    if (!App.ads.areCustom) return;
    this.isCustomGameInShort = false;
    this.hideCustomAd(GAME_AD);
    this.deleteCustomAd(GAME_AD);
  }

  private age(saveFlag: string): void {
    const seconds = (this.normalUse.get(saveFlag) ?? 0) + 1;
    this.normalUse.set(saveFlag, seconds);
    const entry = this.customs.get(saveFlag);
    if (seconds < this.CustomAdRefresh || !entry) return;
    const wasShown = entry.showCount > 0;
    this.destroyCustomAd(saveFlag);
    if (wasShown) this.showCustomAd(saveFlag);
    this.normalUse.set(saveFlag, 0);
  }

  private isNewEnough(): boolean {
    return this.isValid() && isVersionBigger(SINCE, this.system);
  }

  /** Asking the host is slow, so it is asked once. */
  private get system(): SystemInfo | undefined {
    this._systemInfo ??= attempt(() => host.weChat?.getSystemInfoSync());
    return this._systemInfo;
  }
}

function optionsFor(adUnitId: string, { left, top }: HostPoint): CustomAdOptions {
  return { adUnitId, adIntervals: null, style: { ...AD_CUSTOM_RIGHT.style, left, top } };
}
