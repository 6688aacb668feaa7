import { BUILD } from '../../../../../src/foundation/define/game/buildings';
import { helpsOnline, type OnlineTable } from '../../../schema/online/buildings';
import { inUnits } from '../../../schema/online/units';
import { type BuildingRow, lines } from '../../pieces/buildings';
import { type Economy, furniture } from '../../pieces/furniture';

/** Where a gadget's trick isn't quite what it is offline. */
const TEXTS: Readonly<Record<number, string | undefined>> = {
  [BUILD.ATK_SPEED]: lines('所有炮台装弹快一倍', '咚咚咚，都别偷懒'),
  [BUILD.LOOKOUT]: lines('全屋射程增加1格', '走廊那头也看得见'),
};

/** The usual buildings for one of the online tables. What does nothing in that room keeps its row, but isn't on sale. */
export function onlineFurniture(table: OnlineTable, economy: Economy): BuildingRow[] {
  const isOfUse = helpsOnline(table);
  return furniture(economy, () => true).map((row) => {
    const { group_id: group = 0, attack_speed: reloadMs } = row;
    return {
      ...(isOfUse(group) ? row : withoutOffer(row)),
      ...(reloadMs && { attack_speed: inUnits(reloadMs / 1000) }),
      des: TEXTS[group] ?? row.des,
    };
  });
}

function withoutOffer({ built_type, shop_type, shop_price, initial_num, sold, ...row }: BuildingRow): BuildingRow {
  return row;
}
