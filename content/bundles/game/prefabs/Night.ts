import { at, bar, column, group, hidden, holding, notice, picture } from '../../../kit';

const [WIDTH, TRACK] = [284, 214];

const track = (name: string, colour: 'amber' | 'red', ...ends: Parameters<typeof at>[2][]) =>
  hidden(group(name, [bar(`${name}Bar`, TRACK, { colour, thin: true, trail: colour === 'red' }), ...ends], WIDTH, 52));

/** How far the night is: the moon on its way to the sun, the health of whoever has to fall, and whose dreams are left. */
export default column(
  [
    track(
      'night',
      'amber',
      at(TRACK / 2 + 8, 0, picture('_dawn', 'game', 'hud/dawn')),
      picture('moon', 'game', 'hud/moon'),
    ),
    track('foe', 'red', {
      name: 'foeIcon',
      x: -TRACK / 2 - 6,
      width: 56,
      height: 56,
      parts: [{ type: 'Sprite', sizeMode: 'own' }],
    }),
    hidden(holding(notice('labPrey', 'clock', '还剩4个好梦', WIDTH, 'prey'))),
  ],
  { name: 'Night', gap: 0 },
);
