import { beforeEach, expect, test, vi } from 'vitest';
import { type Answer, Bundle } from '../../engine/assets/Bundle';
import { keepBundle } from '../../engine/assets/bundles';
import type { Frame } from '../../engine/assets/Frame';
import { Sprite } from '../../engine/picture/Sprite';
import { Node } from '../../engine/tree/Node';
import { LoadMgr } from './LoadMgr';

const readJson = vi.hoisted(() => vi.fn());
const readPicture = vi.hoisted(() => vi.fn());
vi.mock('../../engine/host/files', () => ({
  readJson,
  readPicture,
  pictureReader: (url: string) => () => readPicture(url),
}));

const loader = LoadMgr.inst;

beforeEach(() => {
  readJson.mockReset();
  readPicture.mockReset();
});

/** Lets everything that has been answered arrive. */
const settle = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));

function picture(): { node: Node; sprite: Sprite } {
  const node = new Node();
  return { node, sprite: node.addComponent(Sprite) };
}

/** A bundle whose pictures come when the test wants them, by their paths. */
function slowBundle(): (path: string) => void {
  const waiting = new Map<string, Answer<unknown>>();
  const load = (path: string, _kind: string, answer: Answer<unknown>): void => void waiting.set(path, answer);
  keepBundle({ name: 'slow', load } as unknown as Bundle);
  return (path) => waiting.get(path)?.(null, { name: path, rect: {} });
}

test.each([
  ['older', ['a', 'b'], ['a', 'b']],
  ['later', ['b', 'a'], ['b']],
])('the picture that was asked for last stays, when the %s one comes first', (_, order, told) => {
  const deliver = slowBundle();
  const { node, sprite } = picture();
  const done = vi.fn(() => sprite.frame?.name);
  loader.setSprite(node, 'slow', 'a', done);
  loader.setSprite(node, 'slow', 'b', done);
  for (const path of order) deliver(path);
  expect(sprite.frame?.name).toBe('b');
  expect(done.mock.results.map(({ value }) => value)).toEqual(told);
});

test('a picture from elsewhere that comes late gives way to a later one as well', async () => {
  const deliver = slowBundle();
  const { node, sprite } = picture();
  sprite.mode = 'sliced';
  readPicture.mockResolvedValue({ width: 40, height: 30 });
  const done = vi.fn();
  loader.setExternalSprite(node, 'https://a/1.png', done);
  loader.setSprite(node, 'slow', 7);
  deliver('7');
  await settle();
  expect([sprite.frame?.name, done.mock.calls.length]).toEqual(['7', 0]);

  loader.setExternalSprite(node, 'https://a/1.png', done);
  await settle();
  expect([sprite.mode, node.width, done.mock.calls.length]).toEqual(['simple', 40, 1]);
});

test('a node that ends while its picture loads is left alone', () => {
  const deliver = slowBundle();
  const { node } = picture();
  const done = vi.fn();
  loader.setSprite(node, 'slow', 'a', done);
  node.destroy();
  deliver('a');
  expect(done).not.toHaveBeenCalled();
});

test('a prefab is found where a picture has the same path, and at once from the second time on', async () => {
  readJson.mockResolvedValue({ prefab: { view: { name: 'view' } } });
  readPicture.mockResolvedValue('picture');
  const pages = [{ file: 'page.webp', density: 1, frames: { view: [0, 0, 1, 1, 1, 1, 0, 0] as const } }];
  keepBundle(new Bundle('both', 'both/', { pages, data: 'data.json', listed: { prefab: ['view'] }, sounds: {} }));
  const made: Node[] = [];
  loader.loadPrefab('both', 'view', (node) => made.push(node));
  expect(made).toEqual([]);
  await settle();
  loader.loadPrefab('both', 'view', (node) => made.push(node));
  expect(made.map(({ name }) => name)).toEqual(['view', 'view']);
  expect(made[0]).not.toBe(made[1]);
  const [cb, errCb] = [vi.fn(), vi.fn()];
  loader.loadView('both', 'view', cb, errCb);
  loader.loadView('both', 'nothing', cb, errCb);
  await settle();
  expect([cb.mock.calls, errCb.mock.calls]).toEqual([[[null, { name: 'view' }]], [[expect.any(Error)]]]);
});

test('bundles are loaded one after the other, and a failure ends it for good', () => {
  const running: { name: string; progress: (...count: [number, number]) => void; answer: Answer<void> }[] = [];
  for (const name of ['first', 'second']) {
    const preload = (_paths: string[], progress: () => void, answer: Answer<void>): void => {
      running.push({ name, progress, answer });
    };
    keepBundle({ name, paths: ['', 'x'], preload } as unknown as Bundle);
  }
  const [progress, done] = [vi.fn(), vi.fn()];
  const finish = (error: Error | null): void => {
    const now = running.at(-1);
    now?.progress(1, 2);
    now?.answer(error);
    now?.progress(2, 2);
  };
  loader.preloadBundle(['first', 'second', 'first'], progress, done);
  for (const problem of [null, null, null]) finish(problem);
  expect(running.map(({ name }) => name)).toEqual(['first', 'second', 'first']);
  expect(done).toHaveBeenCalledTimes(1);

  progress.mockClear();
  loader.preloadBundle(['first', 'second'], progress, done);
  finish(new Error('lost'));
  expect(progress.mock.calls).toEqual([[1, 2, 'first']]);
  expect([running.length, done.mock.calls.length]).toEqual([4, 1]);
});

test('several addresses are answered together and in their order, a single one by itself', async () => {
  const lost = new Error('lost');
  readPicture.mockImplementation(async (url: string) => {
    if (url === 'b') throw lost;
    return {};
  });
  const named = (name: string): unknown => expect.objectContaining({ name });
  const cb = vi.fn();
  const urls = ['a', 'b', 'c'];
  loader.loadRemote(urls, cb);
  urls.length = 0;
  await settle();
  loader.loadRemote<Frame>('a', cb);
  loader.loadRemote(['b'], cb);
  loader.loadRemote([], cb);
  await settle();
  expect(cb.mock.calls).toEqual([
    [
      [null, lost, null],
      [named('a'), undefined, named('c')],
    ],
    [null, named('a')],
    [lost, undefined],
  ]);
});
