import { once } from 'node:events';
import { readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { join } from 'node:path';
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

  test.skipIf(!isHere)('replaces only what is still the same, and keeps every letter', async () => {
    const [one, other] = (await open()) as [Store, Store];
    await one.set('record', '床\0铃');
    expect(await other.get('record')).toBe('床\0铃');
    expect(await other.add('record\0', 'another')).toBe(true);
    const replaced = await Promise.all([one, other].map((each, n) => each.replace('record', '床\0铃', `${n}`)));
    expect([replaced.filter(Boolean), await one.get('record')]).toEqual([[true], String(replaced.indexOf(true))]);
    expect([await one.replace('none', '', 'text'), await one.get('none')]).toEqual([false, undefined]);
  });
});

test('servers that end or are killed while they write hold up no other on their folder, and lose nothing', async () => {
  const folder = temporaryFolder();
  const store = new FolderStore(folder);
  const tool = ['tools/run.mjs', 'tests/servers/busyStore.ts', folder];
  const startBusy = (name: number) => start(process.execPath, [...tool, `${name}`]);
  const writesOn = async ({ log, process }: ReturnType<typeof start>): Promise<void> => {
    const { length } = log();
    while (log().length === length && process.exitCode === null) await sleep(20);
    expect(process.exitCode).toBeNull();
  };
  const servers = [0, 1, 2, 3].map(startBusy);
  await Promise.all(servers.map(writesOn));
  for (let n = 0; n < 6; n++) {
    const { process, log } = servers.shift() as ReturnType<typeof start>;
    const signal = n % 2 ? 'SIGKILL' : 'SIGTERM';
    process.kill(signal);
    await once(process, 'close');
    expect([process.exitCode, process.signalCode]).toEqual(n % 2 ? [null, signal] : [0, null]);
    await Promise.all([store.check(), ...servers.map(writesOn)]);
    const written = new Map([...log().matchAll(/(.+): (\d+)/g)].map(([, key = '', version]) => [key, Number(version)]));
    expect(written.size).toBeGreaterThan(0);
    for (const [key, version] of written)
      expect(Number.parseInt((await store.get(key)) ?? '', 10)).toBeGreaterThanOrEqual(version);
    if (n < 2) servers.push(startBusy(n + 4));
  }
}, 60_000);

test('a folder that ends writes all that it was given, and takes no more', async () => {
  const folder = temporaryFolder();
  const store = new FolderStore(folder);
  const writes = Array.from({ length: 20 }, (_, n) => store.set(`record ${n}`, `${n}`));
  await Promise.all([store.close(), store.close()]);
  await Promise.all(writes);
  await expect(store.set('record', 'late')).rejects.toThrow('closed');
  const next = new FolderStore(folder);
  expect([await next.get('record 0'), await next.get('record 19')]).toEqual(['0', '19']);
});

test('a folder whose writing has failed is written again as soon as that works', async () => {
  const folder = join(temporaryFolder(), 'players');
  const store = new FolderStore(folder);
  renameSync(folder, `${folder} elsewhere`);
  await expect(Promise.all([store.set('record', 'one'), store.check()])).rejects.toThrow();
  await expect(store.check()).rejects.toThrow();
  renameSync(`${folder} elsewhere`, folder);
  await store.check();
  await store.set('record', 'two');
  expect(await store.get('record')).toBe('two');
});

test('a folder that was moved away or replaced while it is written takes no more, until it is back', async () => {
  const folder = join(temporaryFolder(), 'players');
  const store = new FolderStore(folder);
  await store.set('record', 'one');
  renameSync(folder, `${folder} elsewhere`);
  await expect(store.set('record', 'lost')).rejects.toThrow('moved away or replaced');
  const other = new FolderStore(folder);
  await expect(store.check()).rejects.toThrow('moved away or replaced');
  await other.close();
  renameSync(folder, `${folder} of another server`);
  renameSync(`${folder} elsewhere`, folder);
  await store.set('record', 'two');
  expect(await new FolderStore(folder).get('record')).toBe('two');
});

test('a folder that it cannot read is refused, and left as it is', async () => {
  const folder = temporaryFolder();
  writeFileSync(join(folder, 'data.mdb'), 'players');
  expect(() => new FolderStore(folder)).toThrow('older version');
  expect(readdirSync(folder)).toEqual(['data.mdb']);

  const whole = temporaryFolder();
  const store = new FolderStore(whole);
  await store.set('record', 'x'.repeat(100_000));
  await store.close();
  const path = join(folder, 'players.db');
  for (const text of [readFileSync(join(whole, 'players.db')).subarray(0, 50_000), 'players'.repeat(1000)]) {
    writeFileSync(path, text);
    expect(() => new FolderStore(folder)).toThrow(/malformed|not a database/);
    expect(readFileSync(path)).toEqual(Buffer.from(text));
  }
});

test.skipIf(!storeProgram)('a store that takes no writes says so, and soon that it does again', async () => {
  const { url } = await startStore();
  const [store, admin] = [new SharedStore(url), new Redis(url)];
  onTestFinished(() => {
    store.close();
    admin.disconnect();
  });
  for (const setting of ['maxmemory', 'min-replicas-to-write']) {
    await admin.config('SET', setting, 1);
    await expect(store.check()).rejects.toThrow(/OOM|NOREPLICAS/);
    await admin.config('SET', setting, 0);
    await store.check();
  }
  await admin.replicaof('127.0.0.1', 1);
  await expect(store.check()).rejects.toThrow('READONLY');
  await admin.replicaof('NO', 'ONE');
  await store.check();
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
