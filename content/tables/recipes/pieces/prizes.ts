import { RewardType } from '../../../../src/foundation/define/game/buildings';
import type { RowFor } from './numbers';

/** What an egg or a locked cell may hold. */
export interface Contents {
  /** The weights of the four kinds. */
  readonly odds: {
    readonly coins: number;
    readonly energy: number;
    readonly building: number;
    readonly ghost?: number;
  };
  /** Both are paid times the wave. */
  readonly coins: number;
  readonly energy: number;
  readonly ghostLevel?: number;
  /** The weight of each building, by its id. */
  readonly buildings: Readonly<Record<number, number>>;
}

export function contents({ odds, coins, energy, ghostLevel = 1, buildings }: Contents): RowFor<'random_unlock'> {
  return {
    gift_type: [RewardType.GOLD, RewardType.LIGHTNING, RewardType.GHOST, RewardType.BUILDING].join(';'),
    weight1: [odds.coins, odds.energy, odds.ghost ?? 0, odds.building].join(';'),
    gold: coins,
    lightning: energy,
    monster_lv: ghostLevel,
    building_id: Object.keys(buildings).join(';'),
    weight2: Object.values(buildings).join(';'),
  };
}
