import { frame, group, hidden, looping, picture, pinToEdge, stretched, swing, track } from '../../../kit';

/** Enough for the widest window. */
const FLAMES = 36;

/** The picture's clear rim lies outside the screen. */
const light = pinToEdge(
  { top: -4, bottom: -4, left: -4, right: -4 },
  {
    name: 'blinking',
    parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('game', 'hud/danger') }],
  },
);

/** Two beats and a rest, like a heart. */
const beating = track('opacity', [0, 90], [0.1, 255], [0.25, 150], [0.35, 230], [0.9, 90, 'sineInOut']);

const flames = Array.from({ length: FLAMES }, (_, i) => {
  const tongue = picture('_tongue', 'game', 'hud/flame', { anchorY: 0, x: (i - FLAMES / 2) * 66, y: -26 });
  return looping(tongue, swing('scaleY', 0.6 + (i % 2) * 0.15, 0.95, 0.28 + (i % 5) * 0.04));
});

/** It lies below every button, whoever came first. */
export default stretched({
  name: 'Danger',
  z: -1,
  children: [hidden(looping(light, beating)), pinToEdge({ bottom: 0 }, hidden(group('flame', flames)))],
});
