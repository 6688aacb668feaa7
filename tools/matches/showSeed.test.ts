/*
 * Holds matches played with a scene against the same seeds played without one, then upsets the
 * scene on purpose and expects a fault in the line. The plain matches come first, before
 * MatchScreen is turned on, and test.each needs their lines when the tests are declared.
 */
import { afterEach, expect, test } from 'vitest';
import { EventMgr } from '../../src/foundation/events/EventMgr';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { loadTables } from '../headless/headless';
import { MatchScreen } from './MatchScreen';
import { type MatchLine, playSeed } from './playSeed';
import { showSeed } from './showSeed';

const SECONDS = 60;
/** One of each room type. */
const SEEDS = [1, 2, 3, 4];

await loadTables();
const without: MatchLine[] = [];
for (const seed of SEEDS) without.push((await playSeed(seed, { seconds: SECONDS })).line);
await MatchScreen.turnOn();

/**
 * Marks the handlers that a test adds, so that they are gone before the next row runs.
 */
const owner = {};
afterEach(() => EventMgr.inst.removeByHost(owner));

test.each(without)('the match of seed $seed, a $room room, goes with a scene as it does without', async (line) => {
  expect((await showSeed(line.seed, { seconds: SECONDS })).line).toEqual(line);
});

// The first row draws from the core's own generator, which shifts the draws that follow in the
// match.
test.each<[string, () => void, RegExp]>([
  ['changes the match', () => LogicMgr.inst.realityCore?.rand.getUint(), /a handler of ADD_BUILDING has changed/],
  ['throws', () => Reflect.get(undefined as never, 'oh'), /TypeError/],
  [
    'forgets a building',
    () => EventMgr.inst.removeByEvent('match.buildingAdded'),
    /\d+ buildings and \d+ ghosts are shown/,
  ],
])('a scene that %s is noticed', async (_, goWrong, fault) => {
  EventMgr.inst.on(GameEvent.ADD_BUILDING, goWrong, owner);
  expect((await showSeed(3, { seconds: SECONDS })).line.fault).toMatch(fault);
});
