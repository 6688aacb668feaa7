import { Ad } from '../../ads/AdDefine';
import { AdMgr } from '../../ads/AdMgr';
import { KavoAdData } from '../../ads/promotion/KavoAdData';
import { KavoAdItem } from '../../ads/promotion/KavoAdItem';
import type { KavoAdItemList } from '../../ads/promotion/KavoAdItemList';
import { hasCustomAds } from '../../ads/screens/customAds';
import { hostPointOf, topLeft } from '../../ads/screens/hostPlaces';
import { PromotionList } from '../../ads/screens/PromotionList';
import type { CustomAdEntry } from '../../ads/weChat/CustomAd';
import { WxCustomAdMgr } from '../../ads/weChat/WxCustomAdMgr';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { BundleName } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { Menu } from './MainMenu';
import type { MainView } from './MainView';

/** By this type Xiaomi knows its icon of another game. */
const XIAOMI_ICON = 150;
/** The settings have their button there, and the ads begin below it. */
const CUSTOM_ADS_BELOW_COINS = 110;
const CUSTOM_ADS_BELOW_COINS_OF_SMALL_MENU = 120;
const ITEM_BELOW_COINS = 130;
const ABOVE_MENU = 1024;
/** The title's size where something lies on both sides of it. */
const NARROW_TITLE = 0.84;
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
    if (App.menus.gameBox === 'icons') this.showHostIcon();
    if (App.ads.areCustom) this.showCustomAds();
  }

  close(): void {
    if (App.menus.gameBox === 'icons') AdMgr.inst.hideBoxIcon(XIAOMI_ICON);
  }

  /** The host draws its icon above all screens, so it goes while another lies over the menu. */
  private showHostIcon(): void {
    const isAlone = (): boolean => ViewMgr.inst.getShowRecords().length === 1;
    const show = (): void => AdMgr.inst.showBoxIcon(Ad.ELECT_ICON, XIAOMI_ICON);
    show();
    EventMgr.inst.on(Evt.UI_SHOW, () => isAlone() || AdMgr.inst.hideBoxIcon(XIAOMI_ICON), this.view);
    EventMgr.inst.on(Evt.UI_HIDE, () => isAlone() && show(), this.view);
  }

  private showCustomAds(): void {
    EventMgr.inst.on(Evt.WX_CUSTOM_AD_STATUS, (entry, shown) => this.standIn(entry, shown), this.view);
    const ownGames = getLimitConfig().dcgm;
    if (ownGames) leaveRoomBesideTitle(this.view, false);
    for (const list of [this.left, this.right]) {
      if (ownGames) list.show();
      else list.hide();
    }
    placeCustomAds(this.view, CUSTOM_ADS_BELOW_COINS);
  }

  /** Our own games take the place of an ad that fails. */
  private standIn({ data }: CustomAdEntry, shown: boolean): void {
    const list = { [Ad.CUSTOM_MAIN_LEFT]: this.left, [Ad.CUSTOM_MAIN_RIGHT]: this.right }[data.adUnitId];
    if (list) leaveRoomBesideTitle(this.view, shown);
    if (shown) list?.hide();
    else if (!list?.isShown) list?.show();
  }
}

/** The smaller menu places ads on WeChat only, and one of our own games where the left one is missing. */
export class SmallMenuAds {
  private readonly game: MenuGame;

  constructor(private readonly menu: Menu) {
    this.game = new MenuGame(menu);
  }

  open(): void {
    if (!App.ads.areCustom) return;
    const standIn = ({ data }: CustomAdEntry, shown: boolean): void => {
      if (data.adUnitId !== Ad.CUSTOM_MAIN_LEFT) return;
      if (shown === this.game.isShown) this.game.show(!shown);
      leaveRoomBesideTitle(this.menu, shown);
    };
    EventMgr.inst.on(Evt.WX_CUSTOM_AD_STATUS, standIn, this.menu);
    this.game.show(Boolean(getLimitConfig().dcgm));
    placeCustomAds(this.menu, CUSTOM_ADS_BELOW_COINS_OF_SMALL_MENU);
  }

  close(): void {}
}

function leaveRoomBesideTitle({ ui }: Menu, isNeeded: boolean): void {
  ui.heading.scale = isNeeded ? NARROW_TITLE : 1;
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
    const left = this.side === 'left' ? LIST.margin : App.VIEW_WIDTH - node.width;
    const x = left + node.anchorX * node.width * LIST.scale;
    const place = this.menu.node.toLocal({ x, y: below(this.menu.ui.coin, LIST.belowCoins).y });
    node.scale = LIST.scale;
    node.setPosition(place.x, place.y);
    this.menu.node.add(node);
  }

  protected arrange(list: KavoAdItemList): number {
    // The menu knows by now which of its buttons this channel has.
    const games = this.roomFor(LIST.games, list, false);
    if (games > 0) leaveRoomBesideTitle(this.menu, true);
    return games;
  }
}

/** One of our other games below the coins, and another one from time to time. */
class MenuGame {
  private item: KavoAdItem | undefined;
  private isWanted = false;
  private refill = 0;

  constructor(private readonly menu: Menu) {}

  get isShown(): boolean {
    return this.item?.isShow() ?? false;
  }

  show(isWanted: boolean): void {
    this.isWanted = isWanted;
    TimerMgr.inst.remove(this.refill);
    if (!isWanted) return this.item?.hide();
    const game = KavoAdData.getKavoAdData();
    // Most runs never get any games from the operator.
    if (!game) return;
    this.refill = TimerMgr.inst.once(LIST.refillSeconds, () => this.show(true), this.menu);
    if (!this.item) return LoadMgr.inst.loadPrefab(BundleName.GAME, 'KavoAdItem', (node) => this.adopt(node));
    this.item.init(game);
    this.item.show();
  }

  private adopt(node: Node): void {
    const item = node.get(KavoAdItem);
    if (!item || this.item || !this.menu.isValid) return node.destroy();
    this.item = item;
    const { coin } = this.menu.ui;
    const { x, y } = this.menu.node.toLocal(below(coin, ITEM_BELOW_COINS + node.height / 2));
    node.setPosition(x + coin.width, y);
    node.z = ABOVE_MENU;
    node.active = false;
    this.menu.node.add(node);
    item.ctrlNameActive(false);
    if (this.isWanted && this.menu.node.active) this.show(true);
  }
}

/** The point of the screen so far below a node's lower left corner. */
function below(node: Node, distance: number): Point {
  const { x, y } = topLeft(node);
  return { x, y: y - node.height - distance };
}
