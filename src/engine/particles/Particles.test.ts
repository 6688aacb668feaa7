/*
 * Plays effects on a real Stage with chosen frame times and compares where the living particles
 * are, how they look and how many there are. Each test changes a few fields of a plain effect,
 * runs it and reads the result through the component's own accessors. Values without a variance
 * involve no chance, so most results are exact; drawn ones are checked by range or count.
 */
import { expect, test } from 'vitest';
import { Stage } from '../Stage';
import { Node } from '../tree/Node';
import { tween } from '../tween/tween';
import type { ParticleData } from './ParticleData';
import { Particles } from './Particles';

/**
 * Without speed or pulls a particle rests where it was born. The first birth falls at second 0, so
 * with `max: 1` the one particle is as old as the time run.
 */
const PLAIN: ParticleData = {
  pictures: [],
  max: 100,
  rate: 10,
  life: 10,
  emitter: { kind: 'gravity' },
  startSize: 10,
  startColor: [255, 255, 255, 255],
};

/**
 * Both nodes can be moved, so a test can tell the effect's own place from its parent's. `places`
 * adds 0 because rounding may give -0, which toEqual doesn't take for 0.
 */
function play(data: Partial<ParticleData>) {
  const stage = new Stage();
  const holder = stage.root.add(new Node());
  const effect = holder.add(new Node()).addComponent(Particles);
  effect.data = { ...PLAIN, ...data };
  const living = () => Array.from({ length: effect.count }, (_, i) => effect.at(i));
  const run = (seconds: number, frames = 1): void => {
    for (let i = 0; i < frames; i++) stage.step(seconds / frames);
  };
  /** In the space of the whole tree, in whole pixels. */
  const places = (): number[][] =>
    living()
      .map((particle) => effect.node.toWorld({ x: effect.xOf(particle), y: effect.yOf(particle) }))
      .map(({ x, y }) => [Math.round(x) + 0, Math.round(y) + 0]);
  return { holder, effect, living, run, places };
}

// Births fall at 0, 0.25, 0.5 and 0.75 s. After one second the first has outlived its 0.8 s; the
// others are 0.75, 0.5 and 0.25 s old, at x = 100 * age and y = -100 * age², so 0.75 gives 75 and
// -56.25.
test.each([1, 7, 60])('births, ends and arcs are the same in %i frames', (frames) => {
  const emitter = { kind: 'gravity', speed: 100, gravityY: -200 } as const;
  const { effect, run, places } = play({ rate: 4, duration: 0.9, life: 0.8, emitter });
  run(1, frames);
  expect(places()).toEqual([
    [75, -56],
    [50, -25],
    [25, -6],
  ]);
  run(0.6, frames);
  expect(effect.count).toBe(0);
});

test.each<[string, Partial<ParticleData>, number[]]>([
  ['thrown upwards', { direction: 90, emitter: { kind: 'gravity', speed: 50 } }, [0, 50]],
  ['pushed outwards', { direction: 180, emitter: { kind: 'gravity', speed: 50, radialPull: 100 } }, [-100, 0]],
  ['pulled around', { emitter: { kind: 'gravity', speed: 500, tangentialPull: 20 } }, [500, 10]],
  ['on a circle', { direction: 90, emitter: { kind: 'radius', startRadius: 40, turnSpeed: 90 } }, [-40, 0]],
  ['on a spiral', { life: 2, emitter: { kind: 'radius', startRadius: 40, endRadius: 0, turnSpeed: 90 } }, [0, 20]],
])('after a second: %s', (_, data, place) => {
  const { run, places } = play({ max: 1, ...data });
  // Radial and tangential pulls turn with the particle, so they need small frames. In a single one
  // the particle would start at distance 0, feel no radial pull and end at -50 instead of -100.
  run(1, 500);
  expect(places()).toEqual([place]);
});

test('size, spin and colour go from their start to their end, and stay within what can be shown', () => {
  const { run, living } = play({
    max: 1,
    life: 4,
    endSize: -10,
    startSpin: 30,
    startColor: [300, 0, 100, 200],
    endColor: [300, 200, -500, 0],
  });
  // A quarter of the life is over: size 10 - 20 / 4 = 5, green 200 / 4 = 50 (0x32), opacity 200 -
  // 50 = 150. Red 300 is cut to 255, and blue 100 - 150 is raised to 0.
  run(1);
  expect(living()[0]).toMatchObject({ size: 5, angle: 30, color: 0xff3200, opacity: 150 });
  run(2);
  expect(living()[0]?.size).toBe(0);
});

test('every particle draws its own values, from both sides of the middle', () => {
  const { run, living } = play({ max: 500, rate: 500, startSize: [20, 5] });
  run(1);
  const sizes = living().map(({ size }) => size);
  // Sizes lie between 15 and 25. With 500 draws, it is all but certain that one falls within the
  // lowest pixel and one within the highest.
  expect([Math.floor(Math.min(...sizes)), Math.ceil(Math.max(...sizes))]).toEqual([15, 25]);
});

test('a trail lies evenly along the way and stays there, however the node is turned and scaled', () => {
  const { holder, effect, run, places } = play({ trail: true, rate: 4, duration: 1 });
  // A frame without time bears nothing but records where the node stands, so the next frame has a
  // way to spread its births along.
  run(0);
  tween(holder).to(1, { x: 400 }).start();
  run(1);
  const way = [0, 100, 200, 300].map((x) => [x, 0]);
  expect(places()).toEqual(way);
  Object.assign(holder, { y: 70, angle: 30, scaleX: -2 });
  Object.assign(effect.node, { x: 9, angle: 50, scaleY: 3 });
  run(1);
  expect(places()).toEqual(way);
});

test('other particles go with the node', () => {
  const { holder, run, places } = play({ max: 1 });
  run(1);
  holder.setPosition(30, 40);
  run(1);
  expect(places()).toEqual([[30, 40]]);
});

// Waking the node and restarting the effect both make the next frame begin where the node is now.
// By the second check the two particles born at 0 have outlived their 1.2 s, leaving the two born
// at 500.
test('a node that comes back elsewhere draws no line from where it was', () => {
  const { holder, effect, run, places } = play({ trail: true, rate: 2, life: 1.2 });
  run(1);
  holder.active = false;
  holder.x = 500;
  holder.active = true;
  run(1);
  expect(places()).toEqual([
    [500, 0],
    [500, 0],
  ]);
  holder.x = 0;
  effect.restart();
  run(0.4);
  expect(places()).toEqual([[0, 0]]);
});

test('an endless effect uses its particles again, never has too many, fades when stopped and starts anew', () => {
  const { effect, run, living } = play({ max: 20, rate: 100, life: [0.3, 0.2] });
  const seen = new Set<unknown>();
  for (let i = 0; i < 300; i++) {
    run(1 / 60);
    for (const particle of living()) seen.add(particle);
  }
  // About 30 would live at once, so the limit of 20 is reached, and a new object is made only when
  // no spare one is left.
  expect(seen.size).toBe(20);
  effect.stop();
  run(0.01);
  expect(effect.count).toBeGreaterThan(0);
  // No life is longer than 0.5 s, so all have ended by now.
  run(0.5, 30);
  expect(effect.count).toBe(0);
  effect.restart();
  // Births at 0, 0.01, 0.02, 0.03 and 0.04 s make five, and none can have ended, as the shortest
  // life is 0.1 s.
  run(0.045);
  expect(effect.count).toBe(5);
});
