/*
 * Runs the real Steering against a made-up front, line and figure, so that what goes out can be
 * counted frame by frame. Within a case the countdown to the next look carries on from one call of
 * frames to the next.
 */
import { expect, test } from 'vitest';
import type { LogicMgr } from '../../lockstep/LogicMgr';
import { Steering } from './Steering';

/** A figure that obeys two looks later, while the line is up. */
function steer() {
  const sent: (readonly [number, number])[] = [];
  const figure = { vx: 0, vy: 0 };
  const line = { isUp: true };
  const front = {
    client: { link: { isSingle: false, isRoomConnectOK: () => line.isUp } },
    setRoleVelocity: (...velocity: [number, number]) => sent.push(velocity),
  };
  const steering = new Steering(front as unknown as LogicMgr);
  const frames = (count: number): unknown[] => {
    // From here the figure can obey only what goes out during this call, so a velocity set by hand
    // stays until an order is repeated.
    sent.length = 0;
    for (let frame = 0; frame < count; frame++) {
      steering.update(figure);
      const last = sent.at(-1);
      if (last && frame % 6 === 5) [figure.vx, figure.vy] = last;
    }
    return [...sent];
  };
  return { steering, frames, line, figure };
}

test.each([
  [{ x: 3, y: 4 }, [180, 240]],
  [{ x: -3, y: 4 }, [-180, 240]],
  [{ x: 1, y: 1 }, [212, 212]],
  [{ x: 1, y: 0 }, [300, 0]],
])('a finger at %o asks for %o', (way, velocity) => {
  const { steering, frames } = steer();
  steering.point(way);
  expect(frames(2)).toEqual([velocity]);
});

test('a velocity goes out once, in every third frame at most, and not for a trembling finger', () => {
  const { steering, frames } = steer();
  steering.point({ x: 180, y: 240 });
  expect(frames(12)).toEqual([[180, 240]]);
  // Scaled to full speed this is 186 and 235, only 6 and 5 away: less than 8.
  steering.point({ x: 186, y: 235.5 });
  expect(frames(12)).toEqual([]);
  steering.point({ x: 300, y: 0 });
  steering.letGo();
  expect(frames(60)).toEqual([[0, 0]]);
});

test('what a lost line has dropped goes out when it is back, and is said again to a figure that does not obey', () => {
  const { steering, frames, line, figure } = steer();
  steering.point({ x: 1, y: 0 });
  frames(12);
  line.isUp = false;
  steering.letGo();
  expect(frames(12)).toEqual([]);
  line.isUp = true;
  expect(frames(12)).toEqual([[0, 0]]);
  figure.vx = 300;
  // The fourteenth look in doubt comes at frame 40 and repeats the stop, which the figure obeys at
  // frame 41.
  expect(frames(60)).toEqual([[0, 0]]);
});
