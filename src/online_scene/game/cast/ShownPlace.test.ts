/*
 * Checks that figures run evenly on the screen though the match moves in jerks. The first tests
 * play whole matches over a bad line and measure the runner's step in each frame, once at his own
 * seat and once at his friend's. The last one drives a bare ShownPlace by hand, to find the exact
 * distances at which it waits, drifts back and leaps.
 */
import { describe, expect, test } from 'vitest';
import type { LineFaults } from '../../../../server/Line';
import { match, usersOf } from '../../../../tests/support/match';
import { Match } from '../../../../tools/matches/Match';
import type { OnlinePlayer } from '../../../../tools/matches/Seat';
import type { LogicMgr } from '../../../lockstep/LogicMgr';
import { LogicUtils } from '../../../lockstep/tools/LogicUtils';
import { ROOM_TYPE } from '../../../net/protocol/MsgDefine';
import { Steering } from '../Steering';
import { Cast } from './Cast';
import { ShownPlace } from './ShownPlace';

const ROW = `  #${'.'.repeat(60)}#\n`;
const HALL = `
  ${'#'.repeat(62)}
${ROW.repeat(4)}  #......s${'.'.repeat(53)}#
${ROW.repeat(4)}  #b<${'.'.repeat(57)}g#`;
const FRAME = 1 / 60;
/** Pixels that a walker makes in a frame. */
const STRIDE = 3.7;
const { sceneToLogic } = LogicUtils;
const noWall = (): boolean => false;

/** User 0 runs to the right. Gives how far he went in each frame on the screen of the player on that seat. */
function watchRun(watcher: number, line: LineFaults, seed: number): number[] {
  const steps: number[] = [];
  const sitAt =
    (index: number) =>
    (front: LogicMgr): OnlinePlayer => {
      const cast = new Cast(front.realityCore as NonNullable<typeof front.realityCore>);
      const steering = new Steering(front);
      const [runner] = cast.sleepers;
      if (!index) steering.point({ x: 1, y: 0 });
      return {
        hear() {},
        tick() {
          // Read before the cast moves, so that the difference is this frame's step alone.
          const before = runner?.x ?? 0;
          cast.update(FRAME);
          if (!index && runner) steering.update(runner.role);
          if (index === watcher) steps.push((runner?.x ?? 0) - before);
        },
      };
    };
  // The seed enters the match only through the room's id.
  const room = { roomid: 100_000 + seed, type: ROOM_TYPE.DOUBLE, users: usersOf([{}, {}]) };
  const seats = [0, 1].map((index) => ({ index, createPlayer: sitAt(index), line }));
  new Match({ room, map: match(HALL).map, seats }).play(8);
  // The wait before the first step is cut off. A runner who never moved leaves one entry at most,
  // which the check of the length catches.
  return steps.slice(steps.findIndex((step) => step > 0));
}

describe('a running figure', () => {
  test.each([
    ['its own player', 0],
    ['a friend', 1],
  ])('runs evenly on the screen of %s, whatever his line does', (_, watcher) => {
    const runs = [1, 2, 3, 4, 5].map((seed) => watchRun(watcher, { delayMs: 150, jitterMs: 40, loss: 0.05 }, seed));
    for (const run of runs) {
      expect(run.length).toBeGreaterThan(300);
      // Each step must lie between 2.4 and 5 pixels, so neither a halt nor a leap gets through.
      expect(Math.min(...run)).toBeGreaterThan(STRIDE - 1.3);
      expect(Math.max(...run)).toBeLessThan(STRIDE + 1.3);
    }
  });

  test('waits a cell ahead while the match stands still, and leaps only over more than that', () => {
    const walker = { x: 0, y: 0, vx: 300, vy: 0 };
    const place = new ShownPlace(walker);
    // A step that would end more than 100 pixels ahead is undone, and the pull then takes back 1,
    // so the figure hovers just below 100.
    for (let frame = 0; frame < 300; frame++) place.reckon(FRAME, noWall);
    expect(place.x).toBeGreaterThan(90);
    expect(place.x).toBeLessThanOrEqual(100);

    // Exactly 100 apart isn't too far yet: the figure comes 1 nearer. The next gap of 101 is, and
    // is leapt at once: 1 and 101 make the 102 below.
    Object.assign(walker, { vx: 0, x: sceneToLogic(place.x + 100) });
    const before = place.x;
    place.reckon(FRAME, noWall);
    expect(place.x).toBeCloseTo(before + 1);
    walker.x = sceneToLogic(place.x + 101);
    place.reckon(FRAME, noWall);
    expect(place.x).toBeCloseTo(before + 102);
  });
});
