import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { type Phone, World } from './support/phones';

let world: World;

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  world = new World();
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('three phones of one player', () => {
  let a: Phone;
  let b: Phone;
  let c: Phone;

  beforeEach(async () => {
    a = world.phone('a');
    b = world.phone('b');
    c = world.phone('c');
    await a.start('anna');
    await a.earn(100);
    world.hoursPass(1);
    await b.start('anna');
    await b.earn(4900);
    world.hoursPass(1);
  });

  test('an older one goes on from what the newest has earned', async () => {
    expect(world.coinsOf('anna')).toBe(5000);
    await a.start('anna');
    await a.earn(10);
    await c.start('anna');
    await c.earn(1);
    expect([a.coins, c.coins, world.coinsOf('anna')]).toEqual([5010, 5011, 5011]);
  });
});

test('each player finds their own record on a phone that they share', async () => {
  const phone = world.phone('shared');
  await phone.start('anna');
  await phone.earn(9000);
  await phone.start('ben');
  await phone.earn(50);
  expect([phone.coins, world.coinsOf('ben')]).toEqual([50, 50]);
  await phone.start('anna');
  await phone.earn(1);
  expect([phone.coins, world.coinsOf('anna'), world.coinsOf('ben')]).toEqual([9001, 9001, 50]);
});
