/*
 * Gathers the match's big signs in one group, where each starts hidden until other code shows it.
 * The two stamped pictures carry a clip that plays once and fades them by itself, while the hint
 * and the warning have no end of their own and stay until they are hidden.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  aboveAd,
  at,
  glow,
  group,
  hidden,
  looping,
  notice,
  picture,
  pin,
  popping,
  swing,
  track,
  withParts,
} from '../../../kit';

/** Above the toasts, which rise from the middle. */
const SIGN_Y = 220;

/** Slams onto the screen once, stays for a moment and fades. */
function stamped(name: string, path: string): NodeData {
  // Times are in seconds. The picture shrinks from 2.2 to its own size by 0.3, is opaque from 0.15
  // to 2.4 and has faded out at 2.9.
  const tracks = [
    track('scale', [0, 2.2], [0.3, 1, 'backOut']),
    track('opacity', [0, 0], [0.15, 255], [2.4, 255], [2.9, 0]),
  ];
  const sign = withParts(picture(name, 'game', path), {
    type: 'FrameAnimation',
    playOnLoad: true,
    clips: { stamp: { tracks } },
  });
  return hidden(at(0, SIGN_Y, sign));
}

/**
 * The glow is stretched sideways only, to lie behind a wide line. imgSprHint has no frame, so it
 * shows nothing until it is given one.
 */
const hint = group('imgBgHint', [
  { ...glow(300), scaleX: 2.2 },
  { name: 'imgSprHint', parts: [{ type: 'Sprite' }] },
]);

const warning = looping(
  notice('Label', 'alarm', '注意！一大波噬眠者即将来袭！', 470, 'warning'),
  swing('scale', 0.97, 1, 0.35),
);

export default aboveAd(
  group('Signs', [
    stamped('duel', 'hud/duel'),
    stamped('infinite', 'hud/infinite'),
    hidden(at(0, SIGN_Y, popping(hint))),
    pin({ bottom: 34 }, hidden(popping(warning))),
  ]),
);
