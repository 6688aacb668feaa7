/*
 * Checks that Widget keeps a node's edges at their margins when sizes, the parent or the screen's
 * insets change. Size changes and pin setters align at once, while a new parent or new insets are
 * noticed only in the late update, which the tests therefore run by hand. Results are compared as
 * edges in the parent's space, so anchors drop out.
 */
import { beforeEach, expect, test } from 'vitest';
import { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import { Widget } from './Widget';

let root: Root;

beforeEach(() => {
  root = new Root();
});

function box(parent: Node, width: number, height: number, anchorX = 0.5, anchorY = 0.5): Node {
  const node = parent.add(new Node());
  Object.assign(node, { anchorX, anchorY, width, height });
  return node;
}

/** The edges of a node in its parent's space: left, right, bottom, top. */
function edges({ x, y, width, height, anchorX, anchorY }: Node): number[] {
  const left = x - anchorX * width;
  const low = y - anchorY * height;
  return [left, left + width, low, low + height];
}

test.each([
  { pins: { left: 5 }, places: [0, 20, 40, 50] },
  { pins: { right: 5, bottom: -2 }, places: [70, 90, -7, 3] },
  { pins: { top: 1, bottom: 2, left: 3, right: 4 }, places: [-2, 91, -3, 94] },
  { pins: { horizontalCenter: 10, verticalCenter: -10, left: 0 }, places: [45, 65, 30, 40] },
])('$pins hold, whatever the anchors, and again in a parent of another size', ({ pins, places }) => {
  for (const anchor of [0, 0.5, 1]) {
    // The parent's lower left corner lies at -5, -5 of its space once it has its second size.
    const parent = box(root, 300, 200, 0.05, 0.05);
    const node = box(parent, 20, 10, anchor, anchor);
    // Puts the lower edge at 40 for each anchor; the first case pins nothing vertically and must
    // keep it.
    node.y = 40 + anchor * 10;
    // Each setter aligns at once, still against 300 × 200; the resize below has to bring the node
    // to its final place.
    Object.assign(node.addComponent(Widget), pins);
    parent.setSize(100, 100);
    expect(edges(node).map((v) => Math.round(v * 1e6) / 1e6)).toEqual(places);
  }
});

test('follows its own size, and the parent that it has now', () => {
  const before = box(root, 100, 100, 0, 0);
  const after = box(root, 50, 50, 0, 0);
  const node = box(before, 20, 10);
  const widget = node.addComponent(Widget);
  widget.right = 0;
  node.width = 40;
  expect(edges(node)[1]).toBe(100);
  // Moving the node calls no hook of the widget, so the old place holds until the late update.
  after.add(node);
  root.loop.lateUpdate(0.1);
  expect(edges(node)[1]).toBe(50);
  before.width = 300;
  expect(edges(node)[1]).toBe(50);
  widget.enabled = false;
  after.width = 80;
  expect(edges(node)[1]).toBe(50);
  // Enabling follows the parent again and aligns at once, which catches up with the width of 80
  // missed meanwhile.
  widget.enabled = true;
  expect(edges(node)[1]).toBe(80);
});

test('safe margins begin behind notch and home bar, once, and only at the edges of the screen', () => {
  root.setSize(100, 200);
  const all = { top: 5, bottom: 5, left: 5, right: 5 };
  const pinned = (parent: Node, settings: Partial<Widget>): Node => {
    const node = box(parent, 0, 0, 0, 0);
    Object.assign(node.addComponent(Widget), settings);
    return node;
  };
  const screen = pinned(root, { top: 0, bottom: 0, left: 0, right: 0 });
  const hud = pinned(screen, { ...all, safe: true });
  const inner = pinned(hud, { ...all, safe: true });
  root.insets = { top: 40, right: 2, bottom: 20, left: 1 };
  root.loop.lateUpdate(0.1);
  // The hud is as large as the root, so its top is 200 - 5 - 40 = 155. The inner node's parent is
  // only 87 × 130, so its margins stay plain: 130 - 5 = 125.
  expect([screen, hud, inner].map(edges)).toEqual([
    [0, 100, 0, 200],
    [6, 93, 25, 155],
    [5, 82, 5, 125],
  ]);
});
