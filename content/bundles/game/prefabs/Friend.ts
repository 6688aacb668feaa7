/*
 * Builds one friend's head for the HUD, with a dead mark and an alarm that start hidden over the
 * face.
 */
import { at, group, hidden, picture, popping, sized, squashing } from '../../../kit';

const FACE = 64;

/** A friend's face. It gets the `FriendMarks`. */
export default squashing(
  group(
    'Friend',
    [
      { name: 'icon', width: FACE, height: FACE, parts: [{ type: 'Sprite', sizeMode: 'own' }] },
      hidden(sized('dead', 'game', 'hud/dead', FACE)),
      hidden(at(20, 22, popping(picture('alarm', 'game', 'hud/alarm')))),
    ],
    67,
    84,
  ),
);
