import { at, bar, digits, group, hidden, icon, pin, sliced, stretched } from '../../../kit';

const [WIDTH, HEIGHT] = [200, 64];

/** The kit's counter, with digit pictures: these numbers change many times a second. */
const purse = (name: string, kind: 'coin' | 'energy', labelName: string) =>
  group(
    name,
    [at(10, -2, sliced('_pill', 'pill', WIDTH - 20, 58)), at(-72, 0, icon(kind, 64)), at(23, 0, digits(labelName))],
    WIDTH,
    HEIGHT,
  );

const health = group(
  'imgGhostHp',
  [
    at(10, 0, bar('pro', WIDTH - 20, { colour: 'red', trail: true })),
    at(-72, 0, icon('hearts', 56)),
    at(23, 0, digits('labGhostHp')),
  ],
  WIDTH,
  HEIGHT,
);

/** A ghost has no energy: its health stands there. */
export default stretched(
  group('Counters', [
    pin({ left: 10, top: 16 }, purse('imgCoin', 'coin', 'labCoin')),
    pin({ left: 10, top: 80 }, purse('imgStamina', 'energy', 'labStamina')),
    pin({ left: 10, top: 80 }, hidden(health)),
  ]),
);
