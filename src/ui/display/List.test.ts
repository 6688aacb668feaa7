/*
 * Checks that a few items can stand for many rows: which rows are in view, which get drawn, and
 * where scrolling ends. `open` builds the list and records each drawn index.
 */
import { expect, test } from 'vitest';
import { pass } from '../../../tests/support/frames';
import { ScrollView } from '../../engine/layout/ScrollView';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { List } from './List';

/** Five items of 100 in a window of 350. */
function open(numItems: number) {
  const node = new Node();
  node.setSize(100, 350);
  const content = node.add(new Node());
  content.anchorY = 1;
  for (let i = 0; i < 5; i++) content.add(new Node()).setSize(100, 100);
  const view = Object.assign(node.addComponent(ScrollView), { content });
  const list = node.addComponent(List);
  stage.open(node);
  const drawn: number[] = [];
  list.itemRenderer = (item, index) => {
    item.name = String(index);
    drawn.push(index);
  };
  list.numItems = numItems;
  // Items take turns, so their order among the children isn't that of the rows; sorting by height
  // on the screen restores it.
  const shown = () => content.children.filter((item) => item.active).toSorted((a, b) => b.y - a.y);
  return { view, content, list, drawn, shown: () => shown().map((item) => Number(item.name)) };
}

test('the content spans all rows, and only a row that comes into view is drawn', () => {
  const { view, content, list, drawn, shown } = open(60);
  expect([content.height, shown()]).toEqual([6000, [0, 1, 2, 3]]);
  view.scrollTo(0, 180);
  pass(1 / 60);
  // From 180 to 530 the window touches rows 1 to 5. Row 5 takes the item of row 0, as 5 % 5 = 0,
  // and lies at -(5 + 0.5) × 100 = -550.
  expect([shown(), drawn]).toEqual([
    [1, 2, 3, 4, 5],
    [0, 1, 2, 3, 4, 5],
  ]);
  expect([list.itemOf(0), list.itemOf(5)?.y]).toEqual([undefined, -550]);

  drawn.length = 0;
  list.numItems = 60;
  expect([drawn, view.offset.y]).toEqual([[1, 2, 3, 4, 5], 180]);
  expect(open(2).shown()).toEqual([0, 1]);
});

test('it scrolls to a row in the given time, and no further than its end', () => {
  const { list, shown } = open(60);
  list.scrollTo(30, 0.2);
  pass(0.05);
  expect(shown()[0]).toBeLessThan(30);
  pass(0.2);
  expect(shown()).toEqual([30, 31, 32, 33]);
  // Row 59 begins at 5900, but the offset ends at 6000 - 350 = 5650, halfway through row 56.
  list.scrollTo(59);
  pass(1 / 60);
  expect(shown()).toEqual([56, 57, 58, 59]);
});
