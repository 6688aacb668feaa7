import { at, bar, group, hidden, picture } from '../../../kit';

/** On a friend's face in the HUD: the way to him on its rim, and his door's health below. */
export default group('FriendMarks', [
  hidden(picture('way', 'game', 'hud/way')),
  hidden(at(0, -42, { ...bar('door', 60, { thin: true }), scaleY: 0.8 })),
]);
