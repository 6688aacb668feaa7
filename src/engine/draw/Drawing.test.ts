import { beforeEach, expect, test, vi } from 'vitest';
import { LaterFile, LaterPage } from '../assets/later';
import { Sprite } from '../picture/Sprite';
import { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import { Drawing } from './Drawing';

/** Lets files and decoders answer. */
const settle = (): Promise<unknown> => new Promise((go) => setTimeout(go));

// Pixi asks for its browser as soon as it is imported.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

const SIDE = 1000;
const MEGABYTES_EACH = 4;

let now: number;
let root: Root;
let drawing: Drawing;
let patches: number;
let isOffline: boolean;
let closed: number;

beforeEach(() => {
  [now, isOffline, closed] = [0, false, 0];
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.stubGlobal('fetch', async () => {
    if (isOffline) throw new Error('no line');
    return { ok: true, arrayBuffer: async () => new ArrayBuffer(1) };
  });
  vi.stubGlobal('createImageBitmap', async () => ({ width: SIDE, height: SIDE, close: () => closed++ }));
  root = new Root();
  const patch = (): void => void patches++;
  drawing = new Drawing({ begin() {}, patch, end() {}, upload() {} } as never, root);
  LaterPage.decoded.clear();
});

/** A picture on a page of its own. */
function addPicture(parent: Node): LaterPage {
  const page = new LaterPage(new LaterFile('page', () => {}), 1);
  const rect = { x: 0, y: 0, width: 9, height: 9 };
  const frame = { name: 'picture', page, rect, width: 9, height: 9, trimX: 0, trimY: 0 };
  parent.add(new Node()).addComponent(Sprite).frame = frame;
  return page;
}

/** How many pictures show in the frame at this moment. What they need has come a moment later. */
async function drawAt(seconds: number): Promise<number> {
  now = seconds * 1000;
  patches = 0;
  drawing.render();
  const drawn = patches;
  await settle();
  return drawn;
}

test('a screen that opens shows when all its pictures are there, and without those that come late', async () => {
  const screen = root.add(new Node());
  addPicture(screen);
  await drawAt(0);
  addPicture(screen);
  screen.showWhole();
  expect([await drawAt(0), await drawAt(0.1)]).toEqual([0, 2]);

  isOffline = true;
  addPicture(screen);
  screen.showWhole();
  const told: string[] = [];
  for (const event of ['heldback', 'whole']) screen.on(event, () => told.push(event));
  expect([await drawAt(0.2), await drawAt(1), await drawAt(1.3), await drawAt(1.4)]).toEqual([0, 0, 2, 2]);
  expect(told).toEqual(['heldback', 'heldback', 'whole']);
});

test('a screen that opens prepares what is slow in one frame after the other, however long that takes', async () => {
  const screen = root.add(new Node());
  let painted = 0;
  for (let i = 0; i < 4; i++) {
    addPicture(screen);
    vi.spyOn(screen.children[i]?.get(Sprite) as Sprite, 'awaitedPage').mockImplementation(() => {
      painted++;
      now += 10;
      return undefined;
    });
  }
  screen.showWhole();
  const seen: number[] = [];
  for (const seconds of [0, 0.1, 1.2, 1.3, 1.4]) {
    await drawAt(seconds);
    seen.push(painted);
  }
  expect(seen).toEqual([1, 2, 3, 4, 4]);
});

test('pictures that nothing has shown for long are let go, the oldest first, and come back without a line', async () => {
  const open = addPicture(root);
  const screens = Array.from({ length: 8 }, () => root.add(new Node()));
  const pages = screens.map(addPicture);
  await drawAt(0);
  for (const [i, screen] of screens.entries()) {
    await drawAt(11 * (i + 1));
    screen.active = false;
  }
  const there = (): boolean[] => pages.map((page) => Boolean(page.image));
  await drawAt(105);
  expect(there()).toEqual([...Array(2).fill(false), ...Array(6).fill(true)]);
  expect([Boolean(open.image), closed, LaterPage.decoded.size * MEGABYTES_EACH]).toEqual([true, 2, 28]);

  isOffline = true;
  (screens[0] as Node).active = true;
  expect([await drawAt(106), await drawAt(107)]).toEqual([1, 2]);
});
