/*
 * Collects the figures' skeletons by name. All are made from two puppets, the sleeper and the
 * ghost, either with all their looks or with a single one picked by name.
 */
import { BOSS_SKIN, BOSS_SKIN_ONLINE } from '../../../../src/foundation/define/const/tuning';
import { ghostSkins, sleeperSkins } from '../../../art/skins';
import { skeletonOf } from '../../../kit/skeleton/puppet';
import { ghost } from './ghost/puppet';
import { sleeper } from './sleeper/puppet';

/**
 * The two boss numbers are spread last, so `lord` replaces whatever `ghostSkins` has under them.
 */
const ghosts = { ...ghostSkins, [BOSS_SKIN]: 'lord', [BOSS_SKIN_ONLINE]: 'lord' } as const;

export default {
  // With every look as a skin.
  sleeper: skeletonOf(sleeper),
  ghost: skeletonOf(ghost),

  // The witch of the online matches.
  npc_1: skeletonOf(sleeper, 'witch'),

  ...Object.fromEntries(Object.entries(sleeperSkins).map(([res, name]) => [res, skeletonOf(sleeper, name)])),
  ...Object.fromEntries(Object.entries(ghosts).map(([order, name]) => [`boss${order}`, skeletonOf(ghost, name)])),
};
