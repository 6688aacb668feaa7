import { BUILD } from '../../../../../src/foundation/define/game/buildings';
import { gainsByLookout, IDLE_IN } from '../../../schema/online/buildings';
import { inUnits } from '../../../schema/online/units';
import { type BuildingRow, lines } from '../../pieces/buildings';
import { type Economy, furniture } from '../../pieces/furniture';

/** Where a gadget's trick isn't quite what it is offline. */
const TEXTS: Readonly<Record<number, string | undefined>> = {
  [BUILD.ATK_SPEED]: lines('所有炮台装弹快一倍', '咚咚咚，都别偷懒'),
};

/** The usual buildings for one of the online tables. What does nothing in that room keeps its row, but isn't on sale. */
export function onlineFurniture(table: keyof typeof IDLE_IN, economy: Economy): BuildingRow[] {
  const usual = furniture(economy);
  const texts: typeof TEXTS = { ...TEXTS, [BUILD.LOOKOUT]: lookoutText(usual) };
  return usual.map((row) => {
    const { group_id: group = 0, attack_speed: reloadMs } = row;
    return {
      ...(IDLE_IN[table].includes(group) ? withoutOffer(row) : row),
      ...(reloadMs && { attack_speed: inUnits(reloadMs / 1000) }),
      des: texts[group] ?? row.des,
    };
  });
}

/** It names the first cannon that it helps. */
function lookoutText(rows: readonly BuildingRow[]): string | undefined {
  const first = rows.find(({ group_id, range = 0 }) => group_id === BUILD.CANNON && gainsByLookout(range));
  return first && lines(`从${first.name}起，射程增加1格`, '走廊那头也看得见');
}

function withoutOffer({ built_type, shop_type, shop_price, initial_num, sold, ...row }: BuildingRow): BuildingRow {
  return row;
}
