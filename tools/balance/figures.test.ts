import { expect, test } from 'vitest';
import { figuresOf } from './figures';
import type { GameRecord } from './GameRecord';

const game = (outcome: GameRecord['outcome'], minutes: number, lowestDoor = 0.2): GameRecord => ({
  outcome,
  seconds: minutes * 60,
  survivors: 3,
  earned: 900,
  spent: 800,
  noChoice: 10,
  noPurchase: 15,
  firstBlow: 40,
  lowestDoor,
  furniture: [],
  house: 'upright',
  sight: [],
});

test('length and closeness are those of the won games, and an undecided game is no win', () => {
  const games = [game('won', 6), game('won', 12, 0.9), game('won', 7), game('lost', 1), game('undecided', 30)];
  expect(figuresOf({ mode: 'double', player: 'steady' }, games)).toMatchObject({
    name: 'double steady',
    value: 0.6,
    minutes: 7,
    undecided: 0.2,
    close: 0.67,
    misses: ['undecided 0–0.02'],
  });
});

test('a player who never wins has no length of a won game, and misses only the wins', () => {
  expect(figuresOf({ mode: 'double', player: 'steady' }, [game('lost', 1)])).toMatchObject({
    minutes: null,
    misses: ['wins 0.55–0.75'],
  });
});
