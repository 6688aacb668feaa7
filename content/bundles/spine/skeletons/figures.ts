import { skeletonOf } from '../../../kit/skeleton/puppet';
import { ghost } from './ghost/puppet';
import { sleeper } from './sleeper/puppet';

/** A new figure is a look in `content/art` and a line here. */
export default {
  // With every look as a skin.
  sleeper: skeletonOf(sleeper),
  ghost: skeletonOf(ghost),

  // The game asks for a sleeper by the `res` of its skin, which is the skin's number.
  1: skeletonOf(sleeper, 'me'),
  2: skeletonOf(sleeper, 'rose'),
  3: skeletonOf(sleeper, 'mint'),
  4: skeletonOf(sleeper, 'sun'),
  5: skeletonOf(sleeper, 'plum'),
  6: skeletonOf(sleeper, 'coral'),

  boss1: skeletonOf(ghost, 'drifter'),
  boss2: skeletonOf(ghost, 'gnawer'),
  boss3: skeletonOf(ghost, 'flitter'),
  boss17: skeletonOf(ghost, 'lord'),
};
