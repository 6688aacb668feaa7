/*
 * Tests where flights start and how they bounce, on a 720 by 1280 box around the origin.
 */
import { expect, test } from 'vitest';
import { getOffScreenDirPos, getOffScreenPos } from './flight';
import { RandUtil } from './RandUtil';

const [WIDTH, HEIGHT] = [720, 1280];

test('flights begin on all four sides, near the corners', () => {
  // A fixed seed makes the 400 draws repeatable.
  RandUtil.seed = 1;
  const sides = new Set<string>();
  for (let i = 0; i < 400; i++) {
    const { x, y } = getOffScreenPos(WIDTH, HEIGHT);
    const isBeside = Math.abs(x) === WIDTH / 2;
    sides.add(isBeside ? `x${Math.sign(x)}` : `y${Math.sign(y)}`);
    expect(isBeside || Math.abs(y) === HEIGHT / 2).toBe(true);
    // Places along a side keep to its outer half: on a width of 720, the nearest to the middle is
    // 180.
    expect(Math.abs(x)).toBeGreaterThanOrEqual(WIDTH / 4);
    expect(Math.abs(y)).toBeGreaterThanOrEqual(HEIGHT / 4);
  }
  expect(sides.size).toBe(4);
});

test('a flight bounces off the top, then off the side, and each bounce knows its edge exactly', () => {
  const top = { x: 100, y: 640 };
  // The flight moves by (500, 1140), so it leaves the top by (500, -1140). The side is 260 / 500 =
  // 0.52 of that away, and 640 - 0.52 * 1140 = 47.2.
  const side = getOffScreenDirPos({ x: -400, y: -500 }, top, WIDTH, HEIGHT);
  expect(side).toEqual({ x: 360, y: expect.closeTo(47.2) });
  // This turns the right way only because side.x is exactly 360.
  const bottom = getOffScreenDirPos(top, side, WIDTH, HEIGHT);
  expect(bottom).toEqual({ x: expect.closeTo(58.6, 1), y: -640 });
});

test('a flight along an axis stays where it is', () => {
  expect(getOffScreenDirPos({ x: 0, y: 0 }, { x: 0, y: 640 }, WIDTH, HEIGHT)).toEqual({ x: 0, y: 640 });
});
