import { once } from 'node:events';
import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { Redis } from 'ioredis';
import { describe, expect, onTestFinished, test } from 'vitest';
import { start, startStore, storeProgram, temporaryFolder } from '../tests/servers/processes';
import { FolderStore } from './FolderStore';
import { SharedStore } from './SharedStore';
import { MemoryStore, type Store } from './Store';

/** Two servers' views of one store. */
const STORES: [string, boolean, () => Store[] | Promise<Store[]>][] = [
  ['memory', true, () => new Array(2).fill(new MemoryStore())],
  [
    'a folder',
    true,
    () => {
      const path = temporaryFolder();
      return [new FolderStore(path), new FolderStore(path)];
    },
  ],
  [
    `${storeProgram ?? 'Valkey or Redis, which is not installed here'}`,
    storeProgram !== undefined,
    async () => {
      const { url } = await startStore();
      const stores = [new SharedStore(url), new SharedStore(url)];
      onTestFinished(() => stores.forEach((store) => void store.close()));
      return stores;
    },
  ],
];

describe.each(STORES)('%s', (_, isHere, open) => {
  test.skipIf(!isHere)('keeps what one server writes for the others, as long as it shall', async () => {
    const [one, other] = (await open()) as [Store, Store];
    await one.set('record', '{"power":3}');
    await one.set('notice', 'here', 1);
    expect([await other.get('record'), await other.get('notice')]).toEqual(['{"power":3}', 'here']);
    expect([await other.add('record', 'x'), await other.add('notice', 'x', 60)]).toEqual([false, false]);
    await sleep(1000);
    expect([await other.get('record'), await other.get('notice')]).toEqual(['{"power":3}', undefined]);
    const added = await Promise.all([one, other, one, other].map((each, n) => each.add('notice', `${n}`, 60)));
    expect([added.filter(Boolean), await one.get('notice')]).toEqual([[true], String(added.indexOf(true))]);
    await one.remove('record');
    expect([await other.get('record'), await other.add('record', 'new')]).toEqual([undefined, true]);
    expect(Math.abs((await one.now()) - Date.now())).toBeLessThan(1000);
  });
});

test('servers that end or are killed while they write hold up no other on their folder, and lose nothing', async () => {
  const folder = temporaryFolder();
  const store = new FolderStore(folder);
  const tool = ['tools/run.mjs', 'tests/servers/busyStore.ts', folder];
  const servers = [0, 1, 2, 3].map((name) => start(process.execPath, [...tool, `${name}`]));
  for (const { log } of servers) while (!log().includes(': 9')) await sleep(20);
  for (const [n, { process, log }] of servers.entries()) {
    process.kill(n % 2 ? 'SIGKILL' : 'SIGTERM');
    await once(process, 'close');
    expect(process.exitCode).toBe(n % 2 ? null : 0);
    await store.set('after', `${n}`);
    const written = new Map([...log().matchAll(/(.+): (\d+)/g)].map(([, key = '', version]) => [key, Number(version)]));
    for (const [key, version] of written)
      expect(Number.parseInt((await store.get(key)) ?? '', 10)).toBeGreaterThanOrEqual(version);
  }
});

test.skipIf(!storeProgram)(
  'a line to the store that is dead, or leads to one that has stepped back, is soon replaced',
  async () => {
    const [first, second] = [await startStore(), await startStore()];
    const portOf = ({ url }: { url: string }): number => Number(new URL(url).port);
    let leader = first;
    const lines: Socket[] = [];
    const name = createServer((line) => {
      const way = connect(portOf(leader), '127.0.0.1');
      lines.push(line.pipe(way).pipe(line));
      for (const end of [line, way]) end.on('error', () => {});
    }).listen(0);
    const store = new SharedStore(`redis://127.0.0.1:${(name.address() as AddressInfo).port}`);
    onTestFinished(() => {
      store.close();
      name.close();
    });
    const works = async (): Promise<void> => {
      while ((await store.set('key', 'text').catch(() => 'away')) === 'away') await sleep(100);
    };
    await works();
    for (const line of lines) line.unpipe().pause();
    await works();

    const admin = new Redis(first.url);
    await admin.replicaof('127.0.0.1', portOf(second));
    admin.disconnect();
    leader = second;
    await works();
  },
  20_000,
);
