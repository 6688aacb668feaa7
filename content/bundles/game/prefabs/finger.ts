import { group, picture } from '../../../kit';
import { looping, track } from '../../../kit/clips';

const RIPPLE_SECONDS = 1.14;

const ripple = looping(
  picture('_ripple', 'game', 'finger/ripple'),
  track('scale', [0, 0.3], [RIPPLE_SECONDS, 1.3, 'cubicOut']),
  track('opacity', [RIPPLE_SECONDS / 2, 255], [RIPPLE_SECONDS, 0]),
);

/** The fingertip is at the origin, so it stays on its mark while the guide lets the whole pulse. */
export default group('finger', [ripple, picture('_hand', 'game', 'finger/hand')]);
