/*
 * Builds the waiting screen: a veil, a rocking moon, stars that circle it, and a caption. The
 * blocker sits on the outer node and the fade on the inner one, so the delay holds back the look
 * but not the blocking.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, group, picture, sized, stretched, text, withParts } from '../../../kit';
import { looping, swing, track } from '../../../kit/clips';

/** Most screens are there sooner, and then nothing flashes. Touches are held off from the start. */
const PATIENCE = 0.2;
const ORBIT = { radius: 112, seconds: 1.6, stars: 6, degreesApart: 32 };

/** The first star leads, smaller ones follow. */
function star(place: number): NodeData {
  // Places 0 to 5 lie at 0 to 160 degrees, so the stars trail over less than half of the circle.
  const angle = (place * ORBIT.degreesApart * Math.PI) / 180;
  // Sizes fall from 58 to 23. Beyond eight more degrees of `stars` count, at place 9, the size
  // would drop below zero.
  const body = sized('_star', 'common', 'waiting/star', 58 - place * 7);
  return at(Math.cos(angle) * ORBIT.radius, Math.sin(angle) * ORBIT.radius, body);
}

const stars = Array.from({ length: ORBIT.stars }, (_, place) => star(place));

/**
 * The swing gets half of the orbit's 1.6 seconds, so the two loops stay in step.
 */
const look = group('_look', [
  stretched(sized('_veil', 'common', 'backdrop/veil', 0)),
  at(0, 40, looping(group('_orbit', stars), track('angle', [0, 0], [ORBIT.seconds, -360]))),
  at(0, 40, looping(picture('_moon', 'common', 'waiting/moon'), swing('angle', -7, 7, ORBIT.seconds / 2))),
  at(0, -132, text('_caption', '马上就好', 'label')),
]);

export default withParts(
  stretched(group('WaitingView', [withParts(stretched(look), { type: 'FadeIn', delay: PATIENCE })])),
  { type: 'InputBlocker' },
);
