import { BuildingType } from '../../../../../src/foundation/define/const/kinds';
import { BUILD } from '../../../../../src/foundation/define/game/buildings';
import { inUnits } from '../../../schema/online/units';
import { type BuildingRow, group, lines } from '../../pieces/buildings';
import { climb, priceAt } from '../../pieces/furniture';
import { at, type Curve, tidy } from '../../pieces/numbers';

/** The curves go by level. */
export interface ScatterTowers {
  /** To each ghost that a volley hits. */
  readonly damage: Curve;
  readonly targets: Curve;
  readonly coins: Curve;
  readonly energy: Curve;
  /** The most that a player may have. */
  readonly limit: number;
}

const NAMES = ['洒水壶', '花洒', '泡泡机', '彩带筒', '烟花桶', '流星雨'];
const RELOAD_SECONDS = 1.5;
const RANGE = 5;

/** The duel's answer to a crowd at the door. */
export function scatterTowers({ limit, ...curves }: ScatterTowers): BuildingRow[] {
  const levels = climb(NAMES, (level) => {
    const damage = tidy(at(curves.damage, level));
    const targets = Math.round(at(curves.targets, level));
    return {
      des: lines(`伤害${damage}，一次打${targets}个`, '雨露均沾，谁也别抢'),
      res: `scatter/${level}`,
      bullet_res: `bullet/scatter${level}`,
      anim: 'cannonIdle',
      attack_anim: 'gadgetAttack',
      attack: damage,
      attack_speed: inUnits(RELOAD_SECONDS),
      att_pram: `1_${targets}`,
      range: RANGE,
      price: { coins: priceAt(curves.coins, level), energy: priceAt(curves.energy, level) },
    };
  });
  return group(BUILD.TOWER_SCATTER, levels, { tab: BuildingType.Basic, limit });
}
