import { column, group, pin, stretched } from '../../../kit';

/** Where no row of heads shows, friends stand below the pause button. */
export default stretched(
  group('Friends', [
    pin({ left: 14, top: 244 }, { ...column([], { name: 'friends', gap: 10 }), width: 84, anchorY: 1 }),
  ]),
);
