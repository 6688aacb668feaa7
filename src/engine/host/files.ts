/** Reads files of the game and of other addresses. Every function fails with an error that names the address. */

/** So long a download may stand still before it counts as failed. */
const STALL_SECONDS = 20;

const MOST_DECODING = 4;
let decoding = 0;
/** Pictures that take the place of the next one that is decoded. */
const waiting: (() => void)[] = [];

/** Grows whenever a piece of any file comes in. */
let arrivals = 0;
let received = 0;

/** All bytes that have come since the page was opened, unpacked. */
export const receivedBytes = (): number => received;

/** With `fresh`, a copy that the browser has kept is used only if the server says that it still holds. */
export async function readJson(url: string, fresh = false): Promise<unknown> {
  const text = new TextDecoder().decode(await readBytes(url, fresh));
  try {
    return JSON.parse(text);
  } catch (error) {
    throw new Error(`${url}: ${error}`);
  }
}

export async function readBytes(url: string, fresh = false): Promise<ArrayBuffer> {
  const request = new AbortController();
  const watch = watchForStall();
  try {
    return await Promise.race([
      download(url, { signal: request.signal, cache: fresh ? 'no-cache' : 'default' }),
      watch.stalled,
    ]);
  } catch (error) {
    // Frees the connection for the next try.
    request.abort();
    throw new Error(`${url}: ${error instanceof Error ? error.message : error}`);
  } finally {
    watch.stop();
  }
}

/** A picture, ready to be drawn. A bitmap stays decoded; an image would be decoded again in the frame that first shows it. */
export async function readPicture(url: string): Promise<ImageBitmap> {
  return decodePicture(url, await readBytes(url));
}

/** Reads a picture as often as it is called. Its file stays at hand, for there may be no line by then. */
export function pictureReader(url: string): () => Promise<ImageBitmap> {
  let file: ArrayBuffer | undefined;
  return async () => {
    file ??= await readBytes(url);
    return decodePicture(url, file);
  };
}

/** A few at a time: handing over all pictures of a screen at once takes several frames. */
export async function decodePicture(url: string, bytes: ArrayBuffer): Promise<ImageBitmap> {
  if (decoding === MOST_DECODING) await new Promise<void>((begin) => waiting.push(begin));
  else decoding++;
  try {
    return await decode(new Blob([bytes]));
  } catch {
    throw new Error(`${url}: no picture`);
  } finally {
    const next = waiting.shift();
    if (next) next();
    else decoding--;
  }
}

/** iPhones have had bitmaps since iOS 15. Before that, an image stands in for one. */
async function decode(file: Blob): Promise<ImageBitmap> {
  if (typeof createImageBitmap === 'function') return createImageBitmap(file);
  const image = Object.assign(new Image(), { src: URL.createObjectURL(file), close() {} });
  try {
    await image.decode();
    return image;
  } finally {
    URL.revokeObjectURL(image.src);
  }
}

async function download(url: string, request: RequestInit): Promise<ArrayBuffer> {
  let answer = (await takeEarly(url)) ?? (await fetch(url, request));
  // The browser may have kept such an answer in the file's place, and would give it to every further try.
  if (isWebPage(answer)) answer = await fetch(url, { ...request, cache: 'reload' });
  arrivals++;
  if (!answer.ok) throw new Error(String(answer.status));
  if (isWebPage(answer)) throw new Error('a web page came in its place');
  if (!answer.body) return answer.arrayBuffer();
  const reader = answer.body.getReader();
  const pieces: Uint8Array[] = [];
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
    arrivals++;
    received += piece.value.length;
    pieces.push(piece.value);
  }
  return join(pieces);
}

/** What the players' page has asked for by itself while the scripts were on their way. Nothing, if that failed. */
function takeEarly(url: string): Promise<Response | undefined> | undefined {
  const { sentEarly = {} } = globalThis as { sentEarly?: Record<string, Promise<Response | undefined>> };
  const answer = sentEarly[url];
  delete sentEarly[url];
  return answer;
}

/** What a hotel's network sends for any address, and many a server for a file that it doesn't have. */
function isWebPage({ headers }: Response): boolean {
  return headers?.get('content-type')?.startsWith('text/html') ?? false;
}

function join(pieces: readonly Uint8Array[]): ArrayBuffer {
  const whole = new Uint8Array(pieces.reduce((sum, piece) => sum + piece.length, 0));
  let offset = 0;
  for (const piece of pieces) {
    whole.set(piece, offset);
    offset += piece.length;
  }
  return whole.buffer;
}

/**
 * Fails when nothing at all has come for too long. Pieces of other files count: on a slow line a file waits behind them.
 * Seconds are counted one by one, so that the time in which a phone had put the page to sleep is not among them.
 */
function watchForStall(): { stalled: Promise<never>; stop(): void } {
  let timer: ReturnType<typeof setInterval>;
  const stalled = new Promise<never>((_, fail) => {
    let seen = arrivals;
    let quietSeconds = 0;
    timer = setInterval(() => {
      quietSeconds = arrivals === seen ? quietSeconds + 1 : 0;
      seen = arrivals;
      if (quietSeconds >= STALL_SECONDS) fail(new Error(`nothing came for ${STALL_SECONDS} s`));
    }, 1000);
  });
  return { stalled, stop: () => clearInterval(timer) };
}
