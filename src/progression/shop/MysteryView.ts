/*
 * Runs a shop with tabs, where building vouchers cost coins or a video and a separate list
 * upgrades skills. `showTab` chooses the goods and lays out the page, and `refresh` fills the rows
 * from them. `items` and `rows` are matched by index, so a purchase looks its item up at the
 * moment of the tap. Changed numbers and prices reach the screen through the UPDATE_PROP event,
 * which calls `refresh` again.
 */
import { offerAnew } from '../../ads/reward/RewardVideoRequest';
import { getCurrentProp } from '../../app/purse';
import { BuildingType, BundleName, Mp3Key, PropType } from '../../foundation/define/Const';
import { GameModeType } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { Report } from '../../foundation/define/Report';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { Utils } from '../../foundation/utils/Utils';
import { showBuilding } from '../../game_scene/dialogs/shopCards';
import { MapMgr } from '../../offline/map/MapMgr';
import { SdkMgr } from '../../platform/sdk/SdkMgr';
import { BuildingMgr } from '../../tables/BuildingMgr';
import type { BuildingConfig } from '../../tables/BuildingTable';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { DropIn } from '../../ui/motions/DropIn';
import { TickingNumber } from '../../ui/motions/TickingNumber';
import { propFlyAnimation } from '../../ui/nodes/flights';
import { setLabel } from '../../ui/nodes/labels';
import { updateVideoIcon } from '../../ui/nodes/pictures';
import { setOpen } from '../../ui/nodes/properties';
import { showEach } from '../../ui/nodes/showEach';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { ClosableView } from '../../ui/views/ClosableView';
import { type Slot, slotsOf } from '../../ui/views/slots';
import { cheer, jump } from '../cheer';
import { SkillList } from './SkillList';

type Row = Slot<'MysteryView'>;

/**
 * Pairs each button with its tab. Both the click handlers and the open state are made from this
 * list, and the Kill tab is the one that shows skills instead of goods.
 */
const TABS = [
  ['btnHighTech', BuildingType.HighTech],
  ['btnBlackTech', BuildingType.BlackTech],
  ['btnMystery', BuildingType.Mystery],
  ['btnKill', BuildingType.Kill],
] as const;
/** The pedlar's crates stand where the last row would be. */
const ROWS_ABOVE_CRATES = 2;
/** More of them get smaller. */
const FULL_SIZED_ROWS = 3;
const FLYING_COINS = 4;

/** The pedlar's stall: three tabs of vouchers for the special buildings, and one for the special skills. */
export class MysteryView extends ClosableView<'MysteryView', UI.MYSETERY_VIEW> {
  static readonly viewName = 'MysteryView';
  static readonly picturesToAwait = () => [];

  /**
   * A fixed set of slots that every voucher tab reuses: `rows[i]` shows `items[i]`.
   */
  private rows: readonly Row[] = [];
  private skills!: SkillList;
  private coins!: TickingNumber;
  private items: readonly BuildingConfig[] = [];

  protected override onCreate(): void {
    this.coins = new TickingNumber(this.ui.labCoin);
    this.rows = slotsOf(this.ui.goods);
    this.skills = new SkillList(this.ui.skills);
  }

