/*
 * Turns messages between two threads into method calls that return promises. A call gets a number
 * and waits in a map; the other side runs the method and sends the number back with a result or an
 * error, which settles the promise. Both ends run the same code, so one listener handles calls and
 * answers alike.
 */
import { OffscreenCanvas } from './browser';

/** What the other side offers, called over a line that takes its time. */
export type Remote<Side> = {
  readonly [Name in keyof Side]: Side[Name] extends (...args: infer Args) => infer Result
    ? (...args: Args) => Promise<Awaited<Result>>
    : never;
};

interface Line {
  postMessage(message: Message, transfer?: Transferable[]): void;
  addEventListener(type: 'message', listener: (e: MessageEvent<Message>) => void): void;
}

type Message =
  | { readonly call: string; readonly id: number; readonly args: readonly unknown[] }
  | { readonly answer: number; readonly result?: unknown; readonly error?: string };

/** Joins page and worker: each can call what the other one offers. */
export function connect<Theirs>(line: Line, ...ours: readonly object[]): Remote<Theirs> {
  const waiting = new Map<number, { done(result: unknown): void; failed(error: Error): void }>();
  const offers = ours as readonly Record<string, (...args: readonly unknown[]) => unknown>[];
  let calls = 0;

  line.addEventListener('message', async ({ data }) => {
    if ('answer' in data) {
      const asked = waiting.get(data.answer);
      // Each call is answered once, so its entry goes before it is settled.
      waiting.delete(data.answer);
      if (data.error === undefined) asked?.done(data.result);
      else asked?.failed(new Error(data.error));
      return;
    }
    try {
      // The first object that has the name wins, so names should differ between the objects
      // offered. A name that none has is answered with undefined, not with an error.
      const offering = offers.find((each) => data.call in each);
      line.postMessage({ answer: data.id, result: await offering?.[data.call]?.(...data.args) });
    } catch (error) {
      // An error travels as text, with its stack where there is one, and the caller's side makes a
      // new Error of it.
      line.postMessage({
        answer: data.id,
        error: error instanceof Error ? (error.stack ?? error.message) : String(error),
      });
    }
  });

  const call =
    (name: string) =>
    (...args: readonly unknown[]) =>
      new Promise((done, failed) => {
        // Answers come in the order in which the work ends, so only the number tells whose they
        // are.
        const id = ++calls;
        waiting.set(id, { done, failed });
        // A canvas can't be copied.
        line.postMessage(
          { call: name, id, args },
          args.filter((arg) => arg instanceof OffscreenCanvas),
        );
      });
  // Any name gives a function, even `then`. So the proxy itself must not be awaited or returned
  // from an async function: that would send a call named `then`.
  return new Proxy({}, { get: (_, name) => call(String(name)) }) as Remote<Theirs>;
}
