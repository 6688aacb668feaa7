import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { mayOfferRoulette } from '../../offline/orders/building';
import { COUNTER_ROOM } from '../../offline_scene/map/hud/Counters';
import type { PrefabName } from '../../shell/views/binding';
import { ViewMgr } from '../../shell/views/ViewMgr';
import type { Purse } from '../../tables/costs';
import { writeDigits } from '../hud/showing';
import { GameDialog } from './GameDialog';

/**
 * A dialog in which the player spends while the game goes on. It darkens the HUD, so it shows his purse itself, and its
 * buttons light up as soon as he has earned their price.
 */
export abstract class ShopDialog<Name extends PrefabName, Key extends UI> extends GameDialog<Name, Key> {
  /** What the counters show. A ghost has only coins. */
  protected readonly purse: Purse = { coin: 0, energy: 0 };

  override update(dt: number): void {
    super.update(dt);
    if (this.isClosed()) return;
    if (this.coin !== this.purse.coin || this.energy !== this.purse.energy) this.showPurse();
  }

  /** Fills in what may have changed since the dialog opened. */
  protected abstract updateShow(): void;

  /** A sleeper who has turned into a ghost has nothing left to build. */
  protected override initEvent(): void {
    super.initEvent();
    EventMgr.inst.on(Evt.JOIN_GHOST, this.close, this);
  }

  protected override onShown(): void {
    super.onShown();
    this.showPurse();
  }

  protected tryUpgradeJump(building: BuildingBase): void {
    if (mayOfferRoulette(this.map, building)) ViewMgr.inst.show(UI.UPGRADE_JUMP_VIEW, building);
  }

  private get coin(): number {
    const { mineGhost, actions } = this.map;
    return Math.floor(mineGhost ? actions.getGhostCoin() : actions.getCoin());
  }

  private get energy(): number {
    return Math.floor(this.map.actions.getEnergy());
  }

  private showPurse(): void {
    const { purse } = this;
    const { labCoin, labStamina } = this.entries;
    purse.coin = this.coin;
    purse.energy = this.energy;
    if (labCoin) writeDigits(labCoin, purse.coin, COUNTER_ROOM);
    if (labStamina) writeDigits(labStamina, purse.energy, COUNTER_ROOM);
    this.updateShow();
  }
}
