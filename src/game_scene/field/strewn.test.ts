/*
 * Gathers what `strewnOn` gives for the 16 cells of each square, with squares on both sides of
 * zero.
 */
import { expect, test } from 'vitest';
import { strewnOn } from './strewn';

test('each square of cells has one thing, with a free cell above it, and neighbours have others', () => {
  const squares = [-2, -1, 0, 1, 2].flatMap((x) => [-2, -1, 0, 1, 2].map((y) => ({ x: 4 * x, y: 4 * y })));
  const thingsIn = ({ x, y }: { x: number; y: number }): number[] =>
    Array.from({ length: 16 }, (_, i) => strewnOn(x + (i % 4), y + Math.floor(i / 4), 4)).filter(
      (thing) => thing !== undefined,
    );
  for (const { x, y } of squares) {
    const [thing, ...others] = thingsIn({ x, y });
    expect([thing, others.length]).toEqual([expect.any(Number), 0]);
    for (let i = 0; i < 4; i++) expect(strewnOn(x + i, y + 3, 4)).toBeUndefined();
    for (const beside of [
      { x: x + 4, y },
      { x, y: y + 4 },
    ]) {
      // A step across adds 1 to the number, and a step up adds 3 or 1, so the remainders by 4
      // differ.
      expect((thingsIn(beside)[0] as number) % 4).not.toBe((thing as number) % 4);
    }
  }
});
