/*
 * Plays clips on a node of a real Stage, stepping time by hand, and looks at what the clip has
 * changed: the sprite's frame or the properties of nodes. A fresh stage, node and animation are
 * made before each test, and a listener collects the names of finished clips, so tests can also
 * check that the event fires once or not at all. Reading picture files is replaced by a stub, so
 * no real file is needed.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Bundle } from '../assets/Bundle';
import { keepBundle } from '../assets/bundles';
import type { Frame } from '../assets/Frame';
import { Stage } from '../Stage';
import { Node } from '../tree/Node';
import type { AnimationClip } from './animationClip';
import { FrameAnimation } from './FrameAnimation';
import { Sprite } from './Sprite';

/**
 * vi.mock is moved above the imports, so what its factory uses has to be hoisted as well.
 */
const readPicture = vi.hoisted(() => vi.fn(async () => null));
vi.mock('../host/files', () => ({ pictureReader: () => readPicture }));

let stage: Stage;
let node: Node;
let animation: FrameAnimation;
let finished: string[];

beforeEach(() => {
  stage = new Stage();
  node = stage.root.add(new Node('egg'));
  animation = node.addComponent(FrameAnimation);
  finished = [];
  node.on('finished', (name) => finished.push(name));
});

/**
 * The tests tell pictures apart by name alone, so the page needs no image.
 */
const picture = (name: string): Frame => {
  const rect = { x: 0, y: 0, width: 9, height: 9 };
  return { name, page: { image: null, density: 1 }, rect, width: 9, height: 9, trimX: 0, trimY: 0 };
};

test('pictures follow each other at their rate; a long frame skips some, never the end', () => {
  const sprite = node.addComponent(Sprite);
  const frames = ['a', 'b', 'c', 'd'].map(picture);
  animation.clips = { idle: { frames, rate: 4, loop: true }, attack: { frames, rate: 4 } };
  const seen = (...steps: number[]): string =>
    steps
      .map((dt) => {
        stage.step(dt);
        return sprite.frame?.name;
      })
      .join('');

  animation.play();
  expect(sprite.frame?.name).toBe('a');
  // Four pictures at 4 per second make a loop of one second. The times reached are 0.25, 0.75, 1
  // and 3.25, which wrap to 0.25, 0.75, 0 and 0.25: b, d, a, b.
  expect(seen(0.25, 0.5, 0.25, 2.25)).toBe('bdab');
  node.on('finished', () => animation.play('idle'));
  animation.play('attack');
  animation.speed = 2;
  // At double speed 0.25 s leads to 0.5, picture c. The long step then ends the attack, and the
  // listener starts idle within the same step, so a is seen instead of d.
  expect(seen(0.25, 9)).toBe('ca');
  expect(finished).toEqual(['attack']);
  animation.pause();
  expect(seen(0.125)).toBe('a');
  animation.resume();
  expect(seen(0.125)).toBe('b');
  animation.stop();
  expect([seen(0.5), finished]).toEqual(['b', ['attack']]);
});

test('pictures named by their path come from their bundle, also when they are read late', async () => {
  const page = { file: 'p', density: 1, frames: { 'egg/1': [0, 0, 9, 9, 9, 9, 0, 0] as const } };
  keepBundle(new Bundle('eggs', '', { pages: [page], listed: {}, sounds: {} }));
  const sprite = node.addComponent(Sprite);
  animation.clips = { open: { frames: ['egg/1'], bundle: 'eggs', rate: 4, loop: true } };
  animation.play();
  // Each try steps the stage, so the clip shows its picture again once it is there. The loop
  // matters: a clip that ends is no longer updated.
  await vi.waitFor(() => {
    stage.step(0.1);
    expect(sprite.frame?.name).toBe('egg/1');
  }, 10_000);
});

test('keys move the node and those below it, each by its own curve, from the moment the node wakes', () => {
  const left = node.add(new Node('curtain')).add(new Node('left'));
  const open: AnimationClip = {
    tracks: [
      {
        property: 'opacity',
        keys: [
          [0.5, 100],
          [1, 200],
        ],
      },
      {
        node: 'curtain/left',
        property: 'x',
        keys: [
          [0, 0],
          [1, 100, 'quadIn'],
        ],
      },
      {
        node: 'curtain/left',
        property: 'active',
        keys: [
          [0, true],
          [0.75, false],
        ],
      },
    ],
  };
  // The clip starts when the component loads, so the node leaves the tree until the clips are set.
  // `close` comes first among them, so only `defaultClip` makes `open` play.
  node.remove();
  const sleeping = node.addComponent(FrameAnimation);
  Object.assign(sleeping, { clips: { close: { tracks: [] }, open }, defaultClip: 'open', playOnLoad: true });
  stage.root.add(node);
  const look = (dt: number): unknown[] => {
    stage.step(dt);
    return [node.opacity, left.x, left.active];
  };
  // Before its first key opacity already has that key's value. quadIn squares the progress: 0.25²
  // * 100 = 6.25, and 0.75² * 100 = 56.25 in the next step. `active` switches right at its key,
  // with nothing in between.
  expect(look(0.25)).toEqual([100, 6.25, true]);
  expect(look(0.5)).toEqual([150, 56.25, false]);
  expect([...look(3), finished]).toEqual([200, 100, false, ['open']]);
});

test('a clip that is not there is reported', () => {
  const quiet = vi.spyOn(console, 'error').mockImplementation(() => {});
  animation.play('dance');
  expect(String(quiet.mock.calls[0]?.[0])).toContain('egg: no animation "dance"');
  quiet.mockRestore();
});

// From 0.5 the next step reaches 0.75, short of the end. From 9 the last picture shows at once,
// but the event waits for the next update. In the loop 1.75 wraps to 0.75, then 2 to 0.
test.each([
  { loop: false, from: 0.5, shown: 'cd', ends: 0 },
  { loop: false, from: 9, shown: 'dd', ends: 1 },
  { loop: true, from: 1.75, shown: 'da', ends: 0 },
])('a clip begins at the second $from (loop: $loop)', ({ loop, from, shown, ends }) => {
  const sprite = node.addComponent(Sprite);
  animation.clips = { idle: { frames: ['a', 'b', 'c', 'd'].map(picture), rate: 4, loop } };
  animation.play('idle', from);
  const first = sprite.frame?.name;
  stage.step(0.25);
  expect([`${first}${sprite.frame?.name}`, finished.length]).toEqual([shown, ends]);
});
