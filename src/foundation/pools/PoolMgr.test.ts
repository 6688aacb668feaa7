import { expect, test, vi } from 'vitest';
import { Node } from '../../engine/tree/Node';
import { PoolMgr } from './PoolMgr';

const pools = PoolMgr.inst;

test('a pool gives back last what was put first, each node once, and takes it from its parent', () => {
  const parent = new Node();
  const [p, q] = [parent.add(new Node('p')), parent.add(new Node('q'))];
  pools.createPool('bullet');
  for (const node of [p, q, p]) pools.put('bullet', node);
  expect(parent.children).toEqual([]);
  expect([1, 2, 3].map(() => pools.get('bullet'))).toEqual([q, p, undefined]);
});

test('a pool that nobody made comes with a warning, and ends with all others', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const node = new Node();
  expect(pools.get('coin')).toBeUndefined();
  pools.put('coin', node);
  expect(warn.mock.calls).toEqual([['[PoolMgr]put coin failed, not exists pool create new pool:', 'coin']]);
  pools.destroy();
  expect([pools.get('coin'), node.isValid]).toEqual([undefined, false]);
  warn.mockRestore();
});
