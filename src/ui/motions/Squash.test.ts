import { beforeEach, expect, test, vi } from 'vitest';
import { pass } from '../../../tests/support/frames';
import { Layout } from '../../engine/layout/Layout';
import { ScrollView } from '../../engine/layout/ScrollView';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { stopTweens } from '../../engine/tween/tween';
import { Breathe } from './Breathe';
import { Squash } from './Squash';

const { touches } = stage;
const SQUASHED = 0.92;
let screen: Node;
let button: Node;

function box(parent: Node, width: number, height: number): Node {
  const node = parent.add(new Node());
  node.setSize(width, height);
  return node;
}

/** A button of 200 × 100 around the origin. */
beforeEach(() => {
  touches.cancelAll();
  screen = new Node('screen');
  stage.open(screen);
  button = box(screen, 200, 100);
  button.addComponent(Squash);
});

function press(x = 0): void {
  touches.start(0, x, 0);
  pass(0.1);
  expect(button.effectScale).toBe(SQUASHED);
}

test.each<[string, () => void]>([
  ['the finger lifts', () => touches.end(0, 0, 0)],
  ['the touch is cancelled', () => touches.cancelAll()],
  ['the finger slides off', () => touches.move(0, 300, 0)],
])('it comes up when %s, whatever the screen did to its listeners and tweens', (_how, leave) => {
  button.off('touchend');
  press();
  stopTweens(button);
  leave();
  pass(0.25);
  expect(button.effectScale).toBe(1);
});

test('a finger that slides back presses it again', () => {
  press();
  touches.move(0, 300, 0);
  pass(0.25);
  touches.move(0, 0, 0);
  pass(0.1);
  expect(button.effectScale).toBe(SQUASHED);
});

test('a tap between two frames is seen', () => {
  touches.start(0, 0, 0);
  touches.end(0, 0, 0);
  let smallest = 1;
  pass(0.4, () => {
    smallest = Math.min(smallest, button.effectScale);
  });
  expect([smallest, button.effectScale]).toEqual([SQUASHED, 1]);
});

test('a tap on the very edge counts, and the neighbours in a row stand still', () => {
  const tapped = vi.fn();
  button.on('touchend', tapped);
  const neighbour = box(screen, 200, 100);
  screen.width = 200;
  screen.addComponent(Layout).arrange();
  press(99);
  expect(neighbour.x).toBe(200);
  touches.end(0, 99, 0);
  expect(tapped).toHaveBeenCalledOnce();
});

test('it comes up when its list starts to scroll, though the finger stays on it', () => {
  const list = box(screen, 200, 100);
  const content = box(list, 200, 1000);
  list.addComponent(ScrollView).content = content;
  content.add(button).y = 450;
  press();
  touches.move(0, 0, 30);
  pass(0.25);
  expect(button.effectScale).toBe(1);
});

test('a screen that closes under the finger opens with its button up and alive', () => {
  touches.start(0, 0, 0);
  pass(0.03);
  screen.active = false;
  touches.end(0, 0, 0);
  screen.active = true;
  expect(button.effectScale).toBe(1);
  pass(0.1);
  expect(button.effectScale).toBe(1);
  press();
});

test('a button on a button gives way alone', () => {
  const inner = box(button, 50, 50);
  inner.addComponent(Squash);
  touches.start(0, 0, 0);
  pass(0.1);
  expect([inner.effectScale, button.effectScale]).toEqual([SQUASHED, 1]);
});

test('the main button breathes on under the finger, and keeps the scale that the code gave it', () => {
  button.scale = 0.5;
  button.addComponent(Breathe);
  touches.start(0, 0, 0);
  pass(0.9);
  expect(button.effectScale).toBeCloseTo(1.04 * SQUASHED, 3);
  touches.end(0, 0, 0);
  pass(0.9);
  expect(button.effectScale).toBeCloseTo(1, 3);
  pass(0.9);
  expect(button.effectScale).toBeCloseTo(1.04, 3);
  expect(button.scale).toBe(0.5);
});
