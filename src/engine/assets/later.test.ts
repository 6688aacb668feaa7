/*
 * Runs a bundle against a pretended server and picture decoder, to see which files are fetched,
 * which are decoded, and when. Each test starts from a bundle whose first files are in: the page
 * of the eyes and the data. The pages of fox and owl and the waltz are left for later. Tests steer
 * the server through `trouble` and `released`, and read the outcome from `fetched`, `decoded` and
 * what the speaker heard. Time is faked, so the rests between tries pass only when a test moves
 * the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FakeSpeaker, settle } from '../../../tests/support/speaker';
import { Playing } from '../host/Playing';
import type { Sound } from '../host/sound';
import { registerEngine } from '../register';
import { Stage } from '../Stage';
import { Skeleton } from '../skeleton/Skeleton';
import type { SkeletonData } from '../skeleton/SkeletonData';
import type { Node } from '../tree/Node';
import { Bundle } from './Bundle';
import { fetchLater, keepBundle } from './bundles';
import type { Frame } from './Frame';
import type { AssetRef } from './fetchAsset';
import { instantiate } from './instantiate';
import { LaterPage } from './later';
import { loadPictures } from './loadPictures';
import type { Manifest, PageData } from './Manifest';

registerEngine();

const ref = (path: string, asset: AssetRef['asset'] = 'frame'): AssetRef => ({ asset, bundle: 'b', path });
/**
 * One picture of 8 by 6 pixels at density 2, so its frame measures 4 by 3.
 */
const page = (name: string): PageData => ({ file: name, density: 2, frames: { [name]: [0, 0, 8, 6, 8, 6, 0, 0] } });
const skin = (body: string) => ({ pictures: { body: { frame: ref(body) }, eyes: { frame: ref('eyes') } } });

const doll: SkeletonData = {
  bones: [{ name: 'root' }],
  slots: ['body', 'eyes'].map((name) => ({ name, bone: 'root', picture: name })),
  skins: { fox: skin('fox'), owl: skin('owl') },
  animations: {},
};
/**
 * The skeleton named fox has one skin, while doll has both. What refers to fox therefore has no
 * need of the owl's page.
 */
const DATA = {
  skeleton: { doll, fox: { ...doll, skins: { fox: skin('fox') } } },
  prefab: {
    Den: { name: 'Den', children: [{ name: 'fox', parts: [{ type: 'Skeleton', data: ref('fox', 'skeleton') }] }] },
  },
};

const MANIFEST: Manifest = {
  pages: [page('eyes'), { ...page('fox'), later: true }, { ...page('owl'), later: true }],
  data: 'data',
  listed: { skeleton: ['doll', 'fox'], prefab: ['Den'] },
  sounds: {},
  laterSounds: { waltz: 'waltz' },
};

const speaker = new FakeSpeaker();
let bundle: Bundle;
/** What the server has by now. */
let released: Manifest;
let fetched: string[];
let decoded: string[];
/** What the server sends in place of a file. */
let trouble: Record<string, 'nothing' | 'rubbish'>;

beforeEach(async () => {
  // Pages measure their rest with `performance.now()`, so that clock has to move together with the
  // timers.
  vi.useFakeTimers({ toFake: ['setTimeout', 'performance'] });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  [fetched, decoded, trouble, released] = [[], [], {}, MANIFEST];
  vi.stubGlobal('fetch', async (url: string) => {
    fetched.push(url);
    if (trouble[url] === 'nothing') throw new Error('no line');
    const json = { data: DATA, den: { rooms: 4 }, 'manifest.json': released }[url];
    // A file without JSON holds its own address as its text. The decoder and the speaker can thus
    // tell which file they were given.
    const text = json ? JSON.stringify(json) : (trouble[url] ?? url);
    return { ok: true, arrayBuffer: async () => new TextEncoder().encode(text).buffer };
  });
  vi.stubGlobal('createImageBitmap', async (file: Blob) => {
    const name = await file.text();
    // A picture that fails is not counted in `decoded`.
    if (name === 'rubbish') throw new Error('no picture');
    decoded.push(name);
    return {};
  });
  bundle = new Bundle('b', '', MANIFEST);
  keepBundle(bundle);
  await new Promise((done) => bundle.preload(bundle.paths, () => {}, done));
});

