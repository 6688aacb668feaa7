import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { decodePicture, readBytes, readJson } from './files';

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const wait = (seconds: number): Promise<unknown> => vi.advanceTimersByTimeAsync(seconds * 1000);

/** A server that sends the file "slow" piece by piece as the test says, and never answers about any other. */
function slowServer() {
  let line!: ReadableStreamDefaultController<Uint8Array>;
  const body = new ReadableStream<Uint8Array>({
    start(controller) {
      line = controller;
    },
  });
  const fetch = vi.fn((url: string, _: RequestInit) => (url === 'slow' ? new Response(body) : new Promise(() => {})));
  vi.stubGlobal('fetch', fetch);
  return { line, fetch };
}

test.each(['slow', 'silent'])('a download that stands still for 20 s fails and is broken off (%s)', async (url) => {
  const { line, fetch } = slowServer();
  line.enqueue(Uint8Array.of(1));
  const failed = vi.fn();
  readBytes(url).catch(failed);
  await wait(19);
  expect(failed).not.toHaveBeenCalled();
  await wait(2);
  expect(failed.mock.calls).toEqual([[new Error(`${url}: nothing came for 20 s`)]]);
  expect([fetch.mock.calls[0]?.[1].signal?.aborted, vi.getTimerCount()]).toEqual([true, 0]);
});

test('a slow download takes as long as it needs, and the file that waits behind it is not given up', async () => {
  const { line } = slowServer();
  const failed = vi.fn();
  const slow = readJson('slow');
  readBytes('behind').catch(failed);
  // The pieces part in the middle of a character.
  for (const byte of new TextEncoder().encode('["梦"]')) {
    await wait(15);
    line.enqueue(Uint8Array.of(byte));
  }
  line.close();
  expect(await slow).toEqual(['梦']);
  expect(failed).not.toHaveBeenCalled();
  await wait(21);
  expect(failed).toHaveBeenCalled();
});

test("a web page in a file's place is a failure, and the browser's copy of it doesn't spoil the next try", async () => {
  const webPage = (): Response => new Response('<html>', { headers: { 'content-type': 'text/html' } });
  let server = webPage;
  vi.stubGlobal('fetch', async (_: string, { cache }: RequestInit) => (cache === 'reload' ? server() : webPage()));
  await expect(readBytes('file')).rejects.toThrow('file: a web page');
  server = () => Response.json([1]);
  expect(await readJson('file')).toEqual([1]);
});

test('pictures are decoded a few at a time, and a broken one holds up no other', async () => {
  let most = 0;
  let busy = 0;
  vi.stubGlobal('createImageBitmap', async ({ size }: Blob) => {
    most = Math.max(most, ++busy);
    await new Promise((go) => setTimeout(go, 10));
    busy--;
    if (!size) throw new Error();
    return size;
  });
  const sizes = [0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6];
  const pictures = Promise.allSettled(sizes.map((size) => decodePicture('picture', new ArrayBuffer(size))));
  await wait(1);
  const broken = { status: 'rejected', reason: new Error('picture: no picture') };
  expect(await pictures).toEqual(sizes.map((value) => (value ? { status: 'fulfilled', value } : broken)));
  expect(most).toBe(4);
});
