/*
 * Builds prefabs from plain data and follows them through their stages: nodes are made first, then
 * components get their values and references, and waking waits until the nodes join a root. Door
 * copies its level when it wakes, which makes that order visible. Types have to be registered
 * before a prefab names them, and they stay registered for the tests below.
 */
import { expect, test, vi } from 'vitest';
import { Sprite } from '../picture/Sprite';
import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import type { Answer, Bundle } from './Bundle';
import { keepBundle } from './bundles';
import { instantiate, registerTypes } from './instantiate';

class Door extends Component {
  level = 0;
  handle: Node | null = null;
  woken = 0;
  override onLoad(): void {
    this.woken = this.level;
  }
}
registerTypes({ Door });

test('a prefab becomes nodes whose components are ready before they wake', () => {
  const prefab = {
    name: 'room',
    width: 100,
    height: 50,
    x: 7,
    parts: [{ type: 'Door', level: 3, handle: { node: 'wall/knob' } }],
    children: [{ name: 'wall', active: false, children: [{ name: 'knob', opacity: 9 }] }],
  };
  const room = instantiate(prefab);
  const door = room.get(Door);
  // The level is already 3 here, but the copy is still 0 because nothing has woken.
  expect([room.width, room.height, room.x, door?.woken]).toEqual([100, 50, 7, 0]);
  expect(door?.handle).toBe(room.find('wall/knob'));
  expect([room.child('wall')?.active, door?.handle?.opacity]).toEqual([false, 9]);
  new Root().add(room);
  expect(door?.woken).toBe(3);
  // The same data can be used again: each call makes nodes of its own.
  expect(instantiate(prefab).find('wall/knob')).not.toBe(door?.handle);
});

test('a piece finds its own nodes wherever it is put', () => {
  const door = { name: 'door', parts: [{ type: 'Door', handle: { node: './knob' } }], children: [{ name: 'knob' }] };
  const room = instantiate({ name: 'room', children: [{ name: 'knob' }, door, door] });
  // The first child is the loose knob, which a path from the root could have hit instead.
  for (const node of room.children.slice(1)) expect(node.get(Door)?.handle?.parent).toBe(node);
});

test('a picture that is at hand leaves the node the size that the prefab gives it', () => {
  const frame = { name: 'coin', width: 9, height: 9, rect: { width: 9, height: 9 } };
  const load = (_path: string, _kind: string, answer: Answer<unknown>): void => answer(null, frame);
  keepBundle({ name: 'common', load } as unknown as Bundle);
  registerTypes({ Sprite });
  // The frame stands before sizeMode on purpose. Plain values are still set first, so the picture
  // arrives when the mode is known and the width stays 50, not 9.
  const part = { type: 'Sprite', frame: { asset: 'frame', bundle: 'common', path: 'coin' }, sizeMode: 'own' };
  const node = instantiate({ name: 'wide', width: 50, height: 20, parts: [part] });
  expect([node.get(Sprite)?.frame, node.width]).toEqual([frame, 50]);
});

test('a component that nobody registered is reported, and the rest is made', () => {
  const quiet = vi.spyOn(console, 'error').mockImplementation(() => {});
  const node = instantiate({ name: 'a', parts: [{ type: 'Ghost' }, { type: 'Door' }] });
  expect(node.get(Door)).toBeDefined();
  expect(String(quiet.mock.calls[0]?.[0])).toContain('a/a: no component "Ghost"');
  quiet.mockRestore();
});
