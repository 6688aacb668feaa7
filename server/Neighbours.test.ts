import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import type { Room, User } from '../src/net/protocol/messages';
import { Directory, type Guest } from './Directory';
import { Neighbours } from './Neighbours';
import { MemoryStore } from './Store';

const SEEKER = { isAwake: true, staysHere: false, isLonely: false };

let store: MemoryStore;
/** Those that can't reach the store, by their places. */
const cutOff = new Set<number>();
/** Until an answer of the store. */
let delayMs: number;
let directories: [Directory, Directory];
let neighbours: Neighbours[];

beforeEach(async () => {
  vi.useFakeTimers();
  store = new MemoryStore();
  directories = [new Directory(), new Directory()];
  cutOff.clear();
  delayMs = 0;
  neighbours = directories.map((directory, n) => new Neighbours(seenBy(n), directory));
  for (const [n, each] of neighbours.entries()) await each.join(`ws://${n}`);
  await vi.advanceTimersByTimeAsync(1000);
});

const seenBy = (server: number): MemoryStore =>
  new Proxy(store, {
    get(_, name: 'get') {
      if (cutOff.has(server)) throw new Error('no answer');
      return async (...args: [key: string]) => {
        if (delayMs) await new Promise((resolve) => setTimeout(resolve, delayMs));
        return store[name](...args);
      };
    },
  });

afterEach(() => {
  cutOff.clear();
  for (const each of neighbours) each.leave();
  vi.useRealTimers();
});

test('each server knows where the rooms of the other are, and offers the one with the fewest unless it leaves', async () => {
  const [one, two] = directories;
  const roomid = one.open();
  expect([one.serverOf(roomid), two.serverOf(roomid)]).toEqual(['ws://0', 'ws://0']);
  await vi.advanceTimersByTimeAsync(1000);
  expect([one.serverForNew(), two.serverForNew(), two.serverForNew(roomid)]).toEqual(['ws://1', 'ws://1', 'ws://0']);
  one.isLeaving = true;
  await vi.advanceTimersByTimeAsync(1000);
  expect([one.serverForNew(), two.serverForNew(roomid)]).toEqual(['ws://1', 'ws://1']);
});

test('a server that has died is soon forgotten, and one that was only asleep gives way to who has taken its number', async () => {
  const [one, two] = directories;
  const [roomid, before] = [one.open(), one.number];
  cutOff.add(0);
  two.open();
  two.open();
  await vi.advanceTimersByTimeAsync(2500);
  expect([two.serverOf(roomid), two.serverForNew()]).toEqual(['ws://0', 'ws://1']);
  await vi.advanceTimersByTimeAsync(3500);
  expect([two.serverOf(roomid), [...two.others.keys()]]).toEqual([undefined, []]);

  const newcomer = { ...one.notice, run: 'another', address: 'ws://2' };
  await store.set(`server ${before}`, JSON.stringify(newcomer), 5);
  expect(one.serverOf(two.open())).toBe('ws://1');
  cutOff.clear();
  await vi.advanceTimersByTimeAsync(1000);
  expect(one.number).not.toBe(before);
  expect([two.others.get(before)?.address, two.others.get(one.number)?.address]).toEqual(['ws://2', 'ws://0']);
});

test.each([
  ['beside another one is told that it needs one', '', () => {}, true],
  ['beside one with an address is told that it needs one, too', 'ws://2', () => {}, true],
  ['may follow one that was killed', '', () => cutOff.add(2), false],
  ['may follow one that ends', '', (first: Neighbours) => first.leave(), false],
])('a server without an address %s', async (_, address, happens, isTold) => {
  const told = vi.spyOn(console, 'log').mockImplementation(() => {});
  for (const each of neighbours) await each.leave();
  const [first, second] = [2, 3].map((n) => new Neighbours(seenBy(n), new Directory())) as [Neighbours, Neighbours];
  neighbours.push(first, second);
  await first.join(address);
  await vi.advanceTimersByTimeAsync(2000);
  expect(told).not.toHaveBeenCalled();
  await happens(first);
  await second.join();
  await vi.advanceTimersByTimeAsync(10_000);
  const words = expect.stringContaining('each needs an ADDRESS');
  expect(told.mock.calls).toEqual(isTold ? (address ? [[words]] : [[words], [words]]) : []);
  told.mockRestore();
});

test('a store that comes back empty hides no rooms', async () => {
  const [one, two] = directories;
  const roomid = one.open();
  cutOff.add(0);
  store.texts.clear();
  for (let beats = 0; beats < 4; beats++) {
    await vi.advanceTimersByTimeAsync(500);
    expect(two.serverOf(roomid)).toBe('ws://0');
  }
  cutOff.clear();
  await vi.advanceTimersByTimeAsync(10_000);
  expect([two.serverOf(roomid), [...one.others.keys()]]).toEqual(['ws://0', [two.number]]);
});

