/*
 * Lets simulated players of differing skill play complete games by `playGame` and checks how they
 * end. The tables are loaded once, before the first test. The first test also demands that no
 * error was logged on the way, because the game can log one and play on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LogUtils } from '../../src/foundation/utils/LogUtils';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { MODE_NAMES } from '../../src/offline/namedModes';
import { playGame } from '../../tools/balance/playGame';
import { loadTables } from '../../tools/headless/headless';

await loadTables();

/** A game of twenty minutes has 72,000 frames. */
vi.setConfig({ testTimeout: 120_000 });

let errors: unknown[][];

beforeEach(() => {
  // A fresh list for each test, filled in place of the console, so that errors of one game aren't
  // counted against another.
  errors = [];
  const note = (...what: unknown[]): void => void errors.push(what);
  vi.spyOn(console, 'error').mockImplementation(note);
  vi.spyOn(LogUtils, 'error').mockImplementation(note);
});

afterEach(() => vi.restoreAllMocks());

test.each(MODE_NAMES)('%s is played to an end on the real maps and tables, and nothing goes wrong', async (mode) => {
  for (const player of ['beginner', 'steady'] as const) {
    const { outcome, earned, firstBlow } = await playGame({ mode, player, seed: 1 });
    expect(errors).toEqual([]);
    expect(outcome).not.toBe('undecided');
    expect(earned).toBeGreaterThan(0);
    expect(firstBlow).toBeDefined();
    // He has found a bed, or plays the ghost.
    expect(MapMgr.inst.mine?.bedInCount ?? 1).toBeGreaterThan(0);
  }
});

test.each(['double', 'dance', 'egg', 'king', 'hunter'] as const)(
  'a seed repeats a game of %s, whatever was played in between',
  async (mode) => {
    const play = (seed: number) => playGame({ mode, player: 'beginner', seed });
    // The game with seed 8 lies between the two with seed 7 on purpose: any state it left behind
    // that matters would make the third result differ from the first.
    const [first, other, again] = [await play(7), await play(8), await play(7)];
    expect(again).toEqual(first);
    expect(other).not.toEqual(first);
  },
);

test('the tutorial is won by following the finger, though the door is struck, and soon lost by doing nothing', async () => {
  const led = await playGame({ mode: 'guide', player: 'steady', seed: 1 });
  expect(led.outcome).toBe('won');
  // The door must have taken blows, or the win would prove little.
  expect(led.lowestDoor).toBeLessThan(0.95);
  const idle = await playGame({ mode: 'guide', player: 'idler', seed: 1 });
  expect(idle).toMatchObject({ outcome: 'lost', spent: 0, lowestDoor: 0 });
  expect(idle.seconds).toBeLessThan(240);
});
