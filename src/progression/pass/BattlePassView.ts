/*
 * Shows the gift road as a scrolling list beside an experience bar, and lets the player take gifts
 * or watch a video for an extra level. The state is in `BattlePassMgr`, and `Gift` works out from
 * it how a cell looks and whether it may be taken. A tap goes from `onGift` to `take`, directly or
 * through a video; `take` notes the gift, pays it, and then has `showTaken` celebrate it.
 * Experience that changes while the page is open comes back as an event that redraws the road.
 */
import { ProgressBar } from '../../engine/picture/ProgressBar';
import type { Node } from '../../engine/tree/Node';
import { stopTweens } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { ItemId } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { fmt } from '../../foundation/utils/texts';
import { List } from '../../ui/display/List';
import { itemFlyAnimation } from '../../ui/nodes/flights';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { bind } from '../../ui/views/binding';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { cheer, jump } from '../cheer';
import { ItemMgr } from '../items/ItemMgr';
import { PropBoxMgr } from '../items/PropBoxMgr';
import { BattlePassMgr } from './BattlePassMgr';
import { Gift } from './Gift';

const SCROLL_SECONDS = 0.2;

/** The road of gifts: lit as far as the player's experience reaches, with up to two gifts at each milestone. */
export class BattlePassView extends ClosableView<'BattlePassView', UI.BATTLE_PASS> {
  static override readonly bundleName = BundleName.BATTLE_PASS;
  static readonly viewName = 'BattlePassView';
  static override readonly isPage = true;
  static readonly picturesToAwait = () => [];

  private list!: List;
  /**
   * Maps a list index to a gift id. `drawLevel` and `showTaken` both depend on it matching the
   * list's items.
   */
  private ids: readonly number[] = [];

  override lateUpdate(): void {
    // The bar is moved by hand to follow the list's content, so that it stays level with the
    // milestones during scrolling.
    this.ui.barExp.y = this.list.content?.y ?? 0;
  }

