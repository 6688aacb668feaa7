/*
 * Walks a pointer outwards to the end of the dial and back, on either side, and checks its angle
 * and levels after each step.
 */
import { expect, test } from 'vitest';
import { swing, uprightPointer } from './rouletteDial';

test.each([1, -1] as const)(
  'a pointer between two zones keeps the levels of the one it came from (side %i)',
  (side) => {
    // At a speed of 1, the seconds passed to swing equal degrees.
    const pointer = uprightPointer(1, side);
    const after = (degrees: number): [angle: number, levels: number] => {
      swing(pointer, degrees);
      return [pointer.curAngle * side, pointer.resultLv];
    };
    // The last step would lead from 26 to 126, but the pointer is held at 57 and turned round.
    const outwards = [4.5, 0.5, 20.5, 0.5, 100].map(after);
    const back = [31.5, 0.5, 20.5, 0.5].map(after);
    expect(outwards).toEqual([
      [4.5, 4],
      [5, 3],
      [25.5, 3],
      [26, 2],
      [57, 2],
    ]);
    expect(back).toEqual([
      [25.5, 2],
      [25, 3],
      [4.5, 3],
      [4, 4],
    ]);
  },
);
