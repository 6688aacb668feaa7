import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ByteDanceStandIn } from '../../hosts/ByteDanceStandIn';
import { KuaishouStandIn } from '../../hosts/KuaishouStandIn';
import { NativeShellStandIn } from '../../hosts/NativeShellStandIn';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { Action } from '../foundation/tasks/TweenUtils';
import { BlockMgr } from '../foundation/time/BlockMgr';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { Ad } from './AdDefine';
import { ByteAdMgr } from './byteDance/ByteAdMgr';
import { KSAdMgr } from './kuaishou/KSAdMgr';
import { OSAdMgr } from './native/OSAdMgr';

let results: unknown[][];
/**
 * A timer runs after the promise callbacks already queued, so chains of `then` that need no timer
 * have finished by then.
 */
const settle = () => new Promise((done) => setTimeout(done));

beforeEach(() => {
  results = [];
  Action.clearTasks();
  // Clearing comes before the listener is added, or it would remove that too. The event manager is
  // shared by all tests.
  EventMgr.inst.clear();
  EventMgr.inst.on(Evt.VIDEO_RESULT, (...result) => results.push(result));
  // `Ad` is one shared object. It is filled before the inner `beforeEach` starts a manager,
  // because some prepare their ads from these ids in `init`.
  Object.assign(Ad, { VIDEO: 'video', BANNER: 'banner', INSERT: 'insert' });
});

