/*
 * Plays animations on a doll of two bones, steps a stage by chosen times and reads the outcome
 * from the figure's bones and collage pieces. The walk moves the body by 100 a second, so its x
 * tells how far the animation has come. Stage, node, skeleton, bundle and the list of ends are
 * shared variables, filled anew before each test. Pictures arrive asynchronously: a test that
 * looks at frames awaits them first, while bones can be read right after `play`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Bundle } from '../assets/Bundle';
import { keepBundle } from '../assets/bundles';
import type { Frame } from '../assets/Frame';
import type { AssetRef } from '../assets/fetchAsset';
import { instantiate } from '../assets/instantiate';
import { Collage, type Piece } from '../picture/Collage';
import { registerEngine } from '../register';
import { Stage } from '../Stage';
import { Node } from '../tree/Node';
import type { Bone } from './Bone';
import { Skeleton } from './Skeleton';
import type { SkeletonData } from './SkeletonData';

// Vitest lifts this above the imports. Every picture is read as an empty object, so no real file
// is needed.
vi.mock('../host/files', () => ({ pictureReader: () => async () => ({}) }));

/**
 * The bundle's name has to match the one that is kept before each test, or the pictures are not
 * found.
 */
const ref = (path: string): AssetRef => ({ asset: 'frame', bundle: 'doll', path });

// biome-ignore format: keys read best in a line.
const doll: SkeletonData = {
  mix: 1,
  bones: [{ name: 'body' }, { name: 'arm', parent: 'body', x: 10 }],
  slots: [{ name: 'body', bone: 'body', picture: 'body' }, { name: 'hand', bone: 'arm', picture: 'open' }],
  skins: {
    red: { pictures: { body: { frame: ref('red') }, open: { frame: ref('open'), outline: ref('line'), x: 5 }, fist: { frame: ref('fist') } } },
    blue: { pictures: { body: { frame: ref('blue') } }, bones: { body: { scale: 2 } } },
  },
  animations: {
    walk: { seconds: 2, bones: { body: { x: [[0, 0], [2, 200, 'linear']] } } },
    stand: { seconds: 1, bones: { body: { x: -100 } } },
    still: { seconds: 0, bones: { body: { x: 7 } } },
    tumble: { seconds: 1, bones: { body: { angle: 90, scaleX: -2 }, arm: { x: 5, angle: 30 } } },
    wave: {
      seconds: 4,
      bones: { arm: { y: [[1, 10], [3, 30]] } },
      slots: { hand: { picture: [[0, 'open'], [1, 'fist'], [3, null]], opacity: [[0, 255], [2, 55, 'linear']] } },
    },
  },
};

let stage: Stage;
let node: Node;
let skeleton: Skeleton;
let bundle: Bundle;
let ends: string[];

/**
 * Looked up at each call, because tests set the data anew or put another node in place.
 */
const collage = (): Collage => node.child('_figure')?.get(Collage) as Collage;
/**
 * A slot has two pieces, its front under its own name and its outline under the name with "
 * outline" added.
 */
const part = (name: string): Piece => collage().pieces.find((piece) => piece.name === name) as Piece;
const bone = (name: string): Bone => part(name).carrier as Bone;
const shown = (name: string): string => part(name).frame?.name ?? 'none';
const picturesArrive = (): Promise<unknown> => new Promise((done) => bundle.preload(bundle.paths, () => {}, done));

beforeEach(() => {
  // 20 × 20, with ink in the upper left quarter.
  const frames = Object.fromEntries(
    ['red', 'blue', 'open', 'fist', 'line', 'own'].map((name) => [name, [0, 0, 10, 10, 20, 20, 0, 0] as const]),
  );
  bundle = new Bundle('doll', '', { pages: [{ file: '', density: 1, frames }], listed: {}, sounds: {} });
  keepBundle(bundle);
  stage = new Stage();
  node = stage.root.add(new Node('doll'));
  skeleton = node.addComponent(Skeleton);
  skeleton.data = doll;
  ends = [];
  skeleton.onComplete = (name) => ends.push(name);
});

afterEach(() => void vi.restoreAllMocks());

