/*
 * Checks how a page's size becomes the stage's size in design pixels, and what follows from it for
 * insets, the root and a drag under way. The last two tests cover the order of things: where a new
 * scene lies among the root's children, and which part of a frame runs first. Each test makes its
 * own stage, but the tweens are shared by all.
 */
import { expect, test } from 'vitest';
import { fitScreen } from './fit';
import { Stage } from './Stage';
import { Component } from './tree/Component';
import { Node } from './tree/Node';
import { motions } from './tween/motions';
import { tween } from './tween/tween';

// The tighter side sets the scale. For 400 by 650 that is the width: 400 / 720, which leaves 650 /
// (400 / 720) = 1170 for the height. For 750 by 1000 it is the height: 1000 / 1280, so 960 show
// across.
test.each([
  ['the design itself', 720, 1280, 720, 1280],
  ['a long phone shows more height', 360, 800, 720, 1600],
  ['a short phone shows less', 400, 650, 720, 1170],
  ['a tablet keeps the height', 750, 1000, 960, 1280],
  ['a page without size yet', 0, 0, 720, 1280],
])('%s', (_, width, height, shownWidth, shownHeight) => {
  const fit = fitScreen(width, height);
  expect([fit.width, fit.height].map(Math.round)).toEqual([shownWidth, shownHeight]);
});

test('insets come in design pixels, and the root follows the size', () => {
  const stage = new Stage();
  stage.resize(360, 800, { top: 30, right: 0, bottom: 10, left: 0 });
  expect(stage.insets).toEqual({ top: 60, right: 0, bottom: 20, left: 0 });
  expect([stage.root.width, stage.root.height]).toEqual([720, 1600]);
});

test.each([
  ['below', 0],
  ['above', 56],
])("a drag goes on straight when the browser's bar %s the page leaves", (_, moved) => {
  const stage = new Stage();
  // Page pixels count down from the top, the stage's up from the bottom: at scale 0.5 and height
  // 1280, (100, 400) becomes (200, 480).
  const put = (how: 'start' | 'move', x: number, y: number): void =>
    stage.touches[how](1, x / stage.scale, stage.height - y / stage.scale);
  const ways: number[][] = [];
  stage.root.on('touchmove', ({ x, y, startX, startY, dx, dy }) => ways.push([x - startX, y - startY, dx, dy]));
  stage.resize(360, 640);
  put('start', 100, 400);
  put('move', 120, 400);
  // The page grows by 56 while the finger is down. The scale stays 0.5, but the height goes from
  // 1280 to 1392, so the same spot on the page gets another y.
  stage.resize(360, 696);
  put('move', 120, 400 + moved);
  put('move', 130, 400 + moved);
  // Three moves, two events: the first move after the resize only sets the new starting point. The
  // next adds its 20 to the 40 from before, with no jump in y.
  expect(ways).toEqual([
    [40, 0, 40, 0],
    [60, 0, 20, 0],
  ]);
});

test('a new scene ends the old one and lies below the nodes that stay', () => {
  const stage = new Stage();
  const [first, layer, second] = ['first', 'layer', 'second'].map((name) => new Node(name)) as [Node, Node, Node];
  stage.open(first);
  stage.root.add(layer);
  stage.open(second);
  expect([first.isValid, stage.root.children]).toEqual([false, [second, layer]]);
});

test('a frame runs updates, then tweens, then late updates', () => {
  // Tweens live in one list for the whole module, so leftovers of other tests would run in this
  // step too.
  motions.clear();
  const log: string[] = [];
  class Spy extends Component {
    override update(): void {
      log.push('update');
    }
    override lateUpdate(): void {
      log.push('late');
    }
  }
  const stage = new Stage();
  const node = stage.root.add(new Node());
  node.addComponent(Spy);
  tween(node)
    .call(() => log.push('tween'))
    .start();
  stage.step(0.1);
  expect(log).toEqual(['update', 'tween', 'late']);
});
