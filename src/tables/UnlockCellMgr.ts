import { RewardType } from '../foundation/define/GameDefine';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { numbersOf } from './rows';
import { TableMgr } from './TableMgr';

export type RandomUnlockConfig = Readonly<RowOf<typeof Cfg.RandomUnlock>>;

/** The offline game's generator, or the seeded one of a lockstep game. */
export interface WeightedChance {
  randArrayByWeightIndex(weights: readonly number[]): number;
}

/** The columns that locked cells and eggs have in common. */
type RewardRow = Pick<
  RandomUnlockConfig,
  'gift_type' | 'weight1' | 'gold' | 'lightning' | 'monster_lv' | 'building_id' | 'weight2'
>;

/** The value is a number of coins or of energy, a ghost's level or a building's id. */
export type Reward = readonly [type: RewardType, value: number];

export function drawReward(chance: WeightedChance, row: RewardRow): Reward | undefined {
  const draw = (values: string, weights: string): number | undefined =>
    numbersOf(values, ';')[chance.randArrayByWeightIndex(numbersOf(weights, ';'))];
  switch (draw(row.gift_type, row.weight1)) {
    case RewardType.GOLD:
      return [RewardType.GOLD, row.gold];
    case RewardType.LIGHTNING:
      return [RewardType.LIGHTNING, row.lightning];
    case RewardType.GHOST:
      return [RewardType.GHOST, row.monster_lv];
    case RewardType.BUILDING:
      return [RewardType.BUILDING, draw(row.building_id, row.weight2) ?? 0];
    default:
      return undefined;
  }
}

/** What a locked cell turns out to hold. */
export class UnlockCellMgr extends TableMgr<RandomUnlockConfig> {
  declare static readonly inst: UnlockCellMgr;
  protected readonly table = Cfg.RandomUnlock;

  getIds(): number[] {
    return this.rows.map(({ id }) => id);
  }

  getRewardById(chance: WeightedChance, id: number): Reward | undefined {
    const row = this.getCfgById(id);
    return row && drawReward(chance, row);
  }
}
