/*
 * Fills a fixed set of cards with the buildings of one tab and orders the chosen one for the
 * player's cell. Opening the dialog fixes the cell and the tabs, and picking a tab fixes the rows;
 * taps then find their row by the card's index. What depends on purse, vouchers and count is
 * redrawn apart from the rest. A row that lacks its voucher leads to a video instead of an order.
 */
import { offerAnew } from '../../ads/reward/RewardVideoRequest';
import { GuideMgr } from '../../app/guide/GuideMgr';
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import type { Cell } from '../../foundation/grid/Cell';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { BuildingMgr } from '../../tables/BuildingMgr';
import type { BuildingConfig } from '../../tables/BuildingTable';
import { shortfall } from '../../tables/costs';
import { Cascade } from '../../ui/motions/Cascade';
import { setLabel } from '../../ui/nodes/labels';
import { type Binding, bind } from '../../ui/views/binding';
import type { PlayedBuilding } from '../playedThings';
import { ShopDialog } from './ShopDialog';
import { besidePrice, lookOfTab, markLacking, paintButton, showBuilding, showPrice } from './shopCards';

type Item = Binding<'BuildingView'>;

/** The menu of what can be built on the free cell that the player has tapped. */
export class BuildingView extends ShopDialog<'BuildingView', UI.BUILDING_VIEW> {
  static readonly viewName = 'BuildingView';

  private cards: readonly Node[] = [];
  /**
   * `items[i]` is the binding of `cards[i]`, and both show `_data[i]`, so the three must keep the
   * same order.
   */
  private items: Item[] = [];
  /**
   * The building type of each tab, by the tab's index.
   */
  private _menuList: number[] = [];
  /** The rows of the tab that shows. */
  private _data: BuildingConfig[] = [];
  /** The cell that the dialog is about. */
  private site: Cell | undefined;

  protected override onCreate(): void {
    this.cards = [...this.ui.content.children];
    this.items = this.cards.map(bind<'BuildingView'>);
  }

  /**
   * The listeners hold an index and no row, so they stay right when a change of tab puts other
   * rows on the same cards.
   */
  protected override initButton(): void {
    for (const [i, tab] of this.ui.layoutMenuBg.children.entries()) this.addClick(tab, () => this.clickTitle(i));
    for (const [i, item] of this.items.entries()) this.addClick(item.btnBuilding, () => this.clickPurchase(i));
  }

  protected override initEvent(): void {
    super.initEvent();
    // Without a site nothing matches, as a building's coordinates never equal undefined. On a
    // match `closeOver` is asked first, and the plain `close` follows only if it declines.
    const follow = (building: PlayedBuilding): void => {
      const isHere = building.x === this.site?.x && building.y === this.site.y;
      // Somebody else may have taken the place.
      if (isHere && !this.closeOver(building)) this.close();
    };
    this.game.on('buildingAdded', follow, this);
  }

  protected override onInit(): void {
    this.site = this.game.chosenCell;
    this._menuList = BuildingMgr.inst.getBuiltTypeAll();
    for (const [i, tab] of this.ui.layoutMenuBg.children.entries()) {
      const type = this._menuList[i];
      // Tabs beyond the list of types are hidden: with three types, the fourth tab and those after
      // it go.
      tab.active = type !== undefined;
      if (type === undefined) continue;
      for (const face of tab.children) {
        setLabel(face.child('_label'), Lg.BUILD.BUILD_TYPE[type]);
        LoadMgr.inst.setSprite(face.child('_icon'), BundleName.COMMON, `icon/${lookOfTab(type).icon}`);
      }
    }
    this.clickTitle(0);
  }

  /** Only its own finger: the game may have put up the next one already. */
  protected override onClosed(): void {
    super.onClosed();
    for (const item of this.items) GuideMgr.inst.addFinger(item.btnBuilding, false);
  }