// The arm's x is (10 + 5) × -2 = -30, which the body's quarter turn makes a y of -30. The mirror
// turns the arm's 30 degrees round: 90 - 30 = 60.
test('a bone carries those below it, also when it is turned and mirrored', () => {
  skeleton.play('tumble');
  const hand = bone('hand');
  expect([hand.x, hand.y, hand.angle, hand.scaleX, hand.scaleY]).toEqual([expect.closeTo(0), -30, 60, -2, 1]);
  expect(bone('hand outline')).toBe(hand);
  expect(collage().pieces.map(({ name }) => name)).toEqual(['body outline', 'hand outline', 'body', 'hand']);
});

test('keys hold before the first and after the last, and are joined softly; pictures change at their moments', async () => {
  await picturesArrive();
  skeleton.play('wave');
  // The moments are 0.5, 1.5, 2 and 3.5. At 1.5 a straight line would give y 15; the soft one is
  // at 13. Opacity is 'linear' and loses 100 a second.
  const seen = [0.5, 1, 0.5, 1.5].map((dt) => {
    stage.step(dt);
    return [shown('hand'), shown('hand outline'), Math.round(bone('hand').y), part('hand').opacity];
  });
  expect(seen.slice(0, 3)).toEqual([
    ['open', 'line', 10, 205],
    ['fist', 'none', 13, 105],
    ['fist', 'none', 20, 55],
  ]);
  expect(seen[3]?.[0]).toBe('none');
  // Without a glide, all that the wave changed is back at rest at once.
  skeleton.play('stand', { mix: 0 });
  expect([shown('hand'), bone('hand').y, part('hand').opacity, part('hand').x]).toEqual(['open', 0, 255, 5]);
});

test('an animation ends once and holds its pose, a loop reports every pass, a pause stops both', () => {
  skeleton.play('walk');
  for (const dt of [1.5, 60, 1]) stage.step(dt);
  expect([bone('body').x, ends]).toEqual([200, ['walk']]);

  skeleton.play('walk', { loop: true, mix: 0 });
  // 2.5 is one whole pass of 2 and 0.5 of the next: x is 50, and a second end joins the one from
  // before.
  stage.step(2.5);
  skeleton.paused = true;
  stage.step(5);
  expect([bone('body').x, ends.length]).toEqual([50, 2]);
  skeleton.paused = false;
  stage.step(2);
  expect([bone('body').x, ends.length]).toEqual([50, 3]);
});

// A length of 0 is the edge case of a loop: a remainder by 0 is NaN, and that would spoil every
// number of the pose.
test('a pose that takes no time can be looped', () => {
  skeleton.play('still', { loop: true });
  stage.step(1);
  expect(bone('body').x).toBe(7);
});

test('a loop that is asked for again goes on; a single pass begins anew', () => {
  for (let i = 0; i < 3; i++) {
    skeleton.play('walk', { loop: true });
    stage.step(0.5);
  }
  expect(bone('body').x).toBe(150);
  // Without `loop` the same name starts over, and `mix: 0` lets the new start show at once instead
  // of after a glide.
  skeleton.play('walk', { mix: 0 });
  expect(bone('body').x).toBe(0);
});

test('the figure glides into the next animation, without a jump when that is cut short', () => {
  skeleton.play('stand');
  stage.step(1);
  skeleton.play('walk');
  expect(bone('body').x).toBe(-100);
  // Halfway through the glide of 1, the walk is at 50 and the old pose at -100, so the figure
  // stands at -25. The next glide starts from there.
  stage.step(0.5);
  expect(bone('body').x).toBe(-25);
  skeleton.play('stand');
  expect(bone('body').x).toBe(-25);
  stage.step(1);
  expect(bone('body').x).toBe(-100);
});

test('fresh from a pool, it shows nothing of its former life', () => {
  skeleton.play('stand');
  stage.step(1);
  node.remove();
  stage.root.add(node);
  // With a glide from its former pose the body would still be at -100 here.
  skeleton.play('walk');
  expect(bone('body').x).toBe(0);
});

test('a higher track moves its own bones over the lower one, until it is stopped', () => {
  skeleton.play('walk');
  skeleton.play('wave', { track: 2 });
  // The step uses up the whole glide of 1. The hand's x is the walk's 100 plus the arm's rest of
  // 10; its y comes from the wave alone.
  stage.step(1);
  expect([bone('hand').x, bone('hand').y]).toEqual([110, 10]);
  // Track 1 overrules the walk below it, -100 + 10 = -90, and stopping the wave brings y back to
  // rest.
  skeleton.play('stand', { track: 1, mix: 0 });
  skeleton.stop(2, 0);
  expect([bone('hand').x, bone('hand').y]).toEqual([-90, 0]);
});

