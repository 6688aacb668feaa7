import { OBJ, RewardType } from '../../foundation/define/GameDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { Cell } from '../../foundation/grid/Cell';
import { drawReward } from '../../tables/UnlockCellMgr';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';

/** Opens a locked cell and gives what it holds. Of two players who open it at once, the first one gets that. */
export function actionUnlockCell(core: GameCore, role: Role, cell: Cell): void {
  if (!role.room || !core.board.isUnlock(cell.x, cell.y)) return;
  core.board.setCode(cell, OBJ.FLOOR);
  core.fire(GameEvent.UNLOCK_CELL, cell.x, cell.y);
  const row = core.rand.randArray(core.tables.unlockRewards);
  const [type, value = 0] = (row && drawReward(core.rand, row)) ?? [];
  const amount = value * (core.getWave + 1);
  switch (type) {
    case RewardType.GOLD:
      role.addCoin(amount);
      return core.fire(GameEvent.ADDCOIN, cell, amount);
    case RewardType.LIGHTNING:
      role.addEnergy(amount);
      return core.fire(GameEvent.ADDENERGY, cell, amount);
    case RewardType.BUILDING:
      core.construction.addBuilding(value, cell, role.room, role);
  }
}
