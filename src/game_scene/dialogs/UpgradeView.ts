import { requestVideo } from '../../ads/reward/RewardVideoRequest';
import { BundleName } from '../../foundation/define/Const';
import { BUILD } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { GuideStep } from '../../offline/map/GuideMarks';
import { isAtTop, offersFreeUpgrade, refundOf, sell, upgrade, upgradeForVideo } from '../../offline/orders/building';
import { GuideMgr } from '../../shell/guide/GuideMgr';
import { setLabel } from '../../shell/nodes/labels';
import { BuildingMgr } from '../../tables/BuildingMgr';
import type { BuildingConfig } from '../../tables/BuildingTable';
import { ShopDialog } from './ShopDialog';
import { besidePrice, paintButton, showBuilding, showPrice } from './shopCards';

/** What the tutorial wants raised, by its steps. */
const TUTORIAL_UPGRADES: Readonly<Partial<Record<number, BUILD>>> = {
  [GuideStep.BED]: BUILD.BED,
  [GuideStep.DOOR]: BUILD.DOOR,
};

/** One of the player's buildings: its next level for a price, a door's for a video, and its sale. */
export class UpgradeView extends ShopDialog<'UpgradeView', UI.UPGRADE_VIEW> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'UpgradeView';

  private _building!: BuildingBase;

  protected override onCreate(): void {
    this.updateVideoIcon(this.ui.btnUpgrade2);
  }

  /** A tap on anything else falls through to the backdrop. */
  protected override initButton(): void {
    const { imgMask, btnClose, btnUpgrade, btnUpgrade2, btnSale } = this.ui;
    for (const button of [imgMask, btnClose]) this.addClick(button, this.onClose);
    this.addClick(btnUpgrade, this.clickUpgrade);
    this.addClick(btnUpgrade2, this.clickUpgrade2);
    this.addClick(btnSale, this.clickSale);
  }

  protected override initEvent(): void {
    super.initEvent();
    const follow = (building: BuildingBase): void => {
      if (building === this._building) this.updateShow();
    };
    EventMgr.inst.on(Evt.UPGRADE_BUILDING, follow, this);
  }

  protected override onInit(building: BuildingBase): void {
    this._building = building;
    if (building.room !== this.map.mine?.room) this.close();
  }

  /** Only its own finger: the game may have put up the next one already. */
  protected override onClosed(): void {
    this.map.isUpgradePause = false;
    super.onClosed();
    GuideMgr.inst.addFinger(this.ui.btnUpgrade, false);
  }

  protected updateShow(): void {
    const { ui, map, _building: building } = this;
    const isTop = isAtTop(building);
    const row = building.getNextLevelConfig() ?? building.config;
    showBuilding(row, ui.imgIcon, ui.labName, ui.labContent);
    setLabel(ui.labNeed, isTop ? '' : this.lackingFor(row));
    ui.labMaxLevel.active = isTop;
    ui.price.active = !isTop;
    showPrice(ui.price, row.costs);
    paintButton(ui.btnUpgrade, building.canUpgrade(map.mine) ? 'orange' : 'grey');

    ui.upgrade2.active = offersFreeUpgrade(map, building);
    if (ui.upgrade2.active) showBuilding(row, ui.imgIcon21, ui.labName2, ui.labContent2);
    paintButton(ui.btnUpgrade2, isTop ? 'grey' : 'green');

    const refund = refundOf(building);
    ui.sale.active = refund.length > 0;
    showPrice(ui.refund, refund);

    const guide = GuideMgr.inst;
    const isNextStep = map.isGuideMode && TUTORIAL_UPGRADES[guide.startId] === building.group_id;
    guide.addFinger(ui.btnUpgrade, isNextStep, besidePrice(ui.btnUpgrade));
  }

  /** Why the button is grey although the player may have the price. */
  private lackingFor({ levelup_need_id: id }: BuildingConfig): string {
    const needed = BuildingMgr.inst.getBuildingByID(id);
    return needed && !this.map.mine?.ownsAtLeast(id) ? Lg.BUILD.NEEDS + needed.name : '';
  }

  private clickUpgrade(): void {
    const building = this._building;
    const hasRisen = upgrade(this.map, building);
    if (hasRisen || building.isKilled) this.close();
    if (hasRisen) this.tryUpgradeJump(building);
  }

  /** The door gets its level even if the dialog has closed before the video's end. */
  private clickUpgrade2(): void {
    const door = this._building;
    const close = this.opening.guard(() => this.close());
    const watched = (hasRisen: boolean): void => {
      close();
      if (hasRisen) this.tryUpgradeJump(door);
    };
    upgradeForVideo(this.map, door, (answered) => requestVideo(this.ui.btnUpgrade2, answered), watched);
    if (door.isKilled) close();
  }

  private clickSale(): void {
    this.opening.answer(() => sell(this.map, this._building));
  }
}
