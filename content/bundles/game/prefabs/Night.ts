import { at, bar, column, group, hidden, picture } from '../../../kit';

const [WIDTH, TRACK] = [284, 214];

/** How far the night is: the moon on its way to the sun. */
export default column(
  [
    hidden(
      group(
        'night',
        [
          bar('nightBar', TRACK, { colour: 'amber', thin: true }),
          at(TRACK / 2 + 8, 0, picture('_dawn', 'game', 'hud/dawn')),
          picture('moon', 'game', 'hud/moon'),
        ],
        WIDTH,
        52,
      ),
    ),
  ],
  { name: 'Night', gap: 0 },
);
