/*
 * Feeds a figure made-up steps with the animation player stubbed, and compares the animation and
 * side left after each one.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Node } from '../../engine/tree/Node';
import { ROLE_ANI } from '../../foundation/define/GameDefine';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { SleeperFigure } from './SleeperFigure';

afterEach(() => vi.restoreAllMocks());

/** The animation and the side after each step of a walk, which begins at 0, 0. */
function walk(steps: readonly (readonly [dx: number, dy: number])[]): string[] {
  const play = vi.spyOn(SpineMgr.inst, 'playAnimation').mockReturnValue(undefined);
  const figure = new SleeperFigure('1', undefined, new Node('actors'));
  let [x, y] = [0, 0];
  return steps.map(([dx, dy]) => {
    x += dx;
    y += dy;
    figure.stand(x, y, dx, dx || dy ? ROLE_ANI.WALK : ROLE_ANI.IDLE);
    // `stand` plays nothing while the pose stays the same, so the last call may stem from an
    // earlier step.
    return `${play.mock.lastCall?.[2]} ${figure.node.scaleX < 0 ? 'right' : 'left'}`;
  });
}

test('who walks up shows his back, who walks down his face, and a diagonal turns nobody to and fro', () => {
  const steps = [
    [10, 0],
    [0, 10],
    [1, 9],
    [-9, 10],
    [0, -10],
    [-9, -10],
    [-10, -2],
    [0, 0],
  ] as const;
  // At [-9, 10] neither direction outweighs the other 1.3 times (10 < 11.7), so his back stays;
  // the side waits until [-10, -2] leads aside.
  expect(walk(steps)).toEqual([
    'walk right',
    'walkUp right',
    'walkUp right',
    'walkUp right',
    'walkDown right',
    'walkDown right',
    'walk left',
    'idle left',
  ]);
});

test('steps of less than a stride add up', () => {
  // Three steps of 2 make 6, under the stride of 7; the fourth makes 8 and turns him.
  expect(walk([[9, 0], ...Array.from({ length: 6 }, () => [0, 2] as const)]).at(-1)).toBe('walkUp right');
});
