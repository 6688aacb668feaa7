/*
 * Checks the shared effects of `GameUtils` without waiting for real time. Tweened effects advance
 * through `motions.step`, while counting and long touches advance through `TimerMgr.inst.update`,
 * so a test has to drive the clock that its effect uses. Touches are fed into a stage of the
 * test's own, which finds the node under the finger.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Stage } from '../../engine/Stage';
import { Label } from '../../engine/text/Label';
import { Node } from '../../engine/tree/Node';
import { motions } from '../../engine/tween/motions';
import { App } from '../../foundation/channels/App';
import { Handler } from '../../foundation/Handler';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { AudioMgr } from '../audio/AudioMgr';
import { GameUtils } from './GameUtils';

let stage: Stage;
let node: Node;

beforeEach(() => {
  // The running motions are shared by all tests, so those left by the previous one must go first.
  motions.clear();
  TimerMgr.inst.init();
  stage = new Stage();
  node = stage.root.add(new Node());
  node.setSize(100, 100);
});

/** What a property is after each of these steps, in seconds. */
function course(property: 'scale' | 'opacity' | 'y' | 'angle', ...steps: number[]): number[] {
  // The steps add up: each value is read after all the time passed so far.
  return steps.map((dt) => {
    motions.step(dt);
    return Number(node[property].toFixed(3));
  });
}

test('a pulse begins in the middle and replaces the one before', () => {
  GameUtils.heartBreathe(node, 5, 3);
  GameUtils.heartBreathe(node);
  expect(node.scale).toBe(1);
  // One pulse takes 1.2 s, a quarter for each 0.3 s: up to 1.1, back to 1, down to 0.9 and back.
  expect(course('scale', 0.3, 0.3, 0.3, 0.3, 0.3)).toEqual([1.1, 1, 0.9, 1, 1.1]);
  GameUtils.heartOpacity(node);
  expect([node.opacity, ...course('opacity', 0.3, 0.6)]).toEqual([45, 80, 10]);
});

test('a red dot hops, rests, and comes back to its place', () => {
  node.y = 40;
  GameUtils.reddotJump(node);
  expect(course('y', 0.3, 0.3, 0.4, 0.25)).toEqual([50, 40, 40, 45]);
  GameUtils.reddotStopJump(node, 40);
  expect(course('y', 0.1)).toEqual([40]);
});

test('a light turns on and on', () => {
  node.angle = 90;
  GameUtils.loopRotate(node, 4);
  // A turn of 4 s makes 90 degrees a second, counted from 0 and not from the angle set before: 1,
  // 3 and 5 s give 90, 270 and 90 again.
  expect(course('angle', 1, 2, 2)).toEqual([90, 270, 90]);
});

test('a click has its sound and one handler, and a list around it still feels the finger', () => {
  const play = vi.spyOn(AudioMgr.inst, 'play');
  const heard: string[] = [];
  const list = stage.root.add(new Node());
  list.setSize(200, 200);
  // Moves the node from the root into the list, so that touches on it can reach the list too.
  list.add(node);
  for (const type of ['touchstart', 'touchmove']) list.on(type, () => heard.push(type));
  const host = {
    name: 'host',
    tap: vi.fn(function (this: { name: string }) {
      heard.push(this.name);
    }),
  };
  GameUtils.addClick(node, () => heard.push('old'));
  // Takes the place of the handler before, so 'old' is never heard; the name shows that `this` is
  // the host.
  GameUtils.addClick(node, host.tap, host);
  stage.touches.start(1, 0, 0);
  stage.touches.move(1, 1, 1);
  stage.touches.end(1, 1, 1);
  expect(heard).toEqual(['touchstart', 'touchmove', 'host']);
  expect(play.mock.calls).toEqual([[false, 'commonClick']]);
});

test('a long touch counts once, and only while the finger stays', () => {
  const held = vi.fn();
  GameUtils.addLongTouch(node, held);
  const hold = (seconds: number): void => {
    stage.touches.start(1, 0, 0);
    // Each hold starts afresh: two of 3 s don't add up to a long touch, and one of 20 s still
    // reports once.
    for (let t = 0; t < seconds; t++) TimerMgr.inst.update(1);
    stage.touches.end(1, 0, 0);
  };
  hold(3);
  hold(3);
  expect(held).not.toHaveBeenCalled();
  hold(20);
  hold(20);
  expect(held.mock.calls).toEqual([[true], [true]]);
});

test('a label counts in even steps and ends at the exact number', () => {
  const label = node.addComponent(Label);
  const shown: string[] = [];
  const done = vi.fn();
  GameUtils.rollLabCount(node, 10, 0, 3, 0.5, Handler.create(done), '{0}分');
  for (let i = 0; i < 20; i++) {
    if (shown.at(-1) !== label.text) shown.push(label.text);
    TimerMgr.inst.update(0.5);
  }
  // A third of -10 is rounded down to -4, which gives 10, 6 and 2; the last step goes to 0, not to
  // -2.
  expect(shown).toEqual(['10分', '6分', '2分', '0分']);
  expect(done.mock.calls).toEqual([[label]]);
});

test('an asset that needs several bundles is told, unless the common one is the second', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { DEBUG } = App;
  App.DEBUG = true;
  const needs = (...needpack: string[]): { needpack: string[] } => ({ needpack });
  const rely = {
    a: needs('game'),
    b: needs('game', 'common'),
    c: needs('game', 'ad'),
    d: needs('game', 'ad', 'common'),
  };
  GameUtils.checkUIInfo({ json: { rely } });
  App.DEBUG = DEBUG;
  // The key is the second argument of each error. 'b' passes as a pair with the common bundle, but
  // 'd' needs three and fails.
  expect(error.mock.calls.map(([, key]) => key)).toEqual(['c', 'd']);
  expect(warn).toHaveBeenCalledWith('FinishCheckUIInfo!');
  error.mockRestore();
  warn.mockRestore();
});
