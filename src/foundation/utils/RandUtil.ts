import { indexByWeight, type Weight } from './byWeight';
import { mixArray, randArray, randInt } from './picks';
import { random, seedRandom } from './random';

/**
 * Chance that can be repeated: after the same seed, the same calls give the same results on every device. `Utils` draws
 * from the same sequence, so what has to agree between players is drawn right after the seed. The lockstep game has a
 * generator of its own.
 */
export const RandUtil = {
  set seed(seed: number | string) {
    seedRandom(seed);
  },
  randInt,
  randArray,
  mixArray,
  randArrayByWeightIndex: (weights: readonly Weight[]): number => indexByWeight(weights, random()),
};