afterEach(() => {
  Playing.stopAll();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Asks for a picture's page as the painter does. Tells if the picture shows a moment later. */
async function draw(path: string): Promise<boolean> {
  const { page } = bundle.get(path, 'frame') as Frame;
  // A page that came with the start has no `need`. For the others the call returns at once and
  // reports its own failures, so the result has to be read after a pause.
  page.need?.();
  await settle();
  return Boolean(page.image);
}

test('data with a file of its own is not preloaded, and comes when it is asked for', async () => {
  const maps = new Bundle('maps', '', { pages: [], listed: {}, sounds: {}, laterJson: { 'map/den': 'den' } });
  await new Promise((done) => maps.preload(maps.paths, () => {}, done));
  expect(fetched).not.toContain('den');
  expect(await new Promise((done) => maps.load('map/den', 'json', (_, map) => done(map)))).toEqual({ rooms: 4 });
});

test('a first game goes without some pages and all sounds, and what has come afterwards stays', async () => {
  // The set is static and outlives a test, so pages decoded earlier would spoil the count below.
  LaterPage.decoded.clear();
  const manifest: Manifest = {
    pages: [page('eyes'), { ...page('fox'), soon: true }],
    listed: {},
    sounds: { click: 'click' },
  };
  const first = new Bundle('first', '', manifest);
  [fetched, decoded] = [[], []];
  expect([first.firstPaths, first.paths]).toEqual([['eyes'], ['eyes', 'fox', 'click']]);
  await new Promise((done) => first.preload(first.firstPaths, () => {}, done));
  // The fox's frame knows its width, 8 / 2 = 4, before its page has been fetched.
  expect([fetched, first.get<Frame>('fox', 'frame')?.width]).toEqual([['eyes'], 4]);
  await first.fetchSoon();
  // The fox is decoded, yet the set stays empty: a page that comes this way is not among those
  // that may be let go.
  expect([fetched, decoded, LaterPage.decoded.size]).toEqual([['eyes', 'fox', 'click'], ['eyes', 'fox'], 0]);
});

test('a folder can come before all else, and music leaves the line to a picture that is awaited', async () => {
  await bundle.fetchPictures('ow');
  // "ow" begins owl but not fox, so one page comes.
  expect(fetched).toEqual(['eyes', 'data', 'owl']);
  const serve = fetch;
  let arrive = (): void => {};
  const line = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // Holds back the fox's file until `arrive` is called, so that the picture stays awaited.
  vi.stubGlobal('fetch', (url: string) => (url === 'fox' ? line.then(() => serve(url)) : serve(url)));
  speaker.touch();
  // Not awaited yet: the call runs as far as asking for the page, which puts the picture on the
  // line before the music asks.
  const looking = draw('fox');
  bundle.get<Sound>('waltz', 'sound')?.play(1, true);
  await looking;
  expect(fetched).not.toContain('waltz');
  arrive();
  await settle();
  expect([fetched.slice(-2), speaker.heard]).toEqual([['fox', 'waltz'], ['waltz']]);
});

test('the start goes without them, the background fetches them once, and only a use decodes', async () => {
  expect([fetched, decoded]).toEqual([['eyes', 'data'], ['eyes']]);
  const poster = instantiate({ name: 'poster', parts: [{ type: 'Sprite', frame: ref('fox') }] });
  // The size comes from the manifest, and making the node has decoded nothing.
  expect([poster.width, poster.height]).toEqual([4, 3]);

  await loadPictures(ref('owl'));
  await fetchLater();
  // The fox's bytes are here by now, but stay undecoded until it is drawn.
  expect(decoded).toEqual(['eyes', 'owl']);
  expect(await draw('fox')).toBe(true);
  // The owl was taken before the background came to it, and the fox was drawn from bytes already
  // read, so neither is fetched twice.
  expect(fetched).toEqual(['eyes', 'data', 'owl', 'fox', 'waltz']);
});

// "nothing" fails while fetching, "rubbish" arrives and fails while decoding. Both must lead to
// the same rest and a new try.
test.each(['nothing', 'rubbish'] as const)('after %s came, a page is asked for again, now and then', async (what) => {
  trouble.fox = what;
  await fetchLater();
  expect(fetched).toContain('owl');
  expect(await draw('fox')).toBe(false);
  // The background swallows its failure. The one report comes from the drawing.
  expect(console.error).toHaveBeenCalledOnce();

  trouble = {};
  fetched = [];
  // The server is well again, but the page still rests, so asking sends no request.
  expect([await draw('fox'), fetched]).toEqual([false, []]);
  await vi.advanceTimersByTimeAsync(3000);
  // Exactly 3000 ms are enough. Rubbish has to be fetched anew too, since bytes are kept only
  // after they have proved to be a picture.
  expect([await draw('fox'), fetched]).toEqual([true, ['fox']]);
});

test('a figure shows whole or not at all, and needs only the page of the skin that it wears', async () => {
  const stage = new Stage();
  const parts = [{ type: 'Skeleton', data: ref('doll', 'skeleton'), skin: 'owl' }];
  const node = stage.root.add(instantiate({ name: 'doll', parts }));
  const opacity = (): number => (node.child('_figure') as Node).opacity;
  stage.step(0);
  // The eyes are there, but the owl's body is not, so the whole figure is hidden.
  expect(opacity()).toBe(0);
  await draw('owl');
  stage.step(0);
  expect([opacity(), decoded]).toEqual([255, ['eyes', 'owl']]);

  await loadPictures(ref('fox'));
  (node.get(Skeleton) as Skeleton).skin = 'fox';
  // No step lies between: with its page already decoded, the new skin must not make the figure
  // blink.
  expect(opacity()).toBe(255);
});

test('the pictures of a prefab can be waited for, with those of its skeletons', async () => {
  await loadPictures(ref('Den', 'prefab'));
  // The way leads from the prefab to its skeleton and on to that skeleton's skin. The owl is on
  // none of these paths.
  expect(decoded).toEqual(['eyes', 'fox']);
});

test('music that failed comes by itself once its file does, unless it was stopped meanwhile', async () => {
  const waltz = bundle.get('waltz', 'sound') as Sound;
  speaker.touch();
  trouble.waltz = 'nothing';
  const stopped = waltz.play(1, true);
  waltz.play(1, true);
  await vi.advanceTimersByTimeAsync(12_000);
  // Both plays are still waiting for the file. Stopping one must not take the other with it, so
  // the waltz is heard once.
  stopped.stop();
  trouble = {};
  expect(speaker.heard).toEqual([]);
  await vi.advanceTimersByTimeAsync(5000);
  await settle();
  expect(speaker.heard).toEqual(['waltz']);
});

test('music that was stopped on its way stays silent', async () => {
  speaker.touch();
  // Stopped in the same breath as it was started, before any bytes can have come.
  (bundle.get('waltz', 'sound') as Sound).play(1, true).stop();
  await settle();
  expect(speaker.heard).toEqual([]);
});

test('files that a new release has replaced are found under their new names, and the rest stays', async () => {
  const [fox, eyes] = [bundle.get('fox', 'frame') as Frame, bundle.get('eyes', 'frame') as Frame];
  const frames: PageData['frames'] = { eyes: [0, 0, 8, 6, 8, 6, 0, 0], fox: [20, 0, 8, 6, 8, 6, 0, 0] };
  released = { ...MANIFEST, pages: [{ file: 'both', density: 2, frames }], laterSounds: { waltz: 'tango' } };
  // The old addresses fail, which is what makes the bundle look for the new release.
  trouble = { fox: 'nothing', waltz: 'nothing' };
  speaker.touch();
  (bundle.get('waltz', 'sound') as Sound).play(1, true);
  expect(await draw('fox')).toBe(false);
  await vi.advanceTimersByTimeAsync(5000);
  // `fox` was taken before the release, and the same object now shows the new place: 20 pixels at
  // density 2 give 10.
  expect([await draw('fox'), fox.rect.x, decoded]).toEqual([true, 10, ['eyes', 'both']]);
  // The eyes moved to the new page as well, but their old picture is in memory, so they keep the
  // page they had.
  expect([Boolean(eyes.page.need), speaker.heard]).toEqual([false, ['tango']]);
});

test('the background also reads the files that nobody has asked for, such as the maps', async () => {
  const unread = new Bundle('maps', '', MANIFEST);
  // There was no preload here, so the data can only have come through this call.
  await unread.fetchLater();
  expect(unread.get('Den', 'prefab')).toBeDefined();
});
