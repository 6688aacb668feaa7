/*
 * Drives `Touches` by hand over a bare node tree and checks which nodes hear a finger, and in what
 * order. Listening squares write to the shared `heard`, which is new for each test, as is the
 * tree. `tap` empties that log while reading it, so several arrangements can be tried in a row.
 */
import { beforeEach, expect, test } from 'vitest';
import { Clip } from '../layout/Clip';
import { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import { InputBlocker } from './InputBlocker';
import type { Touch } from './Touch';
import { Touches } from './Touches';

let root: Root;
let touches: Touches;
let heard: string[];

beforeEach(() => {
  root = new Root();
  touches = new Touches(root);
  heard = [];
});

/** A square of 100 around the middle of its parent that writes down what it hears. */
function square(name: string, parent: Node, listens = true): Node {
  const node = parent.add(new Node(name));
  node.setSize(100, 100);
  const types = listens ? ['start', 'move', 'end', 'cancel'] : [];
  for (const type of types) node.on(`touch${type}`, () => heard.push(`${name}.${type}`));
  return node;
}

function tap(x = 0, y = 0): string {
  touches.start(1, x, y);
  touches.end(1, x, y);
  return heard.splice(0).join(' ');
}

test('the topmost node that listens has the touch, and its parents hear it after it', () => {
  const a = square('a', root);
  const b = square('b', a);
  square('deaf', b, false);
  expect(tap()).toBe('b.start a.start b.end a.end');
  b.on('touchstart', (touch: Touch) => touch.stop());
  expect(tap()).toBe('b.start b.end a.end');
  const c = square('c', root);
  expect(tap()).toBe('c.start c.end');
  a.z = 1;
  expect(tap()).toBe('b.start b.end a.end');
  a.active = false;
  c.touchThrough = true;
  // Left as the last sibling it would lie above `c` and take the touch alone. As the first it lies
  // under `c`, which lets the finger through to it.
  square('below', root).siblingIndex = 0;
  expect(tap()).toBe('c.start below.start c.end below.end');
});

test('blockers and clipped parents keep touches off', () => {
  square('a', root);
  const list = square('list', root, false);
  list.addComponent(Clip);
  const item = square('item', list);
  // The item now spans x from 10 to 110, but its list clips at 50: 30 lies within both, 60 only
  // within the item.
  item.x = 60;
  expect(tap(30)).toBe('item.start item.end');
  expect(tap(60)).toBe('');
  square('lid', root, false).addComponent(InputBlocker);
  expect(tap(30)).toBe('');
});

test('a finger that leaves its node cancels, and so does a node that vanishes', () => {
  const a = square('a', root);
  touches.start(1, 0, 0);
  touches.move(1, 80, 0);
  touches.end(1, 80, 0);
  expect(heard.splice(0)).toEqual(['a.start', 'a.move', 'a.cancel']);
  touches.start(1, 0, 0);
  a.active = false;
  touches.end(1, 0, 0);
  expect(heard).toEqual(['a.start', 'a.cancel']);
});

test('a list takes the finger from its item', () => {
  const list = square('list', root);
  square('item', list);
  // The item has heard the first move by the time the list claims the touch, so its cancel
  // follows. The second move claims again without another cancel.
  list.on('touchmove', (touch: Touch) => touch.claim(list));
  touches.start(1, 0, 0);
  touches.move(1, 0, 20);
  touches.move(1, 0, 30);
  touches.end(1, 0, 30);
  expect(heard.join(' ')).toBe('item.start list.start item.move list.move item.cancel list.move list.end');
});

test.each([
  { fate: 'remove', after: 'coin.move field.move coin.cancel field.cancel' },
  { fate: 'destroy', after: 'field.move field.cancel' },
] as const)('a drag goes on and ends for the parents after its node is told to $fate', ({ fate, after }) => {
  const coin = square('coin', square('field', root));
  touches.start(1, 0, 0);
  heard.length = 0;
  // A removed coin keeps its listeners, a destroyed one loses them. Either way it is no longer
  // live, so the finger's end turns into a cancel.
  coin[fate]();
  touches.move(1, 10, 0);
  touches.end(1, 10, 0);
  expect(heard.join(' ')).toBe(after);
});
