import { expect, test } from 'vitest';
import { BuffStore } from './BuffStore';
import { SlotList } from './SlotList';

test('a buff that comes again keeps the longer time, takes the new parameters, and ends once', () => {
  const log: string[] = [];
  const buffs = new BuffStore<number>({
    added: (id, time) => log.push(`added ${id} for ${time}`),
    ended: (id) => log.push(`ended ${id} ${buffs.has(id)}`),
  });
  buffs.add(2, 8, [1]);
  buffs.add(2, 5, [7]);
  buffs.add(0, 8);
  buffs.add(1, 1);
  buffs.remove(1);
  buffs.step(7);
  expect([buffs.timeLeft(2), buffs.params(2), buffs.params(1)]).toEqual([1, [7], []]);
  buffs.step(1);
  buffs.step(1);
  expect(log.slice(1)).toEqual(['added 2 for 5', 'added 0 for 8', 'added 1 for 1', 'ended 0 false', 'ended 2 false']);
});

test('the place that was freed last is used first, and a free place is not freed twice', () => {
  const list = new SlotList<string>();
  const add = (name: string): string => list.add((index) => `${name}${index}`);
  for (const name of 'abc') add(name);
  expect([list.remove(0), list.remove(2), list.remove(2), list.remove(9)]).toEqual(['a0', 'c2', undefined, undefined]);
  expect([[...list], list.count]).toEqual([['b1'], 1]);
  expect([...'def'].map(add)).toEqual(['d2', 'e0', 'f3']);
});
