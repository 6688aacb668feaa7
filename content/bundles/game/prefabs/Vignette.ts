import { frame, pinToEdge } from '../../../kit';

/** The picture's clear rim lies outside the screen. It lies below all of the HUD, and below the red of danger. */
export default pinToEdge(
  { top: -8, bottom: -8, left: -8, right: -8 },
  {
    name: 'Vignette',
    z: -2,
    parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('game', 'hud/vignette') }],
  },
);
