import { FOG, GRID_OUT_CELLS, OBJ, RewardType } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Cell } from '../../foundation/grid/Cell';
import { Cfg } from '../../foundation/tables/Cfg';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { RandUtil } from '../../foundation/utils/RandUtil';
import { type Cost, parseCosts, pay } from '../../tables/costs';
import { rowsOf } from '../../tables/rows';
import { UnlockCellMgr } from '../../tables/UnlockCellMgr';
import { setAt } from './MapLayout';
import type { MapMgr } from './MapMgr';

/** The cells that the player has to open first: locked ones, which hold a surprise, and the boss map's fog. */
export class LockedCells {
  /** How many cells of fog were dug out. Each one is dearer than the last. */
  unclockCellCount = 0;

  constructor(private readonly map: MapMgr) {}

  /** What the next cell of fog costs; nothing when the table has no more prices. */
  get expansionPrice(): Cost[] | undefined {
    const row = rowsOf(Cfg.MapUnlock)[this.unclockCellCount];
    return row && parseCosts(row.consume);
  }

  unlockCell(cell: Cell): void {
    const { map } = this;
    if (!map.isUnlock(cell.x, cell.y)) return LogUtils.error('[MapMgr] no locked cell:', cell);
    map.board.setWalkCode(cell, OBJ.FLOOR);
    EventMgr.inst.fire(Evt.UNLOCK_CELL, cell.x, cell.y);
    const { mine } = map;
    const rewards = UnlockCellMgr.inst;
    const reward = mine && rewards.getRewardById(RandUtil, RandUtil.randArray(rewards.getIds()) ?? 0);
    if (!mine || !reward) return;
    const [type, value] = reward;
    const amount = value * (map.singleLevel + 1);
    if (type === RewardType.GOLD) mine.earnCoin(amount, cell);
    else if (type === RewardType.LIGHTNING) mine.earnEnergy(amount, cell);
    else if (type === RewardType.BUILDING) map.addBuilding(mine.roleIndex, value, cell);
  }

  /** Takes the price, without asking whether the player has it. */
  expandCell(cell: Cell): void {
    const { map, expansionPrice } = this;
    const { fogCells, clouds } = map.board.layout;
    const fog = map.getFogCell(cell.x, cell.y);
    if (!fog || !map.mine) return LogUtils.error('[MapMgr] no fog to dig out:', cell);
    if (!expansionPrice) return LogUtils.error('can not find unlock config:', this.unclockCellCount);
    pay(map.mine, expansionPrice);
    map.buildings.checkBuildingUpgrade();
    setAt(fogCells, cell, null);
    this.unclockCellCount++;
    EventMgr.inst.fire(Evt.CELL_FOG_TO_UNLOCk, cell);
    const cloud = clouds.get(fog.cloudid);
    if (cloud) EventMgr.inst.fire(Evt.CELL_FOG_REMOVE_CLOUD, cloud);
    for (const { x, y } of GRID_OUT_CELLS) {
      const beside = map.getFogCell(cell.x + x, cell.y + y);
      if (beside?.lock !== FOG.LOCK) continue;
      beside.lock = FOG.EXCAVATE;
      EventMgr.inst.fire(Evt.CELL_FOG_TO_EXCAVATE, cell.x + x, cell.y + y);
    }
  }
}
