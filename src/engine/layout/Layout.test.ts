/*
 * Checks where Layout puts children and how long it makes its node. The tests build nodes under a
 * fresh Root, run the root's late update by hand and then read positions and sizes. Nothing is
 * placed before that update, so a test may still add or resize items freely.
 */
import { beforeEach, expect, test } from 'vitest';
import { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import { Layout } from './Layout';

let root: Root;

beforeEach(() => {
  root = new Root();
});

/** A layout in a node of 100 × 100 whose upper left corner is its own place. */
function layout(settings: Partial<Layout>, parent: Node = root): Layout {
  const node = parent.add(new Node());
  Object.assign(node, { anchorX: 0, anchorY: 1, width: 100, height: 100 });
  return Object.assign(node.addComponent(Layout), settings);
}

function item(parent: Node, width: number, height: number, rest: Partial<Node> = {}): Node {
  return Object.assign(parent.add(new Node()), { width, height }, rest);
}

/** The upper left corners of the children, from the layout's. */
const corners = ({ node }: Layout): string =>
  node.children
    .map((c) => `${c.x - c.anchorX * c.width * c.scaleX},${-(c.y + (1 - c.anchorY) * c.height * c.scaleY)}`)
    .join(' ');

const frame = (): void => root.loop.lateUpdate(0.1);

const padding = { paddingLeft: 1, paddingTop: 2, paddingRight: 3, paddingBottom: 4 };

// In the grid the third item would start at 1 + 20 + 18 + 20 + 18 = 77 and end at 117, beyond 97,
// so it wraps to 2 + 20 + 5 = 27.
test.each<{ settings: Partial<Layout>; places: string; size: [number, number] }>([
  { settings: { direction: 'row', align: 'start', spacingX: 5 }, places: '1,2 26,2 51,2', size: [94, 100] },
  { settings: { direction: 'row', align: 'end' }, places: '1,86 21,76 41,86', size: [84, 100] },
  { settings: { direction: 'column', spacingY: 5 }, places: '39,2 39,17 29,42', size: [100, 56] },
  { settings: { direction: 'grid', spacingX: 18, spacingY: 5 }, places: '1,2 39,2 1,27', size: [100, 41] },
])('$settings', ({ settings, places, size }) => {
  const list = layout({ ...padding, ...settings, fit: true });
  item(list.node, 20, 10, { anchorX: 0, anchorY: 0 });
  item(list.node, 99, 99, { active: false });
  // Counts as 20 × 20 because of its scale, with its origin on the right edge.
  item(list.node, 10, 10, { scale: 2, anchorX: 1 });
  item(list.node, 40, 10);
  frame();
  const shown = corners(list).split(' ');
  // The inactive item is second in the list and is never placed, so its corner is dropped.
  shown.splice(1, 1);
  expect(shown.join(' ')).toBe(places);
  expect([list.node.width, list.node.height]).toEqual(size);
});

test('one frame is enough for layouts in layouts that grow from their middle', () => {
  const outer = layout({ direction: 'column', fit: true });
  Object.assign(outer.node, { anchorX: 0.5, anchorY: 0.5 });
  const inner = layout({ direction: 'column', fit: true }, outer.node);
  item(inner.node, 10, 30);
  const last = item(outer.node, 10, 10);
  frame();
  // The inner layout shrinks to 30 first, then the outer one to 40. Its top is now 20 above its
  // origin, so the last item's middle lies at 20 - 30 - 5 = -15; placed from the old height of 100
  // it would be at 15.
  expect([inner.node.height, outer.node.height, last.y]).toEqual([30, 40, -15]);
  item(inner.node, 10, 20);
  frame();
  expect([outer.node.height, last.y]).toEqual([60, -25]);
});