  /**
   * Touches only what can change while the tab stays the same. Icons, names and prices are set in
   * `clickTitle`, so this can be called again after a video without building the cards anew.
   */
  protected updateShow(): void {
    for (const [i, row] of this._data.entries()) {
      const item = this.items[i];
      if (item) this.updateItem(item, row);
    }
  }

  private clickTitle(index: number): void {
    const { layoutMenuBg, content } = this.ui;
    for (const [i, tab] of layoutMenuBg.children.entries()) {
      const chosenLook = tab.child('_on');
      if (chosenLook) chosenLook.active = i === index;
    }
    offerAnew(content);
    const type = this._menuList[index];
    // A tab without a type gives no rows, which hides all cards below.
    this._data = type === undefined ? [] : BuildingMgr.inst.getBuiltTypeData(type);
    for (const [i, card] of this.cards.entries()) {
      const [item, row] = [this.items[i], this._data[i]];
      // Cards left over from a longer tab are hidden. Rows beyond the last card aren't shown.
      card.active = row !== undefined;
      if (!item || !row) continue;
      showBuilding(row, item.imgIcon, item.labName, item.labContent);
      showPrice(item.Layout, row.costs);
    }
    this.updateShow();
    content.get(Cascade)?.play();
  }

  private updateItem(item: Item, row: BuildingConfig): void {
    const { game } = this;
    const needsVideo = BuildingMgr.inst.lacksVoucher(row);
    const owned = game.countOwn(row.id);
    // A limit of 0 means no limit. With a limit of 2, the second building owned makes this true.
    const isAtLimit = row.built_limit !== 0 && owned >= row.built_limit;
    item.imgVideo.active = item.imgLock.active = needsVideo;
    item.Layout.active = !needsVideo;
    const isRefused = shortfall(this.purse, row.costs) !== undefined || isAtLimit;
    markLacking(item.Layout, row.costs, this.purse);
    // The lacking voucher goes before the refusal: the button is green even if coins are short or
    // the limit is reached, since a tap on it asks for the video and not for the building.
    if (needsVideo) paintButton(item.btnBuilding, 'green');
    else paintButton(item.btnBuilding, isRefused ? 'grey' : 'orange');

    item.imgNumBg.active = row.initial_num !== 0 && !needsVideo;
    setLabel(item.labNum, fmt(Lg.FREE_AD.COUNT, BuildingMgr.inst.getPropNum(row.id)));
    item.labBuildingNum.active = row.built_limit !== 0;
    setLabel(item.labBuildingNum, fmt(Lg.BUILD.COUNT, owned, row.built_limit));

    const isNextLesson = game.isNextLesson('build', row.group_id);
    // Also told when it is false, because the same button may have carried the finger for the row
    // of another tab.
    GuideMgr.inst.addFinger(item.btnBuilding, isNextLesson, besidePrice(item.btnBuilding));
  }

  private clickPurchase(index: number): void {
    const { game } = this;
    const [item, row] = [this.items[index], this._data[index]];
    if (!item || !row) return;
    // Asked again at the tap and before the cell, so a voucher can be earned even when no cell is
    // chosen.
    if (BuildingMgr.inst.lacksVoucher(row)) return this.earnVoucher(item, row);
    const cell = game.chosenCell;
    if (!cell) return this.close();
    // The cell may differ from the one at opening. `follow` compares new buildings with `site`, so
    // it has to be set before the order goes out.
    this.site = cell;
    // After a refusal the player may choose something else.
    this.order(() => game.build(row.id, cell));
  }

  /** A voucher outlasts the game, so it is the player's even if the dialog has closed before the video's end. */
  private earnVoucher(item: Item, row: BuildingConfig): void {
    // The first callback keeps the row that was tapped, whatever tab is open by then; the second
    // redraws the tab that shows at that moment.
    this.opening.purchase(
      item.btnBuilding,
      () => BuildingMgr.inst.setPropNum(row.id),
      () => this.updateShow(),
    );
  }
}