afterEach(() => {
  Object.assign(Ad, { VIDEO: '', BANNER: '', INSERT: '' });
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('ByteDance', () => {
  let tt: ByteDanceStandIn;
  let ads: ByteAdMgr;
  const banner = () => tt.ads.filter(({ kind }) => kind === 'banner').at(-1);

  beforeEach(() => {
    tt = new ByteDanceStandIn();
    // The global must be there before `init`, which does nothing without a host.
    vi.stubGlobal('tt', tt);
    ads = new ByteAdMgr();
    ads.init();
  });

  // A close without any details counts as watched; only an explicit `isEnded: false` does not.
  test.each([
    ['watched', { isEnded: true }, [true]],
    ['closed by an old version', undefined, [true]],
    ['left early', { isEnded: false }, [false, -1111]],
  ])('a video that was %s has one result, and the next one is ready', async (_, told, result) => {
    ads.showVideo(Ad.VIDEO);
    await settle();
    const [first] = tt.videos;
    first?.close(told);
    // The second close must add no result. Two videos exist in the end: the used one and the one
    // made ready after it.
    first?.close(told);
    expect([results, tt.videos.length]).toEqual([[result], 2]);
  });

  test('the banner shows while a screen wants it, also if it loads later', async () => {
    // Two screens open and one closes, so the count is 1 when the banner loads.
    for (const visible of [true, true, false]) ads.showBannerAd(Ad.BANNER, visible);
    expect(banner()?.isShown).toBe(false);
    await banner()?.load();
    await settle();
    // The drawn height replaces the guess: the window is 640 high, and 640 - 100 = 540.
    banner()?.measure({ width: 360, height: 100 });
    expect([banner()?.isShown, banner()?.style.top]).toEqual([true, 540]);
    ads.showBannerAd(Ad.BANNER, false);
    // One close too many. If the count fell to -1, the next show would raise it only to 0, and the
    // banner would hide again as soon as it had appeared.
    ads.showBannerAd(Ad.BANNER, false);
    expect(banner()?.isShown).toBe(false);
    ads.showBannerAd(Ad.BANNER, true);
    await settle();
    expect([banner()?.isShown, tt.ads.length]).toEqual([true, 1]);
  });

  test('a banner that comes after its screen has closed goes again', async () => {
    ads.showBannerAd(Ad.BANNER, true);
    // From here the host holds its answers back until `answer()`, so the show is still pending
    // when the screen closes.
    tt.mood = 'silent';
    banner()?.tell('load');
    ads.showBannerAd(Ad.BANNER, false);
    tt.answer();
    await settle();
    expect([banner()?.shows, banner()?.isShown]).toEqual([1, false]);
  });

  test.each([
    [4, 1],
    [6, 0],
  ])('an interstitial that has loaded after %i seconds shows %i times', async (seconds, shows) => {
    vi.spyOn(BlockMgr.inst, 'isBlock').mockReturnValue(false);
    tt.mood = 'silent';
    ads.showInsertAd(Ad.INSERT);
    const now = Date.now();
    // The clock moves on after the request, so the wait is 4 or 6 seconds against a limit of 5.
    vi.spyOn(Date, 'now').mockReturnValue(now + seconds * 1000);
    tt.mood = 'grants';
    tt.answer();
    await settle();
    expect(tt.ads.at(-1)?.shows).toBe(shows);
  });

  test('a banner that fails is made anew for the next screen', () => {
    ads.showBannerAd(Ad.BANNER, true);
    const failed = banner();
    // The error destroys the banner but leaves the count at 1, so a new one is made only after
    // that screen has closed and another opens.
    failed?.tell('error');
    ads.showBannerAd(Ad.BANNER, false);
    ads.showBannerAd(Ad.BANNER, true);
    expect([failed?.isDestroyed, tt.ads.length]).toEqual([true, 2]);
  });

  test.each([
    ['Douyin', '3.0.0', 1],
    ['Douyin', '1.70.0', 0],
    ['Toutiao', '1.70.0', 1],
    ['devtools', '3.0.0', 0],
  ])('%s %s shows %i of two interstitials within a minute', async (appName, SDKVersion, shown) => {
    // The first question finds no block and later ones do. Hosts without interstitials are turned
    // away before this is asked.
    vi.spyOn(BlockMgr.inst, 'isBlock').mockReturnValueOnce(false).mockReturnValue(true);
    tt.system = { ...tt.system, appName, SDKVersion };
    // Started again, because the app's name and version are read in `init`.
    ads.init();
    ads.showInsertAd(Ad.INSERT);
    ads.showInsertAd(Ad.INSERT);
    await settle();
    expect(tt.ads.filter(({ isShown }) => isShown)).toHaveLength(shown);
  });
});

describe('Kuaishou', () => {
  let ks: KuaishouStandIn;
  let ads: KSAdMgr;

  beforeEach(() => {
    ks = new KuaishouStandIn();
    vi.stubGlobal('ks', ks);
    ads = new KSAdMgr();
    ads.init();
  });

  test('a video has one result, however often the host tells', async () => {
    for (const end of ['finish', 'abort'] as const) {
      ads.showVideo(Ad.VIDEO);
      await settle();
      ks.videos.at(-1)?.[end]();
    }
    // Three videos: one from `init` and one after each of the two closes.
    expect([results, ks.videos.length]).toEqual([[[true], [false]], 3]);
  });

  test('a refused video answers no, and a refused interstitial nobody', async () => {
    ks.mood = 'refuses';
    ads.showInsertAd(Ad.INSERT);
    await settle();
    // A refused interstitial is only logged and must not look like a video's result.
    expect(results).toEqual([]);
    ads.showVideo(Ad.VIDEO);
    await settle();
    expect(results).toEqual([[false, -3000]]);
  });

  test.each(['close', 'error'] as const)('the sound comes back after an interstitial ends with "%s"', async (end) => {
    const calls: string[] = [];
    vi.spyOn(AudioMgr.inst, 'pauseAll').mockImplementation(() => void calls.push('pause'));
    vi.spyOn(AudioMgr.inst, 'resumeAll').mockImplementation(() => void calls.push('resume'));
    ads.showInsertAd(Ad.INSERT);
    await settle();
    ks.ads[0]?.tell(end);
    ks.mood = 'silent';
    // After an error the first call only prepares an ad and the second shows it; after a close one
    // is ready already. Two calls leave a show pending in both cases.
    ads.showInsertAd(Ad.INSERT);
    ads.showInsertAd(Ad.INSERT);
    ks.ads.at(-1)?.tell(end);
    // The host reports success for an ad that has already ended, which must not pause the sound
    // again.
    ks.answer();
    await settle();
    expect(calls).toEqual(['pause', 'resume']);
  });

  test('after a close the next interstitial is ready', async () => {
    ads.showInsertAd(Ad.INSERT);
    await settle();
    ks.ads[0]?.tell('close');
    ads.showInsertAd(Ad.INSERT);
    await settle();
    expect(ks.ads.map(({ shows }) => shows)).toEqual([1, 1]);
  });
});

test('a native shell shows its banner from the first screen that wants it to the last', () => {
  const shell = new NativeShellStandIn();
  vi.stubGlobal('nativeShell', shell);
  const ads = new OSAdMgr();
  ads.init();
  // The wishes run 1, 2, 1, 0, 0, 1. The surplus close sends a second `hideBanner`, yet the last
  // screen still gets its banner.
  for (const visible of [true, true, false, false, false, true]) ads.showBannerAd('', visible);
  const calls = shell.calls.map(([, method]) => method).join(' ');
  expect(calls).toBe('loadVideo loadInsert showBanner hideBanner hideBanner showBanner');
});
