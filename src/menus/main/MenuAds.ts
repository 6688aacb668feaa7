import { Ad } from '../../ads/AdDefine';
import { AdMgr } from '../../ads/AdMgr';
import type { CustomAdEntry } from '../../ads/weChat/CustomAd';
import { WxCustomAdMgr } from '../../ads/weChat/WxCustomAdMgr';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { hasCustomAds } from '../../shell/views/ads/customAds';
import { hostPointOf, topLeft } from '../../shell/views/ads/hostPlaces';
import { PromotionList } from '../../shell/views/ads/PromotionList';
import { ViewMgr } from '../../shell/views/ViewMgr';
import type { Menu } from './MainMenu';
import type { MainView } from './MainView';

const XIAOMI_ICON = 150;
const CUSTOM_ADS_BELOW_COINS = 60;
const CUSTOM_ADS_BELOW_COINS_OF_SMALL_MENU = 120;
const LIST = { games: 2, scale: 0.7, margin: 40, belowCoins: 70, refillSeconds: 30 };

/** The ads that the main menu places itself, on WeChat and on Xiaomi. */
export class MenuAds {
  private readonly left: MenuList;
  private readonly right: MenuList;

  constructor(private readonly view: MainView) {
    this.left = new MenuList(view, 'left');
    this.right = new MenuList(view, 'right');
  }

  open(): void {
    if (App.CHANNEL === Channel.XM) this.openOnXiaomi();
    if (App.CHANNEL === Channel.WX) this.openOnWeChat();
  }

  /** The host draws its icon above all screens, so it goes while another lies over the menu. */
  private openOnXiaomi(): void {
    const isAlone = (): boolean => ViewMgr.inst.getShowRecords().length === 1;
    const show = (): void => AdMgr.inst.showBoxIcon(Ad.ELECT_ICON, XIAOMI_ICON);
    show();
    EventMgr.inst.on(Evt.UI_SHOW, () => isAlone() || AdMgr.inst.hideBoxIcon(XIAOMI_ICON), this.view);
    EventMgr.inst.on(Evt.UI_HIDE, () => isAlone() && show(), this.view);
  }

  private openOnWeChat(): void {
    AdMgr.inst.showBannerAd(Ad.BANNER, false);
    EventMgr.inst.on(Evt.WX_CUSTOM_AD_STATUS, (entry, shown) => this.standIn(entry, shown), this.view);
    const ownGames = getLimitConfig().dcgm;
    for (const list of [this.left, this.right]) {
      if (ownGames) list.show();
      else list.hide();
    }
    placeCustomAds(this.view, CUSTOM_ADS_BELOW_COINS);
  }

  /** Our own games take the place of an ad that fails. */
  private standIn({ data }: CustomAdEntry, shown: boolean): void {
    const list = { [Ad.CUSTOM_MAIN_LEFT]: this.left, [Ad.CUSTOM_MAIN_RIGHT]: this.right }[data.adUnitId];
    if (shown) list?.hide();
    else if (!list?.isShown) list?.show();
  }
}

/** The smaller menu places ads on WeChat only. Still to come: one of our own games in the place of the left ad. */
export class SmallMenuAds {
  constructor(private readonly menu: Menu) {}

  open(): void {
    if (App.CHANNEL !== Channel.WX) return;
    AdMgr.inst.showBannerAd(Ad.BANNER, false);
    placeCustomAds(this.menu, CUSTOM_ADS_BELOW_COINS_OF_SMALL_MENU);
  }
}

/** Unless the operator wants our own games there. */
function placeCustomAds(menu: Menu, belowCoins: number): void {
  if (getLimitConfig().dcgm || !hasCustomAds()) return;
  WxCustomAdMgr.inst.initMainViewCustoms(hostPointOf(below(menu.ui.coin, belowCoins)));
  EventMgr.inst.fire(Evt.CHECK_MAIN_CUSTOM_AD, true);
}

/** A column of our other games below the counters, which shows other ones from time to time. */
class MenuList extends PromotionList {
  private refill = 0;

  constructor(
    private readonly menu: MainView,
    private readonly side: 'left' | 'right',
  ) {
    super(menu, 'KavoAdItemListVertical');
  }

  override show(): void {
    super.show();
    TimerMgr.inst.remove(this.refill);
    this.refill = TimerMgr.inst.once(LIST.refillSeconds, () => this.show(), this.menu);
  }

  override hide(): void {
    super.hide();
    TimerMgr.inst.remove(this.refill);
  }

  protected attach(node: Node): void {
    const x = this.side === 'left' ? LIST.margin : App.VIEW_WIDTH - node.width;
    const place = this.menu.node.toLocal({ x, y: below(this.menu.ui.coin, LIST.belowCoins).y });
    node.scale = LIST.scale;
    node.setPosition(place.x, place.y);
    this.menu.node.add(node);
  }

  protected arrange(): number {
    return LIST.games;
  }
}

/** The point of the screen so far below a node's lower left corner. */
function below(node: Node, distance: number): Point {
  const { x, y } = topLeft(node);
  return { x, y: y - node.height - distance };
}
