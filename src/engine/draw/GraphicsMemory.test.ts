/*
 * Tests that pictures reach the graphics card in small pieces and in order, and come back after
 * the card was lost, with frames, clock and renderer all made by hand. `beforeEach` catches the
 * callback that asks for a frame and `passFrame` runs it once; each piece that a source announces
 * by `update` lands in the latest entry of `frames`. The stubs must stand before `GraphicsMemory`
 * is constructed, because its constructor already signs up for frames and for the card's return.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GraphicsMemory } from './GraphicsMemory';
import type { PageSource, Piece } from './PageSource';

/** Lets files and decoders answer. */
const settle = (): Promise<unknown> => new Promise((go) => setTimeout(go));

// Pixi asks for its browser as soon as it is imported.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

/**
 * A row of 1024 pixels takes 4096 bytes, so a piece of at most 1,000,000 bytes holds 244 rows, and
 * the two that fit into a frame make 1,998,848.
 */
const MOST_BYTES = 2_000_000;

let isLost: boolean;
/** What the card was given in each frame. */
let frames: Piece[][];
let next: ((now: number) => void) | undefined;
let comeBack: () => void;
let memory: GraphicsMemory;
let closed: string[];

const bytesOf = (pieces: readonly Piece[]): number =>
  pieces.reduce((sum, { picture, rows }) => sum + picture.width * rows * 4, 0);
/**
 * Keeps the order in which the rows came, so one that is skipped, sent twice or out of turn makes
 * the list differ from `rows`.
 */
const rowsOf = (name: string): number[] =>
  frames
    .flat()
    .flatMap(({ picture, from, rows }) =>
      (picture as unknown as Picture).name === name ? Array.from({ length: rows }, (_, i) => from + i) : [],
    );
const rows = (count: number): number[] => Array.from({ length: count }, (_, i) => i);

interface Picture {
  readonly name: string;
}

function picture(name: string, width: number, height: number): ImageBitmap {
  return { name, width, height, close: () => closed.push(name) } as unknown as ImageBitmap;
}

async function passFrame(): Promise<void> {
  frames.push([]);
  const call = next;
  // Emptied before the call, because the callback may ask for its next frame while it runs, and
  // that request must stay.
  next = undefined;
  call?.(0);
  await settle();
}

/** Lets everything arrive that is on its way. */
async function passFrames(): Promise<void> {
  do await passFrame();
  while (frames.at(-1)?.length);
}

beforeEach(() => {
  vi.spyOn(performance, 'now').mockReturnValue(0);
  vi.stubGlobal('requestAnimationFrame', (call: typeof next) => {
    next = call;
  });
  vi.stubGlobal('cancelAnimationFrame', () => {
    next = undefined;
  });
  [isLost, frames, closed] = [false, [], []];
  const known = new Set<PageSource>();
  const initSource = (source: PageSource): void => {
    // `initSource` is called again for each piece, and a second listener would count the same rows
    // twice.
    if (known.has(source)) return;
    known.add(source);
    source.on('update', () => frames.at(-1)?.push(source.piece as Piece));
  };
  const add = ({ contextChange }: { contextChange(): void }): void => {
    comeBack = contextChange;
  };
  const renderer = {
    gl: { isContextLost: () => isLost },
    context: { webGLVersion: 2 },
    texture: { initSource },
    runners: { contextChange: { add } },
  };
  memory = new GraphicsMemory(renderer as never);
});

test('pictures come a few rows in each frame, one after the other, and are kept nowhere else', async () => {
  const arrived: string[] = [];
  for (const [name, height] of [
    ['large', 2048],
    ['small', 9],
  ] as const) {
    const read = async (): Promise<ImageBitmap> => picture(name, 1024, height);
    void memory.take(await read(), 2, read).then(({ width }) => arrived.push(`${name} ${width}`));
  }
  await passFrames();
  expect(Math.max(...frames.map(bytesOf))).toBeLessThanOrEqual(MOST_BYTES);
  // The large picture makes nine pieces: two in each of four frames, then its last 96 rows
  // together with the small picture. An empty frame ends `passFrames`.
  expect(frames.length).toBeLessThan(8);
  expect([rowsOf('large'), rowsOf('small')]).toEqual([rows(2048), rows(9)]);
  expect([arrived, closed]).toEqual([
    ['large 512', 'small 512'],
    ['large', 'small'],
  ]);
});

test('a weak phone takes less in a frame', async () => {
  // Each piece seems to take 9 ms, more than the 8 that a frame may use, so the second one has to
  // wait.
  vi.spyOn(performance, 'now').mockImplementation(() => frames.flat().length * 9);
  const read = async (): Promise<ImageBitmap> => picture('large', 1024, 2048);
  void memory.take(await read(), 1, read);
  await passFrame();
  await passFrame();
  expect(frames.map((pieces) => pieces.length)).toEqual([1, 1]);
});

test('after the graphics card was lost all pictures come back, also one that was on its way', async () => {
  const take = async (name: string): Promise<PageSource> => {
    const read = async (): Promise<ImageBitmap> => picture(name, 1024, 1024);
    return memory.take(await read(), 1, read);
  };
  void take('there');
  const freed = take('freed');
  const leaving = take('leaving');
  await settle();
  await passFrames();
  memory.free(await freed);
  const arrived = vi.fn();
  void take('half').then(arrived);
  await settle();
  await passFrame();
  isLost = true;
  // Forgets the 488 rows of `half` that came before the loss: it has to start again at row 0.
  frames = [];
  await passFrame();
  expect([frames.flat(), arrived.mock.calls]).toEqual([[], []]);

  isLost = false;
  comeBack();
  await settle();
  // It was read again but waits behind the others, so its second bitmap is closed without any
  // upload. `there` is still missing.
  memory.free(await leaving);
  expect(memory.isWhole).toBe(false);
  await passFrames();
  expect(['half', 'there', 'freed', 'leaving'].map(rowsOf)).toEqual([rows(1024), rows(1024), [], []]);
  expect([arrived.mock.calls.length, memory.isWhole]).toEqual([1, true]);
  expect(closed).toEqual(['there', 'freed', 'leaving', 'leaving', 'half', 'there']);
});