test('a busy store hides no rooms while lone players look for others', async () => {
  const [one, two] = directories;
  const state: Room = { roomid: one.open(), type: ROOM_TYPE.SOLE, users: [], debug: 0 };
  one.wait({ state, ...SEEKER, spot: 'duel', suits: ['duel'], expect() {}, goTo() {} });
  delayMs = 1500;
  for (let seconds = 0; seconds < 20; seconds++) {
    await vi.advanceTimersByTimeAsync(1000);
    expect(two.serverOf(state.roomid)).toBe('ws://0');
  }
});

test('of three lone players on two servers two meet, and each is called once', async () => {
  const calls: string[] = [];
  directories.concat(directories[0]).forEach((directory, n) => {
    const state: Room = {
      roomid: directory.open(),
      type: ROOM_TYPE.SOLE,
      users: [{ userid: n + 1 } as User],
      debug: 0,
    };
    const expect = ({ userid }: Guest): unknown => calls.push(`${n + 1} awaits ${userid}`);
    const goTo = ({ users }: Room): unknown => calls.push(`${n + 1} goes to ${users[0]?.userid}`);
    directory.wait({ state, ...SEEKER, spot: 'duel', suits: ['duel'], expect, goTo });
  });
  await vi.advanceTimersByTimeAsync(3000);
  expect(calls).toHaveLength(2);
  const [[host, guest] = [], [traveller, aim] = []] = calls.map((call) => call.match(/\d/g) ?? []);
  expect([traveller, aim]).toEqual([guest, host]);
});

test.each([
  ['is sent nowhere', 600, 'host for 123456', '{}'],
  ['keeps no place for others', 2600, 'waiting duel', '234567 1 0'],
])('who begins a match while the store is asked %s', async (_, ms, key, text) => {
  const [one] = directories;
  const calls: string[] = [];
  const state: Room = { roomid: 123456, type: ROOM_TYPE.SOLE, users: [], debug: 0 };
  const room = {
    ...{ state, ...SEEKER, spot: 'duel', suits: ['duel'] },
    expect: () => void calls.push('keeps a place'),
    goTo: () => void calls.push('goes'),
  };
  await store.set(key, text, 60);
  delayMs = 1000;
  one.wait(room);
  await vi.advanceTimersByTimeAsync(ms);
  one.stopWaiting(room);
  await vi.advanceTimersByTimeAsync(5000);
  expect([calls, await store.get('host for 234567')]).toEqual([[], undefined]);
});

test('whom friends will look for is sent to no other server, and others come to him', async () => {
  const calls: string[] = [];
  const look = (directory: Directory, userid: number, staysHere: boolean): void => {
    const state: Room = { roomid: directory.open(), type: ROOM_TYPE.SOLE, users: [{ userid } as User], debug: 0 };
    const goTo = ({ users }: Room): unknown => calls.push(`${userid} goes to ${users[0]?.userid}`);
    directory.wait({ state, ...SEEKER, staysHere, spot: 'duel', suits: ['duel'], expect: () => {}, goTo });
  };
  const [one, two] = directories;
  look(one, 1, true);
  await vi.advanceTimersByTimeAsync(3000);
  look(two, 2, false);
  await vi.advanceTimersByTimeAsync(3000);
  expect(calls).toEqual(['2 goes to 1']);
});

test('lone players on two servers meet only who suits them, and the guest keeps what he has chosen to be', async () => {
  const calls: string[] = [];
  const wishes = [
    ['ghost', ['anybody']],
    ['ghost', ['anybody']],
    ['anybody', ['ghost', 'anybody']],
  ] as const;
  wishes.forEach(([spot, suits], n) => {
    const directory = directories[n % 2] as Directory;
    const users = [{ userid: n + 1, isMonster: Number(spot === 'ghost') } as User];
    const state: Room = { roomid: directory.open(), type: ROOM_TYPE.DOUBLE, users, debug: 0 };
    const expect = ({ isMonster }: Guest): unknown => calls.push(`${spot} awaits ${isMonster ? 'ghost' : 'anybody'}`);
    directory.wait({ state, ...SEEKER, spot, suits, expect, goTo: () => {} });
  });
  await vi.advanceTimersByTimeAsync(3000);
  expect(calls).toHaveLength(1);
  expect(['anybody awaits ghost', 'ghost awaits anybody']).toContain(calls[0]);
});
