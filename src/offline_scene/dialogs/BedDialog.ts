import { UI } from '../../foundation/define/UIDefine';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { mayOfferRoulette } from '../../offline/orders/building';
import { sleeper } from '../../offline/orders/player';
import type { Purse } from '../../offline/tables/costs';
import type { PrefabName } from '../../shell/views/binding';
import { ViewMgr } from '../../shell/views/ViewMgr';
import { GameDialog } from './GameDialog';

/** A dialog in which the player spends from his bed. The game goes on behind it, and it follows what he earns. */
export abstract class BedDialog<Name extends PrefabName, Key extends UI> extends GameDialog<Name, Key> {
  /** What the player had when the dialog last looked. */
  protected readonly purse: Purse = { coin: 0, energy: 0 };

  override update(): void {
    super.update();
    if (!this.isClosed() && this.readPurse()) this.updateShow();
  }

  /** Fills in what may have changed since the dialog opened. */
  protected abstract updateShow(): void;

  protected override isOutdated(): boolean {
    return super.isOutdated() || !sleeper(this.map);
  }

  /** True when it holds something else than before. */
  protected readPurse(): boolean {
    const { purse, map } = this;
    const coin = map.actions.getCoin();
    const energy = map.actions.getEnergy();
    if (coin === purse.coin && energy === purse.energy) return false;
    purse.coin = coin;
    purse.energy = energy;
    return true;
  }

  protected tryUpgradeJump(building: BuildingBase): void {
    if (mayOfferRoulette(this.map)) ViewMgr.inst.show(UI.UPGRADE_JUMP_VIEW, building);
  }
}
