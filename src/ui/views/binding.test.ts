/*
 * Builds a small tree of nodes and checks which of them `bind` files under which name. Each node's
 * x is a number of its own, so it tells which of several namesakes was kept.
 */
import { expect, test } from 'vitest';
import { instantiate } from '../../engine/assets/instantiate';
import type { NodeData } from '../../engine/assets/PrefabData';
import { bind, type Entries } from './binding';

const node = (name: string, x: number, ...children: NodeData[]): NodeData => ({ name, x, children });

// 'Label' 1 gives way to its own child 2, and 'icon' 4 to 6, though that one's parent is inactive.
// 8, 9 and 11 are left out; 'lab_two' stays, as only a leading "_" counts.
test('nodes are filed depth first, the last of a name wins, and "_" hides all below it', () => {
  const root = instantiate(
    node(
      'root',
      0,
      node('Label', 1, node('Label', 2)),
      node('left', 3, node('icon', 4)),
      { ...node('right', 5, node('icon', 6)), active: false },
      node('_item', 7, node('icon', 8), node('btnOk', 9)),
      node('lab_two', 10, node('_', 11)),
    ),
  );
  const entries: Entries = bind(root);
  const places = Object.fromEntries(Object.entries(entries).map(([name, found]) => [name, found?.x]));
  expect(places).toEqual({ Label: 2, left: 3, right: 5, icon: 6, lab_two: 10 });
  // A plain object would inherit this name from its prototype.
  expect(entries.constructor).toBeUndefined();
});
