import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { FrameLimitMgr } from './FrameLimitMgr';

const FRAME = 1 / 60;
let steps = 0;

/** Work whose steps take a millisecond each. */
function* work(count: number): Generator<void> {
  for (let i = 0; i < count; i++) {
    steps++;
    vi.setSystemTime(Date.now() + 1);
    yield;
  }
}

beforeEach(() => {
  steps = 0;
  vi.useFakeTimers({ toFake: ['Date'] });
});
afterEach(() => vi.useRealTimers());

test('a slice ends with the step that goes over its time, and a later frame takes the next', async () => {
  const over = vi.fn();
  const loaded = FrameLimitMgr.inst.loadFrame(work(5), 2).then(over);
  await Promise.resolve();
  expect([steps, over.mock.calls.length]).toEqual([3, 0]);
  stage.step(FRAME);
  expect(steps).toBe(5);
  await loaded;
  expect(over).toHaveBeenCalledOnce();
});

test('every slice does at least one step', () => {
  FrameLimitMgr.inst.loadFrame(work(3), 0);
  const done = [steps];
  for (let i = 0; i < 3; i++) {
    stage.step(FRAME);
    done.push(steps);
  }
  expect(done).toEqual([1, 2, 3, 3]);
});

test('the work ends with the node it is for', () => {
  const list = stage.root.add(new Node());
  FrameLimitMgr.inst.loadFrame(work(3), 0, list);
  list.destroy();
  stage.step(FRAME);
  expect(steps).toBe(1);
});

test('a step that fails fails the whole', async () => {
  const broken = new Error('broken');
  const failing = (function* () {
    yield* work(1);
    throw broken;
  })();
  const loaded = FrameLimitMgr.inst.loadFrame(failing, 0);
  stage.step(FRAME);
  await expect(loaded).rejects.toBe(broken);
});
