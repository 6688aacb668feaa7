/*
 * Checks how long a progress bar draws itself and how its trail catches up. Each test builds a
 * fresh tree, sets `progress` and reads the lengths back from the child nodes; time passes for the
 * trail only through `stage.step`.
 */
import { expect, test } from 'vitest';
import { instantiate } from '../assets/instantiate';
import { registerEngine } from '../register';
import { Stage } from '../Stage';
import type { Node } from '../tree/Node';
import { ProgressBar } from './ProgressBar';
import { Sprite } from './Sprite';

registerEngine();

function make(settings: object = {}): { bar: Node; trail: Node; health: ProgressBar; stage: Stage } {
  const stage = new Stage();
  const node = instantiate({
    name: 'health',
    parts: [{ type: 'ProgressBar', progress: 0.5, bar: { node: 'bar' }, trail: { node: 'trail' }, ...settings }],
    children: [
      { name: 'trail', width: 200, height: 20 },
      { name: 'bar', width: 200, height: 20 },
    ],
  });
  const [trail, bar] = node.children as [Node, Node];
  const sprite = bar.addComponent(Sprite);
  const picture = { name: 'bar', page: { image: null, density: 1 }, width: 30, height: 20, trimX: 0, trimY: 0 };
  // Set before the frame: with the default 'full' the frame would make the bar 30 × 20, and its
  // full length would be taken from that.
  Object.assign(sprite, { sizeMode: 'own', mode: 'sliced' });
  sprite.frame = { ...picture, rect: { x: 0, y: 0, width: 30, height: 20 }, border: [10, 2, 12, 2] };
  stage.root.add(node);
  return { bar, trail, health: node.get(ProgressBar) as ProgressBar, stage };
}

// A share of 0.01 would be 2 of 200, but the borders 10 + 12 keep it at 22. A fill has no such
// minimum, and NaN counts as 0, which skips it.
test.each([
  { settings: {}, lengths: [100, 22, 0, 200] },
  { settings: { mode: 'height', length: 300 }, lengths: [150, 4, 0, 300] },
  { settings: { mode: 'fill' }, lengths: [0.5, 0.01, 0, 1] },
])('$settings: the bar is as long as its progress, and never shorter than its round ends', ({ settings, lengths }) => {
  const { bar, health } = make(settings);
  const length = (): unknown => (health.mode === 'fill' ? bar.get(Sprite)?.fillRange : bar[health.mode]);
  const seen = [0.5, 0.01, Number.NaN, 7].map((progress) => {
    health.progress = progress;
    return length();
  });
  expect(seen).toEqual(lengths);
});

test('the pale end waits, follows, shows only where it is the longer one, and is there at once when health comes back', () => {
  const { bar, trail, health, stage } = make();
  expect(trail.active).toBe(false);
  health.progress = 0.25;
  stage.step(0.2);
  // A second loss doesn't renew the wait of 0.3: 0.1 is left, so the next step sets the trail off,
  // to 0.275 × 200 = 55.
  health.progress = 0.2;
  expect([bar.width, trail.width, trail.active]).toEqual([40, 100, true]);
  stage.step(0.15);
  expect(trail.width).toBeLessThan(100);
  expect(trail.width).toBeGreaterThan(40);
  stage.step(0.5);
  expect(trail.active).toBe(false);
  // A gain lifts the trail to 1 at once, so it stays at 200 when the bar drops.
  health.progress = 1;
  health.progress = 0.5;
  expect([trail.width, trail.active]).toEqual([200, true]);
});