  protected override onCreate(): void {
    this.list = this.ui.list.get(List) as List;
    this.list.itemRenderer = (item, index) => this.drawLevel(item, index);
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnTask, () => ViewMgr.inst.show(UI.BATTLE_PASS_TASK));
    this.addClick(this.ui.btnAddExp, this.onExtraLevel);
  }

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.REFRESH_BATTLE_PASS_LIST, this.drawRoad, this);
  }

  protected override onInit(): void {
    const pass = BattlePassMgr.inst;
    this.drawRoad();
    this.drawCounters();
    this.updateVideoIcon(this.ui.btnAddExp);
    this.list.scrollTo(0);
    const next = pass.getOffGetId();
    // From the top, the list glides to the first level that still holds a gift, reached or not.
    // With everything taken it stays at the top.
    if (next !== undefined) this.list.scrollTo(pass.getGiftIdxById(next) ?? 0, SCROLL_SECONDS);
  }

  /** The collection closes this screen too, just when pet coins have taken off. */
  protected override onClosed(): void {
    // Loops over a copy, since destroying an icon may change `children` on the way. Tweens stop
    // first, so that none goes on with a destroyed icon.
    for (const icon of [...this.ui.flyLayer.children]) {
      stopTweens(icon);
      icon.destroy();
    }
  }

  private drawRoad(): void {
    const pass = BattlePassMgr.inst;
    const { barExp } = this.ui;
    // The ids must be in place before `numItems` is set, because the renderer looks its level up
    // in them. The height is read after that, as it depends on the number of items.
    this.ids = pass.getBattlePassGiftIds();
    this.list.numItems = this.ids.length;
    barExp.height = this.list.content?.height ?? 0;
    const bar = barExp.get(ProgressBar) as ProgressBar;
    bar.length = barExp.height;
    // The share of the last level's experience: 300 of 600 fills half the bar.
    bar.progress = pass.getExp() / pass.getScoreMax();
    // At the end of the road its video would bring nothing.
    this.ui.btnAddExp.active = pass.getBtnAddExp() > 0 && !pass.isMax();
  }

  private drawLevel(item: Node, index: number): void {
    const level = BattlePassMgr.inst.getGiftCfgById(this.ids[index] ?? 0);
    item.active = level !== undefined;
    if (!level) return;
    const { labLevel, imgReached } = bind<'BattlePassView'>(item);
    setLabel(labLevel, level.score_lv);
    imgReached.active = BattlePassMgr.inst.isReached(level.id);
    // A `Gift` stores no state of its own: its look and turn are read from the manager on each
    // access, so the tap handler sees the present state and not that of the drawing.
    for (const gift of [new Gift(level, false), new Gift(level, true)]) {
      const cell = gift.cellIn(item);
      gift.draw(cell);
      this.addClick(cell, () => this.onGift(gift, cell));
    }
  }

  private drawCounters(): void {
    setLabel(this.ui.labCoin, ItemMgr.inst.getItemById(ItemId.COIN));
    setLabel(this.ui.labPetCoin, ItemMgr.inst.getItemById(ItemId.PET_COIN));
  }

  private onGift(gift: Gift, cell: Node): void {
    // The missing drop must be asked for first: such a gift has the look 'lock', and a tap on its
    // empty cell would otherwise promise something to unlock.
    if (!gift.drop || gift.look === 'get') return;
    if (gift.look === 'lock') FlashTextMgr.toast(fmt(Lg.BATTLE_PASS.UNLOCK_TIP, gift.level.id));
    else if (!gift.isNext) FlashTextMgr.toast(Lg.BATTLE_PASS.GET_TIPS);
    else if (gift.isSpecial) this.opening.purchase(cell, () => this.take(gift));
    else this.take(gift);
  }

  private take(gift: Gift): void {
    // Claiming comes before paying. After a video the gift may already have been taken, and then
    // nothing more is paid or shown.
    if (!gift.claim()) return;
    const rolled = ItemMgr.inst.getDropInfoById(gift.drop);
    const shown = this.opening.guard(() => this.showTaken(gift, rolled?.[0]));
    // Who has left during the video may be in a game by now, where no popup belongs.
    const isPopup = rolled?.[0] !== ItemId.COIN && !this.isClosed();
    gift.payOnce(() => {
      if (isPopup) PropBoxMgr.inst.showItemDrop([gift.drop], shown);
      else if (rolled) ItemMgr.inst.getDropRewardList([rolled]);
    });
    // With a popup, `shown` is handed over as its `done` and runs when it closes. Coins have no
    // popup, so their celebration starts here, after the payment.
    if (!isPopup) shown();
  }

  /** The cell is looked up anew: since the tap, the list may have given it to another level. */
  private showTaken(gift: Gift, itemId?: number): void {
    const { flyLayer, list, imgCoin, imgPetCoin } = this.ui;
    const item = this.list.itemOf(this.ids.indexOf(gift.level.id));
    const cell = item && gift.cellIn(item);
    if (cell) {
      gift.draw(cell);
      cheer(cell);
    }
    // Only these two items have a counter on this page to fly to.
    if (itemId !== ItemId.COIN && itemId !== ItemId.PET_COIN) return;
    const counter = itemId === ItemId.COIN ? imgCoin : imgPetCoin;
    // If the level has no cell in the list now, the icons start from the list itself. The counters
    // are redrawn in the callback, although the items are already the player's.
    itemFlyAnimation(flyLayer, cell ?? list, counter, itemId, () => {
      this.drawCounters();
      jump(counter);
    });
  }

  private onExtraLevel(): void {
    const { btnAddExp, btnTask } = this.ui;
    const show = (): void => {
      // Needed although the payment redraws the road: `takeExtraLevel` adds the experience first
      // and uses up the offer afterwards, so that redraw still finds the offer open and leaves the
      // button visible.
      btnAddExp.active = false;
      cheer(btnTask);
    };
    this.opening.purchase(btnAddExp, () => BattlePassMgr.inst.takeExtraLevel(), show);
  }
}
