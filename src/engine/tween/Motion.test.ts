/*
 * Drives motions through a real stage in fixed frames and checks where the target stands
 * afterwards. Each test starts a row of steps on a fresh node, lets `run` pass the time, then
 * compares properties, calls or the shared list of motions. Times and distances are chosen so that
 * the expected values are exact.
 */
import { beforeEach, expect, test } from 'vitest';
import { Stage } from '../Stage';
import { Node } from '../tree/Node';
import { motions } from './motions';
import { stopTweens, tween } from './tween';

let stage: Stage;
let node: Node;

beforeEach(() => {
  // The list is shared by the whole module, so the endless motion of one test would otherwise
  // still be in it for the next.
  motions.clear();
  stage = new Stage();
  node = stage.root.add(new Node());
});

/** Steps that binary fractions hold exactly. */
function run(seconds: number, frame = 0.125): void {
  for (let t = 0; t < seconds; t += frame) stage.step(frame);
}

test('steps follow each other without losing time, however long a frame takes', () => {
  const calls: number[] = [];
  tween(node)
    .to(0.5, { x: 10 })
    .call(() => calls.push(node.x))
    .by(0.5, { x: 10, y: -4 })
    .delay(0.5)
    .set({ opacity: 9 })
    .start();
  run(0.75, 0.75);
  // The single frame ends the first move at 0.5 and spends its other 0.25 on the second: half of
  // 10 and of -4.
  expect([node.x, node.y, calls]).toEqual([15, -2, [10]]);
  run(0.5);
  expect(node.opacity).toBe(255);
  run(0.25);
  expect([node.x, node.opacity]).toEqual([20, 9]);
});

test('repeats play the whole row again, from where the target is by then', () => {
  tween(node).by(0.25, { x: 1 }).by(0.25, { y: 1 }).repeat(3).by(0.25, { x: 10 }).start();
  run(1.5);
  expect([node.x, node.y]).toEqual([3, 3]);
  run(1);
  expect(node.x).toBe(13);
});

test('an endless row without length does not hold the frame', () => {
  let calls = 0;
  tween(node)
    .call(() => calls++)
    .forever()
    .start();
  run(0.5);
  // A round that takes no time is played once a frame, and 0.5 seconds are four frames.
  expect(calls).toBe(4);
});

test('a curve ends at its end', () => {
  tween(node).curve(0.5, { x: 0, y: 9 }, { x: 9, y: 9 }, { x: 8, y: 0 }).start();
  run(0.25);
  expect(node.y).toBeGreaterThan(5);
  run(0.5);
  expect([node.x, node.y]).toEqual([8, 0]);
});

test('a motion rests with its node and ends with it', () => {
  tween(node).to(1, { x: 8 }).start();
  run(0.25);
  node.active = false;
  run(1);
  expect(node.x).toBe(2);
  node.active = true;
  for (const motion of motions.of(node)) motion.paused = true;
  run(1);
  expect(node.x).toBe(2);
  for (const motion of motions.of(node)) motion.paused = false;
  run(0.25);
  expect(node.x).toBe(4);
  node.destroy();
  run(0.25);
  expect([node.x, motions.of(node)]).toEqual([4, []]);
});

test('a target can be stopped from within its own step', () => {
  tween(node)
    .delay(0.125)
    .call(() => stopTweens(node))
    .to(0.125, { x: 5 })
    .start();
  // The first frame ends the delay, makes the call and still begins the move, which writes its
  // starting value 0; no later frame reaches it.
  run(1);
  expect(node.x).toBe(0);
});

test('out of the tree, frames and the list of motions let go of a node; back in it, it goes on where it was', () => {
  const child = node.add(new Node());
  tween(child).by(1, { x: 8 }).forever().start();
  tween(node).to(1, { y: 8 }).start();
  run(0.25);
  node.remove();
  run(1);
  expect(motions.count).toBe(0);
  // Ends the node's resting motion only: the child's is listed under the child.
  stopTweens(node);
  stage.root.add(node);
  run(0.25);
  expect([child.x, node.y, motions.count]).toEqual([4, 2, 1]);
});

test('the motion that was started last has the last word, also over one that rested', () => {
  tween(node).to(1, { x: -8 }).start();
  node.remove();
  // This frame puts the first motion to rest before it has moved anything. Waking lines both up in
  // the order they were started; were the first simply added at the end, x would finish at -8.
  run(0.25);
  tween(node).to(1, { x: 8 }).start();
  stage.root.add(node);
  run(1);
  expect(node.x).toBe(8);
});
