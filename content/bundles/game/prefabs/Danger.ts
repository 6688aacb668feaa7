import { frame, group, hidden, looping, pinToEdge, stretched, track } from '../../../kit';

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

export default stretched(group('Danger', [hidden(looping(light, beating))]));
