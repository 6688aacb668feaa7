/*
 * Drives the guide's fingers through `GuideMgr` on a real stage, with prefab loading held back so
 * that a test can act between request and arrival. The tests put a finger on a node, let something
 * happen before or after `deliver` ends the load, and check which node holds the finger.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pass } from '../../../tests/support/frames';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { GuideMgr } from './GuideMgr';

let guide: GuideMgr;
let bed: Node;
let door: Node;
let loading: ((finger: Node) => void)[];

beforeEach(() => {
  PoolMgr.inst.init();
  guide = new GuideMgr();
  stage.open(new Node('room'));
  [bed, door] = ['bed', 'door'].map((name) => stage.scene?.add(new Node(name))) as [Node, Node];
  loading = [];
  vi.spyOn(LoadMgr.inst, 'loadPrefab').mockImplementation((_bundle, _path, cb) => void loading.push(cb));
});

afterEach(() => vi.restoreAllMocks());

/**
 * `splice(0)` empties the list first, so a later call ends only the loads asked for since.
 */
function deliver(): void {
  for (const take of loading.splice(0)) take(new Node('finger'));
}

// The second `addFinger` finds the finger on the bed and places it anew, without its offset. The
// tap returns it to the pool, which is why the door gets it with no further `deliver`.
test('a finger pulses until its node is tapped, and then serves the next node', () => {
  const upgrade = vi.fn();
  bed.on('touchend', upgrade);
  guide.addFinger(bed, true, { y: 30 });
  deliver();
  const finger = bed.child('finger');
  pass(0.15);
  expect(finger).toMatchObject({ x: 0, y: 30, scale: expect.closeTo(1.1, 1) });
  guide.addFinger(bed, true);
  expect(bed.children).toEqual([finger]);
  expect(finger).toMatchObject({ y: 0, scale: 1 });

  bed.emit('touchend');
  expect(upgrade).toHaveBeenCalledOnce();
  expect(bed.children).toEqual([]);
  guide.addFinger(door, true);
  expect(door.child('finger')).toBe(finger);
});

// In the first three cases the node no longer wants a finger. A destroyed node is still on record
// as wanting one, so there it is `isValid` that turns the finger away.
test.each([
  ['taken away', () => guide.addFinger(bed, false)],
  ['reset', () => guide.reset()],
  ['tapped', () => bed.emit('touchend')],
  ['destroyed with its node', () => bed.destroy()],
])('a finger that is %s while it loads never appears', (_, meanwhile) => {
  guide.addFinger(bed, true);
  meanwhile();
  deliver();
  expect(bed.children).toEqual([]);
  expect(bed.hears('touchend')).toBe(false);
});

// Both calls load, as neither the bed nor the pool has a finger yet. The first to arrive already
// takes x = 2; the second finds it there and is put away.
test('two quick calls give one finger, where the later one wants it', () => {
  guide.addFinger(bed, true, { x: 1 });
  guide.addFinger(bed, true, { x: 2 });
  deliver();
  expect(bed.children.map((finger) => finger.x)).toEqual([2]);
});

test('a tap that puts up the next finger leaves that one to the reset', () => {
  // This listener runs before the guide's own, so the door is already the latest when the bed's
  // finger is taken away, and has to stay so.
  bed.on('touchend', () => guide.addFinger(door, true));
  guide.addFinger(bed, true);
  deliver();
  bed.emit('touchend');
  deliver();
  expect([bed.children.length, door.children.length]).toEqual([0, 1]);
  guide.reset();
  expect(door.children).toEqual([]);
});

// Destroying the bed doesn't clear it as the latest, so the reset still goes through it.
test('a finger that has ended with its node is not used again', () => {
  guide.addFinger(bed, true);
  deliver();
  bed.destroy();
  guide.reset();
  guide.addFinger(door, true);
  deliver();
  expect(door.child('finger')?.isValid).toBe(true);
});