test('cleared tracks leave the figure as it is, and report no end', () => {
  skeleton.play('walk');
  stage.step(1);
  skeleton.clearTracks();
  stage.step(5);
  // A new colour has the pieces coloured again, which must not move the bones.
  node.color = 0xff0000;
  stage.step(5);
  expect([bone('body').x, skeleton.animation, ends]).toEqual([100, '', []]);
});

test('who hears of the end may play on, or destroy the node', () => {
  const errors = vi.spyOn(console, 'error');
  // Both happen within the step that reports the end, so the skeleton has to bear new tracks, or a
  // destroyed node, when the callback returns.
  skeleton.onComplete = (name) => (name === 'stand' ? skeleton.play('walk') : node.destroy());
  skeleton.play('stand');
  stage.step(1);
  expect(skeleton.animation).toBe('walk');
  stage.step(2);
  expect([node.isValid, errors.mock.calls]).toEqual([false, []]);
});

test('all that is set before data and pictures are there holds, and the animation waits', async () => {
  skeleton.data = null;
  expect(node.children).toEqual([]);
  skeleton.skin = 'blue';
  skeleton.grey = true;
  skeleton.setSlotColor('body', 0x00ff00, 51);
  skeleton.play('walk');
  // These 9 don't count, as there is no data yet: after the next step the walk is at 1, x 100, and
  // no end is told.
  stage.step(9);
  skeleton.data = doll;
  stage.step(1);
  await picturesArrive();
  // The blue skin has no picture for 'open', so the hand shows none.
  expect([shown('body'), shown('hand'), collage().grey, ends]).toEqual(['blue', 'none', true, []]);
  expect(bone('body')).toMatchObject({ x: 100, scaleX: 2 });
  expect(part('body')).toMatchObject({ color: 0x00ff00, opacity: 51 });
});

test("the node's colour reaches pictures and outlines, even in a pause", () => {
  skeleton.setSlotColor('hand', 0x80ffff);
  skeleton.paused = true;
  node.color = 0x8040ff;
  stage.step(0);
  // Colours multiply channel by channel: red 0x80 of 0x80 is 0x40, green 0xff of 0x40 stays 0x40.
  expect(['body', 'hand', 'hand outline'].map((name) => part(name).color)).toEqual([0x8040ff, 0x4040ff, 0x4040ff]);
});

test("a picture of one's own takes the place of the ink, through all animations, until it is taken back", async () => {
  await picturesArrive();
  skeleton.setSlotPicture('hand', bundle.get<Frame>('own') ?? null);
  expect([shown('hand'), shown('hand outline')]).toEqual(['own', 'none']);
  // The open hand's middle is at x 5, and its ink lies 5 to the left and 5 above that: 0 and 5.
  expect(part('hand')).toMatchObject({ x: 0, y: 5 });
  skeleton.play('wave', { from: 2 });
  expect(shown('hand')).toBe('own');
  skeleton.setSlotPicture('hand', null);
  // The wave went on underneath: at 2 its picture is the fist, no longer the open hand.
  expect(shown('hand')).toBe('fist');
});

test('an unknown animation or skin is told, and the figure goes on', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  await picturesArrive();
  skeleton.play('walk');
  skeleton.play('fly');
  skeleton.skin = 'green';
  stage.step(1);
  // The walk and the red skin stay as they were.
  expect([bone('body').x, shown('body')]).toEqual([100, 'red']);
  expect(errors.mock.calls.map(([error]) => error.message)).toEqual([
    'doll: no animation "fly"',
    'doll: no skin "green"',
  ]);
});

test('a prefab names what loops from the start', () => {
  registerEngine();
  const parts = [{ type: 'Skeleton', data: doll, defaultAnimation: 'walk', defaultFrom: 1 }];
  node = stage.root.add(instantiate({ name: 'doll', parts }));
  // From 1 on, 1.5 more makes 2.5, which is 0.5 into the second pass. Without a loop it would hold
  // 200.
  stage.step(1.5);
  expect(bone('body').x).toBe(50);
});
