/*
 * Shows one building with its next level, that level's price, a free level where the game has one,
 * and the refund for selling it. A redraw asks the game anew for what is lacking, affordable or
 * free, and it runs when the dialog is shown, when the purse changes and when this building rises
 * by other means. A paid upgrade goes through the inherited order lock, and its news closes the
 * dialog. The video upgrade bypasses that lock and closes the dialog by its own callback.
 */
import { requestVideo } from '../../ads/reward/RewardVideoRequest';
import { GuideMgr } from '../../app/guide/GuideMgr';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import type { ParamsOf } from '../../foundation/define/ViewParams';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { PlayedBuilding } from '../playedThings';
import { ShopDialog } from './ShopDialog';
import { besidePrice, markLacking, paintButton, showBuilding, showPrice, withGains } from './shopCards';

/** One of the player's buildings: its next level for a price, a door's for a video, and its sale. */
export class UpgradeView extends ShopDialog<'UpgradeView', UI.UPGRADE_VIEW> {
  static readonly viewName = 'UpgradeView';

  private _building!: PlayedBuilding;

  protected override onCreate(): void {
    this.updateVideoIcon(this.ui.btnUpgrade2);
  }

  /** A tap on anything else falls through to the backdrop. */
  protected override initButton(): void {
    const { btnUpgrade, btnUpgrade2, btnSale } = this.ui;
    this.addClick(btnUpgrade, this.clickUpgrade);
    this.addClick(btnUpgrade2, this.clickUpgrade2);
    this.addClick(btnSale, this.clickSale);
  }

  protected override initEvent(): void {
    super.initEvent();
    const follow = (building: PlayedBuilding): void => {
      // News of other buildings is ignored. If an order from here is pending, closeOver closes the
      // dialog and offers more; otherwise the building rose by other means, and a redraw is
      // enough.
      if (building === this._building && !this.closeOver(building)) this.updateShow();
    };
    this.game.on('buildingRaised', follow, this);
    this.game.on('buildingGone', this.onGone, this);
  }

  protected override onInit(...[building]: ParamsOf<UI.UPGRADE_VIEW>): void {
    this._building = building;
    // The building may have ceased to be in the player's room before the dialog came up.
    if (!this.game.isInOwnRoom(building)) this.close();
  }

  /** Only its own finger: the game may have put up the next one already. */
  protected override onClosed(): void {
    this.game.goOn();
    super.onClosed();
    GuideMgr.inst.addFinger(this.ui.btnUpgrade, false);
  }

  protected updateShow(): void {
    const { ui, game, _building: building } = this;
    const isTop = building.config.level >= building.config.max_level;
    // With no next level the building's own row stands in. Its figures then equal the current
    // ones, so withGains adds nothing to the description.
    const row = building.getNextLevelConfig() ?? building.config;
    const des = withGains(building.config.des, row.des);
    showBuilding(row, ui.imgIcon, ui.labName, ui.labContent, des);
    // Why the button is grey although the player may have the price.
    const lacking = isTop ? undefined : game.lackingFor(building);
    setLabel(ui.labNeed, lacking ? Lg.BUILD.NEEDS + lacking : '');
    ui.labMaxLevel.active = isTop;
    ui.price.active = !isTop;
    showPrice(ui.price, row.costs);
    markLacking(ui.price, row.costs, this.purse);
    // Follows canRaise and not the price alone, so a full purse can still meet a grey button;
    // labNeed then names what is lacking.
    paintButton(ui.btnUpgrade, game.canRaise(building) ? 'orange' : 'grey');

    ui.upgrade2.active = game.hasFreeLevel(building);
    // The second card repeats the same row and description, and is filled only while it shows.
    if (ui.upgrade2.active) showBuilding(row, ui.imgIcon21, ui.labName2, ui.labContent2, des);
    paintButton(ui.btnUpgrade2, isTop ? 'grey' : 'green');

    const refund = game.refundOf(building);
    // An empty refund means that there is nothing to sell for, so the whole sale part is hidden.
    ui.sale.active = refund.length > 0;
    showPrice(ui.refund, refund);

    // Asked on each redraw, so the tutorial's finger comes and goes with the lesson.
    const isNextLesson = game.isNextLesson('upgrade', row.group_id);
    GuideMgr.inst.addFinger(ui.btnUpgrade, isNextLesson, besidePrice(ui.btnUpgrade));
  }

  private onGone(building: PlayedBuilding): void {
    if (building !== this._building) return;
    this.close();
    FlashTextMgr.toast(Lg.BUILD.IS_DESTROYED);
  }

  private clickUpgrade(): void {
    const building = this._building;
    this.order(() => this.game.upgrade(building));
    // A building that has been destroyed can't be upgraded here any more, so the dialog doesn't
    // stay for another try.
    if (building.isKilled) this.close();
  }

  /** The door gets its level even if the dialog has closed before the video's end. */
  private clickUpgrade2(): void {
    // Kept in a constant because the field is overwritten when the dialog opens for another
    // building, which may happen before the video ends.
    const door = this._building;
    const { game } = this;
    const close = this.opening.guard(() => this.close());
    const watched = (hasRisen: boolean): void => {
      close();
      // More is offered only if the door has really risen; the dialog closes either way.
      if (hasRisen) game.offerMore(door);
    };
    game.upgradeForVideo(door, (answered) => requestVideo(this.ui.btnUpgrade2, answered), watched);
    if (door.isKilled) close();
  }

  private clickSale(): void {
    this.opening.answer(() => this.game.sell(this._building));
  }
}
