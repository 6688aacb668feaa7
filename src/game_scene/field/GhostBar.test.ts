import { expect, test } from 'vitest';
import { Node } from '../../engine/tree/Node';
import { GhostBar } from './GhostBar';

test('of bars that cover each other only the foremost shows', () => {
  const barAt = (x: number, y: number, z: number): GhostBar => {
    const node = new Node('ghostInfo');
    node.setPosition(x, y);
    node.z = z;
    return { node } as GhostBar;
  };
  const bars = [barAt(0, 0, 1), barAt(50, 10, 2), barAt(92, 0, 1), barAt(0, 80, 1), barAt(400, 0, 1)];
  GhostBar.thinOut(bars);
  expect(bars.map(({ node }) => node.opacity)).toEqual([0, 255, 0, 255, 255]);
});
