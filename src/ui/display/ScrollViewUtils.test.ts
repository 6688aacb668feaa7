/*
 * Checks how a small set of cells is laid out, filled anew while scrolling, and used again after a
 * change. `open` builds a list in either direction and passes one frame, in which the cells are
 * made. `indexes` holds the last item drawn in each cell, so its size also tells how many
 * different cells were used.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { pass } from '../../../tests/support/frames';
import { ScrollView } from '../../engine/layout/ScrollView';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { ScrollViewUtils } from './ScrollViewUtils';

afterEach(() => {
  vi.restoreAllMocks();
  // Empties the shared pool, or cells of one test would turn up in the next.
  PoolMgr.inst.destroy();
});

/** Items of 90 with gaps of 10 in a view of 420: five cells down, or six across. A cell costs so many milliseconds. */
function open(numItems: number, vertical = true, cost = 0) {
  let now = 0;
  // Each look at the clock moves it on by `cost`. At 0 the budget of a frame never runs out.
  vi.spyOn(Date, 'now').mockImplementation(() => (now += cost));
  const node = new Node();
  node.setSize(420, 420);
  const content = node.add(new Node());
  const view = Object.assign(node.addComponent(ScrollView), { vertical, horizontal: !vertical, content });
  const indexes = new Map<Node, number>();
  const list = Object.assign(node.addComponent(ScrollViewUtils), {
    prefabItem: { name: 'item', width: 90, height: 90 },
    paddingTop: 15,
    paddingLeft: 5,
    itemRenderer: (cell: Node, index: number) => indexes.set(cell, index),
    numItems,
  });
  stage.open(node);
  pass(1 / 60);
  const shown = () => content.children.filter((cell) => cell.active).map((cell) => indexes.get(cell));
  return { node, view, content, list, indexes, shown };
}

test('a short list has a cell for each item, and shows no empty one', () => {
  const down = open(3);
  // Three cells of 90 + 10 and the padding of 15 make 315; the first middle lies at -45 - 15 =
  // -60. Across, there are floor(420 / 100) + 2 = 6 cells even for two items, hence 605.
  expect([down.content.height, down.content.children.map(({ y }) => y)]).toEqual([315, [-60, -160, -260]]);
  expect(down.shown()).toEqual([0, 1, 2]);
  const across = open(2, false);
  expect([across.content.width, across.content.children.map(({ x }) => x)]).toEqual([
    605,
    [50, 150, 250, 350, 450, 550],
  ]);
  expect(across.shown()).toEqual([0, 1]);
});

test.each([
  ['down', true, 95],
  ['across', false, 94],
])('a long list moves %s one item at a time, to its end and back', (_, vertical, last) => {
  const { view, shown, indexes } = open(100, vertical);
  const firsts = (way: number): unknown[] => {
    // 600 pulls of 30 make 18000, more than enough for 95 steps of 90.
    const seen = Array.from({ length: 600 }, () => {
      view.pull(-30 * way, 30 * way);
      pass(1 / 60);
      return shown()[0];
    });
    view.release();
    pass(2);
    return [...new Set(seen)];
  };
  const all = Array.from({ length: last + 1 }, (_, i) => i);
  expect(firsts(1)).toEqual(all);
  expect(shown().at(-1)).toBe(99);
  expect(firsts(-1)).toEqual(all.reverse());
  // 100 - 95 = 5 cells, or 6 across: scrolling has made no new ones.
  expect(indexes.size).toBe(100 - last);
});

test('the same number fills the cells again; another number or size starts over with the same cells', () => {
  const { node, view, list, shown, indexes } = open(100);
  // However far the jump, it moves the items on by just one.
  view.scrollTo(0, 99999);
  indexes.clear();
  list.numItems = 100;
  expect(shown()).toEqual([1, 2, 3, 4, 5]);
  list.numItems = 50;
  expect([shown(), view.offset.y]).toEqual([[0, 1, 2, 3, 4], 0]);
  // A height of 250 needs floor(250 / 100) + 1 = 3 cells, which come from the pool, so the count
  // of different cells stays at 5.
  node.height = 250;
  expect([shown(), indexes.size]).toEqual([[0, 1, 2], 5]);
});

test('slow cells come over several frames, and a change meanwhile leaves none too many', () => {
  const { content, list, shown } = open(100, true, 3);
  expect(content.children.length).toBeLessThan(4);
  // The making for 100 items is still under way here and has to end, or its cells would join the
  // four new ones.
  list.numItems = 4;
  pass(1);
  expect(shown()).toEqual([0, 1, 2, 3]);
});
