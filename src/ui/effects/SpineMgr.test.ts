import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadContent, serveContent } from '../../../tests/support/content';
import { pass } from '../../../tests/support/frames';
import { Collage, type Piece } from '../../engine/picture/Collage';
import { stage } from '../../engine/Stage';
import { Skeleton } from '../../engine/skeleton/Skeleton';
import { Node } from '../../engine/tree/Node';
import { Handler } from '../../foundation/Handler';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { SpineMgr } from './SpineMgr';

const HERE = { x: 0, y: 0 };
const WHOLE = { x: 1, y: 1 };

let parent: Node;
let spine: SpineMgr;

const play = (path: string, animation: string, loop?: boolean, complete?: () => void, skin?: string): Skeleton =>
  spine.playAnimation(parent, path, animation, HERE, 0, WHOLE, loop, complete, skin) as Skeleton;
const part = ({ node }: Skeleton, name: string): Piece =>
  node
    .child('_figure')
    ?.get(Collage)
    ?.pieces.find((piece) => piece.name === name) as Piece;

beforeEach(() => {
  spine = new SpineMgr();
  parent = new Node('actor');
  stage.open(parent);
});

afterEach(() => void vi.restoreAllMocks());

// This one comes first: what has been loaded stays.
test('a failed load is tried again; of the requests before the data comes, the last one holds', async () => {
  const warn = vi.spyOn(LogUtils, 'warn').mockImplementation(() => {});
  const error = vi.spyOn(LogUtils, 'error').mockImplementation(() => {});
  serveContent(() => Promise.reject(new Error('offline')));
  const ghost = play('boss1', 'idle');
  await vi.waitFor(() => expect(warn).toHaveBeenCalledWith('[SpineMgr]createSpine boss1 load res error.'), 10_000);
  expect(ghost.data).toBeNull();

  serveContent();
  play('boss1', 'skill1');
  play('boss1', 'move', true);
  spine.pause(parent, 'boss1');
  play('boss2', 'move').node.destroy();
  await loadContent('spine');
  expect(ghost).toMatchObject({ animation: 'move', paused: true });
  expect(part(ghost, 'body').frame?.name).toBe('ghost/drifter/body');
  expect(error.mock.calls).toEqual([['spine node not valid']]);
});

test('one child for a path is placed, woken and given the new animation, skin and callback', async () => {
  await loadContent('spine');
  const [first, second] = [vi.fn(), vi.fn()];
  const sleeper = play('sleeper', 'idle', false, first);
  sleeper.node.active = false;
  sleeper.node.z = 3;
  spine.pause(parent, 'sleeper');
  spine.playAnimation(parent, 'sleeper', 'walk', { x: 4, y: 5 }, 6, { x: -1, y: 2 }, true, second, 'rose');
  pass(5);
  expect(parent.children).toEqual([sleeper.node]);
  expect(sleeper.node).toMatchObject({ x: 4, y: 5, z: 3, angle: 6, scaleX: -1, scaleY: 2 });
  expect(part(sleeper, 'body').frame?.name).toBe('sleeper/rose/body');
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 2]);

  spine.clearTracks(sleeper.node);
  sleeper.play('walk');
  pass(5);
  expect(second).toHaveBeenCalledTimes(2);
});

test('switched off, or without a parent, nothing plays', () => {
  spine.showSpine = false;
  expect(spine.playAnimation(parent, 'grade/topking_1', 'idle', { x: 7, y: 0 }, 0, WHOLE)).toBeUndefined();
  expect(parent.child('grade@topking_1')).toMatchObject({ x: 7, components: [] });
  expect(spine.playAnimation(null, 'boss1', 'idle', HERE, 0, WHOLE)).toBeUndefined();
  spine.pause(parent, 'grade@topking_1');
  spine.resume(parent, 'nobody');
});

test('a hat comes off with its outline and stays off; a ghost keeps its own', async () => {
  await loadContent('spine');
  // The second sleeper has a picture for one of the two slots only.
  const [sleeper, other, ghost] = [play('1', 'idle'), play('2', 'idle'), play('boss1', 'idle')];
  const hat = (): number[] => ['hat1', 'hat2', 'hat1 outline', 'head'].map((name) => part(sleeper, name).opacity);
  for (const { node } of [sleeper, other, ghost]) spine.setHatShowOrHide(node, false);
  play('1', 'dance');
  pass(1);
  expect([...hat(), part(other, 'hat1').opacity, part(ghost, 'hat').opacity]).toEqual([0, 0, 0, 255, 0, 255]);
  spine.setHatShowOrHide(sleeper.node, true);
  expect(hat()).toEqual([255, 255, 255, 255]);
});

test('a skeleton can be put on a node itself, and be waited for', async () => {
  await loadContent('spine');
  const ready = vi.fn(() => parent.get(Skeleton)?.hasSlot('hat1'));
  const skeleton = spine.createSpine(parent, '1', Handler.create(ready));
  expect(ready).toHaveReturnedWith(true);
  expect(await spine.createSpineAsync(parent, 'boss1')).toBe(skeleton);
  expect([skeleton.hasSlot('hat1'), parent.children.length]).toEqual([false, 1]);

  spine.showSpine = false;
  const dancer = await spine.playAnimationAsync(parent, '2', 'dance', HERE, 0, WHOLE);
  expect([dancer?.node.name, dancer?.animation, dancer?.hasSlot('hat1')]).toEqual(['2', 'dance', true]);
});
