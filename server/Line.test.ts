import { expect, test } from 'vitest';
import { Line, type LineFaults } from './Line';

const SENT = Array.from({ length: 1000 }, (_, n) => n);

/** Message n is sent at n milliseconds. */
function carry(faults: LineFaults, seed = 1): { order: number[]; delays: number[] } {
  const line = new Line(faults, seed);
  const order: number[] = [];
  const delays: number[] = [];
  let now = 0;
  const send = (n: number): void =>
    line.carry(() => {
      order.push(n);
      delays.push(now - n);
    });
  for (; now < 2000; now++) {
    line.update(now);
    if (now < SENT.length) send(now);
  }
  return { order, delays };
}

test('a delay keeps the order, also of messages that are due together, and jitter breaks it', () => {
  expect(carry({ delayMs: 50 })).toEqual({ order: SENT, delays: SENT.map(() => 50) });
  const line = new Line({}, 1);
  const together: number[] = [];
  for (const n of [1, 2, 3]) line.carry(() => together.push(n));
  line.update(0);
  expect(together).toEqual([1, 2, 3]);

  const { order, delays } = carry({ delayMs: 50, jitterMs: 20 });
  expect(order).not.toEqual(SENT);
  expect(order.toSorted((a, b) => a - b)).toEqual(SENT);
  expect([Math.min(...delays), Math.max(...delays)]).toEqual([51, 70]);
});

test('loss and repeats come about as often as asked, and alike for one seed', () => {
  expect(carry({ loss: 0.2 }).order.length / SENT.length).toBeCloseTo(0.8, 1);
  expect(carry({ repeats: 0.2 }).order.length / SENT.length).toBeCloseTo(1.2, 1);
  const faults = { loss: 0.1, repeats: 0.1, jitterMs: 30 };
  expect(carry(faults, 5)).toEqual(carry(faults, 5));
  expect(carry(faults, 5)).not.toEqual(carry(faults, 6));
});

test('what is sent during an outage is lost', () => {
  expect(carry({ outages: [{ from: 10, until: 990 }] }).order).toEqual(SENT.filter((n) => n < 10 || n >= 990));
});