  protected override initButton(): void {
    for (const [name, tab] of TABS) this.addClick(this.ui[name], () => this.showTab(tab));
    // The handler is bound to the row and not to an item, because the row's item changes with the
    // tab.
    for (const row of this.rows) this.addClick(row.ui.btnBuy, () => this.buy(row));
    for (const row of this.skills.rows) this.addClick(row.ui.btnUpgrade, () => this.skills.upgrade(row, this.opening));
  }

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.UPDATE_PROP, this.refresh, this);
  }

  protected override onInit(tab = BuildingType.HighTech): void {
    // The goods are those of the normal mode, whatever was played last. Every game loads its own table again.
    MapMgr.inst.setGameMode(GameModeType.NORMAL);
    // Must come after the mode is set and before `showTab`, which asks this table for its goods.
    BuildingMgr.inst.init();
    // The counter gets the present amount first, so the `tickTo` that follows through `showTab`
    // has no difference to count.
    this.coins.show(getCurrentProp().coin);
    this.showTab(tab);
  }

  private showTab(chosen: BuildingType): void {
    const { ui } = this;
    for (const [name, tab] of TABS) setOpen(ui[name], tab === chosen);
    const isSkills = chosen === BuildingType.Kill;
    // Empty on the skills tab, so that `refresh` has no goods to draw there and `buy` finds no
    // item.
    this.items = isSkills ? [] : BuildingMgr.inst.getShopTypeData(chosen);
    ui.skills.active = isSkills;
    ui.goods.active = !isSkills;
    // Three goods or fewer keep full size, four shrink to 0.75 and five to 0.6. An empty list
    // divides by zero, which gives Infinity, and the minimum turns that into 1.
    ui.goods.scale = Math.min(1, FULL_SIZED_ROWS / this.items.length);
    // The skills tab must be ruled out by itself: its empty list would pass the test for two rows
    // or fewer.
    ui.crates.active = !isSkills && this.items.length <= ROWS_ABOVE_CRATES;
    setLabel(ui.labTalk, isSkills ? Lg.MYSTERY.ABOUT_SKILLS : Lg.MYSTERY.ABOUT_VOUCHERS);
    offerAnew(ui.goods);
    // Comes after `items` is replaced, or the rows would still show the goods of the tab before,
    // and ahead of the drop-in, which then moves rows that are already filled.
    this.refresh();
    if (isSkills) this.skills.show();
    else ui.goods.get(DropIn)?.play();
  }

  private refresh(): void {
    this.coins.tickTo(getCurrentProp().coin);
    showEach(this.rows, this.items, drawItem);
  }

  private buy(row: Row): void {
    const item = this.items[this.rows.indexOf(row)];
    if (!item) return;
    const buildings = BuildingMgr.inst;
    // A price of 0 means that the voucher is had for a video and not for coins.
    if (!buildings.getVoucherPrice(item.id)) {
      const pay = (): void => {
        buildings.setPropNum(item.id);
        // Reported inside the payment, so a video that pays nothing is not counted as a purchase.
        SdkMgr.inst.reportEvent(Report.SHOP_BUY, item.id);
      };
      return this.opening.purchase(row.ui.btnBuy, pay, () => this.showBought(item));
    }
    // `buyVoucher` both tries and pays: when it returns false, the player gets the refusal sound
    // and a toast, and neither the report nor the coin flight follows.
    if (!buildings.buyVoucher(item.id)) {
      AudioMgr.inst.playEffect(Mp3Key.REFUSE);
      return FlashTextMgr.toast(Lg.MYSTERY.NO_COIN);
    }
    SdkMgr.inst.reportEvent(Report.SHOP_BUY, item.id);
    propFlyAnimation(this.ui.imgCoin, this.ui.pedlar, PropType.COIN, FLYING_COINS);
    this.showBought(item);
  }

  /**
   * Only plays the motions; the counts and prices in the rows are left to `refresh`.
   */
  private showBought(item: BuildingConfig): void {
    cheer(this.ui.pedlar);
    // After a video another tab may be open.
    const row = this.rows[this.items.indexOf(item)];
    // If the item is not on the open tab, its index is -1 and there is no row, so only the pedlar
    // cheers.
    if (row) jump(row.ui.imgIcon);
  }
}

function drawItem({ ui }: Row, item: BuildingConfig): void {
  const price = BuildingMgr.inst.getVoucherPrice(item.id);
  const count = BuildingMgr.inst.getPropNum(item.id);
  showBuilding(item, ui.imgIcon, ui.labName, ui.labContent);
  setLabel(ui.labNum, `x${count}`);
  setLabel(ui.labOwned, Utils.fmt(Lg.MYSTERY.OWNED, count));
  setLabel(ui.labPrice, price);
  // With 100 coins a price of 120 is red and one of 100 still orange, as the exact amount is
  // enough. A price of 0 is green, and the two lines on `cost` and `forVideo` then swap the price
  // for the video sign.
  const colour = price > getCurrentProp().coin ? 'red' : price ? 'orange' : 'green';
  LoadMgr.inst.setSprite(ui.btnBuy, BundleName.COMMON, `button/${colour}`);
  ui.cost.active = price > 0;
  ui.forVideo.active = !price;
  updateVideoIcon(ui.imgVideo);
}
