import { beforeAll, expect, test } from 'vitest';
import { loadTables } from '../../headless/headless';
import { onlineFigures, type Run } from './figures';
import { type OnlineRecord, playOnlineGame } from './playOnlineGame';

const record = (outcome: OnlineRecord['outcome'], more: Partial<OnlineRecord> = {}): OnlineRecord => ({
  outcome,
  seconds: 600,
  survivors: 1,
  house: 'netmap',
  wave: 50,
  crowd: 10,
  rogueSkills: { blue: [], red: [] },
  sight: [],
  furniture: [],
  ...more,
});

const missesOf = (...runs: Run[]): unknown => onlineFigures(runs).map(({ misses }) => misses);

beforeAll(loadTables);

test('a rogue skill is judged by the duels in which only one side took it, whichever side that was', () => {
  const duel = (outcome: OnlineRecord['outcome'], blue: number[], red: number[]) =>
    record(outcome, { rogueSkills: { blue, red } });
  const records = [duel('won', [1, 3], [2, 3]), duel('lost', [2], [1]), duel('lost', [1], [1]), duel('won', [2], [])];
  const [figures] = onlineFigures([{ room: 'online-duel', player: 'steady', records }]);
  expect(figures?.rogueSkills).toEqual({ 1: { duels: 2, wins: 1 }, 2: { duels: 3, wins: 0.33 } });
});

test.each([
  ['few duels, as chance would have it', 15, 5, []],
  ['more than chance explains', 18, 2, ['rogue skill 1 0–0.78']],
  ['many duels', 144, 56, ['rogue skill 1 0–0.7']],
])('a rogue skill that wins %s', (_, won, lost, misses) => {
  const records = Array.from({ length: won + lost }, (_, n) =>
    record(n < won ? 'won' : 'lost', { rogueSkills: { blue: [1], red: [] } }),
  );
  expect(missesOf({ room: 'online-rogue', player: 'steady', records })).toEqual([misses]);
});

test('a vote has to win less often than the next easier one that was played', () => {
  const run = (room: Run['room'], wins: number): Run => ({
    room,
    player: 'steady',
    records: [0, 1, 2].map((n) => record(n < wins ? 'won' : 'lost')),
  });
  expect(missesOf(run('online-vote-75', 2), run('online-vote-150', 1), run('online-vote-200', 1))).toEqual([
    [],
    [],
    ['wins less than online-vote-150 steady'],
  ]);
});

test('half of the beginners have to see wave 20', () => {
  const run = (...waves: number[]): Run => ({
    room: 'online-coop',
    player: 'beginner',
    records: waves.map((wave) => record('lost', { wave })),
  });
  expect(missesOf(run(3, 20, 21), run(3, 19, 90))).toEqual([[], ['half see wave 20']]);
});

test('on one core each duellist plays his own side, and a seed repeats its match, whether somebody watches or not', async () => {
  const game = { room: 'online-duel', size: 2, player: 'beginner', seed: 1 } as const;
  const played = await playOnlineGame(game);
  expect(played).toMatchObject({ outcome: 'lost', survivors: 1 });
  expect(played.rogueSkills.red.length).toBeGreaterThan(0);
  expect(await playOnlineGame(game)).toEqual(played);
  const watched = await playOnlineGame({ ...game, screen: { width: 720, height: 1280, top: 162, buttons: [] } });
  expect({ ...watched, sight: [] }).toEqual(played);
  expect(watched.sight.map(({ inSight }) => inSight > 0.5)).toEqual([true, true]);
});
