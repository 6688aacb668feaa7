import { at, bar, group, hidden, picture, popping, sized, squashing } from '../../../kit';

const FACE = 64;

/** A friend's face, with the way to him on its rim and his door's health below. */
export default squashing(
  group(
    'Friend',
    [
      { name: 'icon', width: FACE, height: FACE, parts: [{ type: 'Sprite', sizeMode: 'own' }] },
      hidden(sized('dead', 'game', 'hud/dead', FACE)),
      hidden(picture('way', 'game', 'hud/way')),
      hidden(at(0, -42, { ...bar('door', 60, { thin: true }), scaleY: 0.8 })),
      hidden(at(20, 22, popping(picture('alarm', 'game', 'hud/alarm')))),
    ],
    67,
    84,
  ),
);
