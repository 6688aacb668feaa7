/*
 * Gives the game its calls for files, subpackages, requests, sockets and stored texts. Work that
 * takes time runs through one helper, which turns a promise into the `success` and `fail`
 * callbacks that the game passed in. Storage calls go straight to the store and throw to the
 * caller. Requests and sockets are held up by the delay of the line, which is read anew each time,
 * so a changed setting counts from the next message on.
 */
import { fetch } from './browser';
import type { Remote } from './connect';
import type { Files } from './Files';
import { Hearing } from './Hearing';
import type { Store } from './Store';
import type { PhoneSide } from './sides';
import { connectSocket, type SocketOptions } from './sockets';

interface Asked<Result> {
  success?(result: Result): void;
  fail?(error: { readonly errMsg: string }): void;
}

interface HttpRequest extends Asked<{ statusCode: number; data: unknown }> {
  readonly url: string;
  readonly method?: string;
  readonly data?: string;
  readonly header?: Record<string, string>;
  readonly dataType?: string;
  readonly responseType?: 'text' | 'arraybuffer';
}

interface Reading extends Asked<{ data: string | ArrayBuffer }> {
  readonly filePath: string;
  readonly encoding?: string;
}

const PERCENT = 100;

/** The package's files, the store and the network. */
export function dataOf(files: Files, store: Store, phone: Remote<PhoneSide>) {
  return {
    getFileSystemManager: () => ({
      readFile({ filePath, encoding, ...asked }: Reading): void {
        answer('readFile', asked, async () => {
          const file = await files.read(filePath);
          // Without an encoding the game gets bytes. With one it gets text, which is read as UTF-8
          // whatever encoding it named.
          return { data: await (encoding ? file.text() : file.arrayBuffer()) };
        });
      },
    }),
    loadSubpackage({ name, ...asked }: { name: string } & Asked<object>) {
      const progress = new Hearing<{ progress: number }>();
      // The share runs from 0 to 1 and is told as a whole percentage: 0.456 becomes 46.
      const heard = (share: number): void => progress.tell({ progress: Math.round(share * PERCENT) });
      answer('loadSubpackage', asked, async () => {
        await files.load(name, heard);
        phone.note('package', `${name} has come`);
        return {};
      });
      // The caller gets this while the download is still under way, so it can listen for progress.
      return { onProgressUpdate: progress.on };
    },
    request({ url, method = 'GET', data, header, dataType = 'json', responseType, ...asked }: HttpRequest): void {
      answer('request', asked, async () => {
        await late(files.line.delay);
        // `fetch` throws if a GET has a body, so the data of a GET is dropped. A status such as
        // 404 is still a success here; only a request that breaks off fails.
        const reply = await fetch(url, { method, headers: header, body: method === 'GET' ? undefined : data });
        const { status: statusCode } = reply;
        // A body can be read only once, so the kind is settled before reading.
        if (responseType === 'arraybuffer') return { statusCode, data: await reply.arrayBuffer() };
        const text = await reply.text();
        return { statusCode, data: dataType === 'json' ? parsed(text) : text };
      });
    },
    connectSocket: (asked: SocketOptions) => connectSocket(asked, () => late(files.line.delay)),
    getStorageSync: (key: string) => store.read(key),
    setStorageSync: (key: string, data: unknown) => store.write(key, data),
    removeStorageSync: (key: string) => store.remove(key),
    clearStorageSync: () => store.clear(),
  };
}

const late = (ms: number): Promise<void> => new Promise((done) => setTimeout(done, ms));

/** Tells the outcome in the host's way. A fault in the game's own answer is no failure of the host's work. */
function answer<Result>(name: string, { success, fail }: Asked<Result>, work: () => Promise<Result>): void {
  // Both handlers stand in one `then`. What `success` throws therefore doesn't reach the second
  // one, and `fail` isn't called after `success`; the error shows up as an unhandled rejection.
  work().then(
    (result) => success?.(result),
    (error: Error) => {
      console.warn(`${name}: ${error.message}`);
      fail?.({ errMsg: `${name}:fail ${error.message}` });
    },
  );
}

/** The host leaves a text that isn't JSON as it is. */
function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
