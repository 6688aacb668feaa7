/*
 * Pins how ghost bars give way to each other by hanging them at chosen places and reading back the
 * opacity and drawing order.
 */
import { expect, test } from 'vitest';
import { Node } from '../../engine/tree/Node';
import { GhostBar } from './GhostBar';

test('of bars that cover each other only the foremost shows, and none covers the level of the next', () => {
  const barAt = (x: number, y: number, depth: number, share = 1): GhostBar => {
    const bar = new GhostBar(new Node('ghostInfo'));
    bar.node.active = true;
    bar.hang(x, y, depth, share);
    return bar;
  };
  const bars = [barAt(0, 0, 1), barAt(50, 10, 2), barAt(92, 0, 1), barAt(0, 80, 1), barAt(400, 0, 1)];
  GhostBar.thinOut(bars);
  expect(bars.map(({ node }) => node.opacity)).toEqual([0, 255, 0, 255, 255]);

  const column = [barAt(0, 0, 2, 0.75), barAt(0, 78, 1, 0.75)];
  GhostBar.thinOut(column);
  expect(column.map(({ node }) => node.opacity)).toEqual([255, 0]);

  const [nearer, further] = [barAt(0, 0, 2), barAt(92, 0, 1)];
  expect(further.node.z).toBeGreaterThan(nearer.node.z);
});
