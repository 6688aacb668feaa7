/*
 * Follows icons from the request for their picture until they land. A fake bundle keeps each
 * request in `waiting`, and `deliver` answers them with a picture or a failure, so a test decides
 * when loading ends. `motions.step` then moves the flights on. What is left among the children of
 * the layer shows which icons are still in the air.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Answer, Bundle } from '../../engine/assets/Bundle';
import { keepBundle } from '../../engine/assets/bundles';
import { Sprite } from '../../engine/picture/Sprite';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { motions } from '../../engine/tween/motions';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { GameUtils } from './GameUtils';

/** From the start until an icon has surely landed. */
const ALL_LANDED = 2;

let layer: Node;
let from: Node;
let to: Node;
/** What waits for its picture, in the order in which it was asked for. */
let waiting: ((found: boolean) => void)[];

beforeEach(() => {
  motions.clear();
  // A pooled icon skips loading, so icons kept from an earlier test would leave `waiting` empty.
  PoolMgr.inst.destroy();
  stage.root.removeChildren();
  layer = stage.root.add(new Node('layer'));
  [from, to] = [layer.add(new Node('from')), layer.add(new Node('to'))];
  // The shifted layer tells the two spaces apart: `from` is at 0, 0 inside it but at 100, 0 on the
  // root.
  layer.setPosition(100, 0);
  to.setPosition(200, 300);
  waiting = [];
  const load = (path: string, _kind: string, answer: Answer<unknown>): void => {
    waiting.push((found) => (found ? answer(null, { name: path, rect: {} }) : answer(new Error('lost'))));
  };
  for (const name of ['common', 'skinpiece', 'remote']) keepBundle({ name, load } as unknown as Bundle);
});

const iconsIn = (parent: Node): Node[] => parent.children.filter((node) => node.get(Sprite));
const picturesIn = (parent: Node): (string | undefined)[] =>
  iconsIn(parent).map((node) => node.get(Sprite)?.frame?.name);

function deliver(found: boolean): void {
  // Emptying the list first makes sure that no request is answered twice.
  for (const answer of waiting.splice(0)) answer(found);
}

test('icons start one after the other and fly above everything from one node to the other', () => {
  GameUtils.propFlyAnimation(from, to, 'coin', 10);
  expect(iconsIn(stage.root)).toEqual([]);
  deliver(true);
  const [first, last] = [iconsIn(stage.root)[0] as Node, iconsIn(stage.root)[9] as Node];
  expect([first.x, first.y]).toEqual([100, 0]);
  // Half of a flight of 0.75 s: the first icon is halfway up and 75 to one side, while the tenth
  // still waits out its 0.9 s.
  motions.step(0.375);
  expect([first.y, last.y]).toEqual([150, 0]);
  expect(Math.abs(first.x - 200)).toBe(75);
  motions.step(0.375);
  expect([first.x, first.y, first.parent]).toEqual([300, 300, null]);
  // Now at 1.625 s: the ninth landed at 1.55 s, and the last one lands at 1.65 s.
  motions.step(0.875);
  expect(iconsIn(stage.root)).toEqual([last]);
  motions.step(0.125);
  expect(iconsIn(stage.root)).toEqual([]);
});

test('an icon is used again, but not when its picture failed to load', () => {
  const flight = (found: boolean): (string | undefined)[] => {
    GameUtils.pieceFlyAnimation(from, to, 3, 2);
    deliver(found);
    const seen = picturesIn(stage.root);
    motions.step(ALL_LANDED);
    return seen;
  };
  // Failed icons are destroyed instead of pooled, so the next flight has to ask for its pictures
  // again.
  expect(flight(false)).toEqual([undefined, undefined]);
  expect(flight(true)).toEqual(['3', '3']);
  GameUtils.pieceFlyAnimation(from, to, 3, 2);
  // Nothing is waiting because both icons came from the pool with their pictures on.
  expect([waiting.length, picturesIn(stage.root)]).toEqual([0, ['3', '3']]);
});

test('items fly inside their layer, and the last one tells that all have landed', () => {
  // Counts the icons at the moment of the call, so 0 proves that the last one had already left the
  // layer.
  const done = vi.fn(() => iconsIn(layer).length);
  const flight = (found: boolean): (string | undefined)[] => {
    GameUtils.itemFlyAnimation(layer, from, to, 12, done);
    deliver(found);
    const [icon] = iconsIn(layer);
    expect([icon?.x, icon?.y]).toEqual([0, 0]);
    const seen = picturesIn(layer);
    motions.step(ALL_LANDED);
    // The number of icons is random, so only the different pictures are compared.
    return [...new Set(seen)];
  };
  expect(flight(false)).toEqual([undefined]);
  expect(flight(true)).toEqual(['itemIcon/12']);
  expect(done.mock.results.map(({ value }) => value)).toEqual([0, 0]);
  GameUtils.itemFlyAnimation(layer, null, to, 12, done);
  expect(iconsIn(layer)).toEqual([]);
});
