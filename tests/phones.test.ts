import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { type Phone, settle, World } from './support/phones';

const HOUR = 3_600_000;

let world: World;
let a: Phone;
let b: Phone;
let c: Phone;

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  world = new World();
  a = world.phone('a');
  b = world.phone('b');
  c = world.phone('c');
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('one player on three phones', () => {
  test.each<[string, number, number]>([
    ['that tell the right time', 0, 0],
    ['of which the first is two days ahead', 48 * HOUR, 0],
    ['of which the second is two days behind', 0, -48 * HOUR],
  ])('%s goes on everywhere from what was earned last', async (_, errorOfA, errorOfB) => {
    [a.clockError, b.clockError] = [errorOfA, errorOfB];
    await world.annaMoves(a, b);
    world.hoursPass(1);
    await a.play(10, 'anna');
    world.hoursPass(1);
    await c.play(1, 'anna');
    world.hoursPass(1);
    await b.comeBack();
    await b.earn(2);
    expect([a.coins, c.coins, b.coins, world.coinsOf('anna')]).toEqual([5010, 5011, 5013, 5013]);
  });

  test('may leave one lying open: it uploads nothing over what another one earns', async () => {
    await world.annaMoves(a, b);
    await a.wait(130);
    expect([a.coins, world.coinsOf('anna')]).toEqual([5000, 5000]);
  });

  test.each([
    ['before the login tells of it', 1],
    ['for long before the login tells of it', 400],
  ])('who plays an older record %s has both together', async (_, seconds) => {
    await world.annaMoves(a, b);
    world.hoursPass(1);
    await a.start();
    await a.earn(7, seconds);
    await a.login('anna');
    await a.wait(130);
    expect([a.coins, a.news, a.setAside, world.coinsOf('anna')]).toEqual([5007, undefined, [], 5007]);
  });

  test('loses nothing to answers that never come, and to a server that forgets who is logged in', async () => {
    await a.play(100, 'anna');
    world.server.line = (_, moment) => {
      if (moment === 'answered') throw new TypeError('lost');
    };
    await a.earn(10);
    world.server.line = () => {};
    world.server.forgetLogins();
    await a.earn(1);
    expect([a.coins, world.coinsOf('anna'), a.news, a.setAside]).toEqual([111, 111, undefined, []]);
  });

  test('may close a phone just after another one has uploaded: the server gets what both have', async () => {
    await b.start('anna');
    await a.start('anna');
    await a.earn(100, 90);
    await b.earn(10, 1);
    await a.earn(5, 1);
    a.leave();
    for (let i = 0; i < 10; i++) await settle();
    expect(world.coinsOf('anna')).toBe(115);
  });

  test('may begin anew on one phone while another is offline, where a copy of the old progress stays', async () => {
    await a.play(100, 'anna');
    await b.play(10, 'anna');
    await b.start();
    await b.earn(1);
    await a.beginAnew('anna');
    await a.earn(5);
    await b.login('anna');
    await b.earn(2);
    await a.play(1, 'anna');
    expect([a.coins, b.coins, b.setAside, world.coinsOf('anna')]).toEqual([8, 7, [111], 8]);
  });

  test('gets back what the phone did not save but the server has', async () => {
    await a.play(100, 'anna');
    a.takes = () => false;
    await a.earn(50);
    a.takes = () => true;
    await a.start('anna');
    await a.wait(1);
    expect(a.coins).toBe(150);
  });

  test('uploads nothing on the ground of an answer that was old when the phone woke up', async () => {
    await a.play(100, 'anna');
    let arrive = (): void => {};
    world.server.line = (_, moment) => (moment === 'sent' ? undefined : new Promise((resolve) => (arrive = resolve)));
    await a.wait(70);
    world.server.line = () => {};
    world.hoursPass(1);
    await b.play(4900, 'anna');
    a.leave();
    arrive();
    await settle();
    expect(world.coinsOf('anna')).toBe(5000);
  });
});

describe('several players on one phone', () => {
  test.each(['ben has played elsewhere', 'ben is new'])('each find their own record (%s)', async (before) => {
    if (before !== 'ben is new') await b.play(50, 'ben');
    await a.play(9000, 'anna');
    await a.play(before === 'ben is new' ? 50 : 0, 'a', 'ben');
    expect([a.coins, a.news, world.coinsOf('ben')]).toEqual([50, 'otherPlayer', 50]);
    await a.play(1, 'a', 'anna');
    expect([a.coins, world.coinsOf('anna'), world.coinsOf('ben')]).toEqual([9001, 9001, 50]);
  });

  test("keep what they had played without a line, and nobody's place is taken when it can't be kept", async () => {
    await a.start('anna');
    await a.earn(9000, 5);
    a.takes = (key) => !key.includes('anna');
    await a.play(50, 'ben');
    await a.start();
    expect(a.coins).toBe(9000);
    a.takes = () => true;
    await a.login('ben');
    await a.wait(1);
    expect(a.coins).toBe(50);
    await a.start('anna');
    expect(a.coins).toBe(9000);
  });

  test('what a guest has earned belongs to the first who logs in', async () => {
    await a.play(5, 'a');
    await a.login('anna');
    await a.earn(1);
    expect([a.coins, world.coinsOf('anna')]).toEqual([6, 6]);
    await b.play(3, 'b');
    await b.login('anna');
    expect([b.coins, b.news, b.setAside]).toEqual([9, 'welcomeBack', []]);
    await c.play(4, 'c');
    await c.start('c', 'anna');
    expect([c.coins, c.news, c.setAside]).toEqual([13, undefined, []]);
  });
});

test('a login id is the same player, whether the host gives it as a number or as a text', async () => {
  await a.play(5, 12 as unknown as string);
  await a.play(1, '12');
  expect([a.coins, a.news, world.coinsOf('12'), a.setAside]).toEqual([6, undefined, 6, []]);
});

describe('a record of an older game', () => {
  const yesterday = Date.UTC(2030, 3, 30);
  const record = (coin: number, lastLogin: number): string => JSON.stringify({ currency: { coin }, lastLogin });

  test.each<[string, string | undefined, string, number]>([
    ['goes on over its own last upload', '["anna","a"]', record(90, yesterday), 101],
    ['goes on though it has no mark at all', undefined, record(90, yesterday), 101],
    ['takes the higher count of another phone, though it is older', '["anna"]', record(500, yesterday - HOUR), 501],
    ['gives way to what another phone had later', '["anna"]', record(500, yesterday + HOUR), 501],
    ['gives way as long as nobody knew whose it was', '["a"]', record(500, yesterday - HOUR), 501],
  ])('%s', async (_, mark, copy, coins) => {
    a.store.set('tekrpulo', record(100, yesterday));
    if (mark) a.store.set('tekrpulo.fresh', mark);
    world.server.records.set('anna', copy);
    await a.play(1, 'a', 'anna');
    expect([a.coins, world.coinsOf('anna')]).toEqual([coins, coins]);
  });

  test('that was spent from after its last upload gets nothing back', async () => {
    const playedAt = (seconds: number, coin: number): string => {
      const origin = { owner: 'anna', played: { 'phone a': yesterday + seconds * 1000 } };
      return JSON.stringify({ currency: { coin }, lastLogin: yesterday, origin });
    };
    world.server.records.set('anna', playedAt(0, 100));
    a.store.set('tekrpulo', playedAt(30, 20));
    await a.play(1, 'anna');
    expect([a.coins, world.coinsOf('anna')]).toEqual([21, 21]);
  });
});
