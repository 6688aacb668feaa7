import { at, group, sized } from '../../../kit';
import { looping, track } from '../../../kit/clips';

const SIZE = 100;
const ORBIT = { radius: 36, seconds: 1.2, stars: 6, degreesApart: 54 };

/** The first star leads, smaller ones follow, as around the moon of `WaitingView`. */
const stars = Array.from({ length: ORBIT.stars }, (_, place) => {
  const angle = (place * ORBIT.degreesApart * Math.PI) / 180;
  const body = sized('_star', 'common', 'waiting/star', 46 - place * 6);
  return at(Math.cos(angle) * ORBIT.radius, Math.sin(angle) * ORBIT.radius, body);
});

/** On a reward button, while its video is on its way. */
export default group(
  'VideoWaiting',
  [looping(group('_orbit', stars), track('angle', [0, 0], [ORBIT.seconds, -360]))],
  SIZE,
  SIZE,
);
