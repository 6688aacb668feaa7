import { at, bar, digits, group, hidden, icon, stretched } from '../../../kit';
import { COUNTER_HEIGHT, COUNTER_WIDTH, coinCounter, energyCounter, inCorner } from '../pieces/purse';

/** Wider than a counter, for it holds two numbers. The clock beside it is a line higher. */
const MORE = 70;

const health = group(
  'imgGhostHp',
  [
    at(10 + MORE / 2, 0, bar('pro', COUNTER_WIDTH - 20 + MORE, { colour: 'red', trail: true })),
    at(-72, 0, icon('hearts', 56)),
    at(23 + MORE / 2, 0, digits('labGhostHp')),
  ],
  COUNTER_WIDTH,
  COUNTER_HEIGHT,
);

/** A ghost has no energy: its health stands there. */
export default stretched(group('Counters', [coinCounter, energyCounter, inCorner(1, hidden(health))]));
