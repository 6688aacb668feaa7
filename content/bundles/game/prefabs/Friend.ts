import { at, bar, group, hidden, picture, popping, sized, squashing } from '../../../kit';

const FACE = 72;

/** A friend's face, with the way to him around it and his door's health below. */
export default squashing(
  group(
    'Friend',
    [
      hidden(picture('way', 'game', 'hud/way')),
      { name: 'icon', width: FACE, height: FACE, parts: [{ type: 'Sprite', sizeMode: 'own' }] },
      hidden(sized('dead', 'game', 'hud/dead', FACE)),
      hidden(at(0, -38, { ...bar('door', 76, { thin: true }), scaleY: 0.8 })),
      hidden(at(24, 24, popping(picture('alarm', 'game', 'hud/alarm')))),
    ],
    84,
    92,
  ),
);
