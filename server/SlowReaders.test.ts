import { EventEmitter } from 'node:events';
import type { Socket } from 'node:net';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LIMITS } from './limits';
import { SlowReaders } from './SlowReaders';

const FILE_BYTES = 2_000_000;

/** Somebody who asks for a large file. */
class Client extends EventEmitter {
  bytesWritten = 0;
  writableLength = 0;
  isCut = false;

  constructor(readers: SlowReaders) {
    super();
    readers.watch(this as EventEmitter as Socket);
    this.asks();
  }

  asks(): void {
    this.bytesWritten += FILE_BYTES;
    this.writableLength += FILE_BYTES;
  }

  destroy(): void {
    this.isCut = true;
    this.emit('close');
  }

  reads(bytes: number): void {
    this.writableLength = Math.max(0, this.writableLength - bytes);
  }
}

let readers: SlowReaders;

beforeEach(() => {
  vi.useFakeTimers();
  readers = new SlowReaders({ ...LIMITS, DOWNLOADS: 3 });
});

afterEach(() => {
  readers.stop();
  vi.useRealTimers();
});

const wait = (minutes: number): unknown => vi.advanceTimersByTime(minutes * 60_000);

test('who reads a few bytes now and then is cut, and a slow phone gets its file, also through a tunnel', () => {
  const [phone, stranger] = [new Client(readers), new Client(readers)];
  for (let pieces = 0; phone.writableLength; pieces++) {
    wait(pieces === 5 ? 9 : 5);
    phone.reads(64_000);
    stranger.reads(100);
  }
  expect([phone.isCut, stranger.isCut]).toEqual([false, true]);
  // For the next file it has all the time again.
  wait(60);
  phone.asks();
  wait(9);
  expect(phone.isCut).toBe(false);
  wait(2);
  expect(phone.isCut).toBe(true);
});

test('in a crowd the slowest make way for others, before their time is over', () => {
  const crowd = Array.from({ length: 3 }, () => new Client(readers));
  wait(1);
  const players = [new Client(readers), new Client(readers)];
  crowd[0]?.reads(FILE_BYTES / 2);
  vi.advanceTimersByTime(10_000);
  expect([...crowd, ...players].map(({ isCut }) => isCut)).toEqual([false, true, true, false, false]);
});
