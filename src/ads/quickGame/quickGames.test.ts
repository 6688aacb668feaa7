/*
 * Runs the ad managers of four phone makers against simulated hosts and checks what is on screen
 * and what the game is told. `enter` installs a host and starts a manager on it, `qg.mood` sets
 * how that host reacts, and `heard` collects results, native fills and toasts in order. Promises
 * need `settle` to go on, and timers need `pass`, so most tests alternate a call with one of them.
 * Shared state such as `App`, `Ad` and `adClocks` is set before each test and put back after it.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { AdStandIn } from '../../../hosts/ads/AdStandIn';
import { HuaweiStandIn, OppoStandIn, VivoStandIn, XiaomiStandIn } from '../../../hosts/quickGames';
import { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Action } from '../../foundation/tasks/TweenUtils';
import { BlockMgr } from '../../foundation/time/BlockMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { BaseView } from '../../ui/views/BaseView';
import type { AdBase } from '../AdBase';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { adClocks } from '../adClocks';
import { AlipayAdManagers } from '../alipay/AlipayAdManagers';
import { gameAd } from '../gameAd';
import { HwAdMgr } from '../huawei/HwAdMgr';
import { OppoAdMgr } from '../oppo/OppoAdMgr';
import { OppoMgr } from '../oppo/OppoMgr';
import { VIVO_UNITS, VivoAdManagers } from '../vivo/VivoAdManagers';
import { VivoAdMgr } from '../vivo/VivoAdMgr';
import { XmAdsMgr } from '../xiaomi/XmAdsMgr';
import { xmAdMgr } from '../xiaomi/xmAdMgr';

/**
 * Copied before a test can change `App`, so that `afterEach` can put the fields back.
 */
const USUAL = { ...App };
/**
 * Each unit's id is its own name, which lets `shown()` be compared with plain names.
 */
const UNITS = ['VIDEO', 'BANNER', 'INSERT', 'NATIVE_AD', 'BIG_NATIVE_AD', 'SLICED', 'CUSTOM_1X5_BANNER'] as const;
const HOSTS = {
  OPPO: [OppoStandIn, OppoAdMgr],
  HW: [HuaweiStandIn, HwAdMgr],
  VIVO: [VivoStandIn, VivoAdMgr],
  XM: [XiaomiStandIn, XmAdsMgr],
} as const;
type Name = keyof typeof HOSTS;

let qg: OppoStandIn | HuaweiStandIn | VivoStandIn | XiaomiStandIn;
let ads: AdBase;
let heard: string[];

/**
 * One turn of the real event loop, in which the promise callbacks that are ready get to run.
 */
const settle = () => new Promise((done) => setTimeout(done));
const made = (kind: AdStandIn['kind']) => qg.ads.filter((ad) => ad.kind === kind);
const shown = () => qg.ads.filter(({ isShown }) => isShown).map(({ unit }) => unit);

/**
 * A new host object for each call also makes `quickGameSystem` ask again, because it keeps its
 * answer for one object. The version has to be set before `init`, which may already ask for it.
 */
function enter(name: Name, version = 1200): void {
  const [StandIn, Manager] = HOSTS[name];
  qg = new StandIn();
  qg.system = { ...qg.system, platformVersionCode: version };
  vi.stubGlobal('qg', qg);
  ads = new Manager();
  ads.init();
}

/**
 * Moves the clock in one jump and then drives the timers by hand. `pass(61)` adds 61000 ms and
 * makes one update of 0 and 122 of 1.
 */
function pass(seconds: number): void {
  vi.setSystemTime(Date.now() + seconds * 1000);
  TimerMgr.inst.update(0);
  for (let i = 0; i < seconds * 2; i++) TimerMgr.inst.update(1);
}

/**
 * Tells whether a banner is on screen afterwards, not whether this call brought it: one that was
 * already there counts too.
 */
async function banner(visible: boolean): Promise<boolean> {
  ads.showBannerAd(Ad.BANNER, visible);
  await settle();
  return shown().includes('BANNER');
}

beforeEach(() => {
  // Only `Date` is faked. With a faked `setTimeout`, `settle` would wait for ever.
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  for (const unit of UNITS) Ad[unit] = unit;
  Action.clearTasks();
  EventMgr.inst.clear();
  TimerMgr.inst.clear();
  // 60 is the first value that the quiet start of `MakerAds` lets through.
  Object.assign(adClocks, { played: 60, sinceBanner: 0 });
  // With nothing blocked, `PacedBanner.hide` destroys its ad, and the next show has to create
  // another.
  vi.spyOn(BlockMgr.inst, 'isBlock').mockReturnValue(false);
  vi.spyOn(FlashTextMgr, 'toast').mockImplementation((text) => heard.push(text));
  heard = [];
  EventMgr.inst.on(Evt.VIDEO_RESULT, (watched) => heard.push(`video ${watched}`));
  EventMgr.inst.on(Evt.NATIVE_AD_FILL, (flag, list) => heard.push(`${flag} ${list?.[0]?.adId ?? null}`));
});

afterEach(() => {
  for (const unit of UNITS) Ad[unit] = '';
  Object.assign(App, USUAL);
  Object.assign(adClocks, { played: 0, sinceBanner: 0 });
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe.each(Object.keys(HOSTS) as Name[])('%s', (name) => {
  test('a video has one answer, and the next one is ready', async () => {
    enter(name);
    for (const end of ['finish', 'abort', 'fail'] as const) {
      ads.showVideo(Ad.VIDEO);
      await settle();
      const video = qg.videos.at(-1);
      // Twenty seconds of playing must not bring an answer by themselves; the end of the video
      // decides it.
      pass(20);
      video?.[end]();
      // The host reports the same end twice, and the second report must add nothing to `heard`.
      video?.[end]();
    }
    expect(heard).toEqual(['video true', 'video false', 'video false']);
    expect(qg.videos.every(({ isPlaying }) => !isPlaying)).toBe(true);
  });

  test.each(['', 'VIDEO'])('without a host, the video "%s" pays at once', (unit) => {
    // `enter` isn't called, so there is no `qg` and the manager finds no videos to show.
    ads = new HOSTS[name][1]();
    ads.init();
    ads.showVideo(unit);
    expect(heard).toEqual(['video true']);
  });

  test('each request for a native ad has one answer of its own', async () => {
    enter(name);
    const ask = (flag: string) =>
      name === 'VIVO' || name === 'XM' ? ads.showNativeAdVivo(flag, 'NATIVE_AD') : ads.showNativeAd(flag, 'NATIVE_AD');
    // Ended before the host could answer, so "closed" is missing from what is heard.
    ask('closed');
    ads.tryDestroyNativeAd('closed');
    ask('a');
    // The second request of a flag ends the first, so two requests for "a" give one answer.
    ask('a');
    ask('other');
    await settle();
    // Each native ad made so far reports a load once more, the ended ones included. None may cause
    // another answer.
    for (const ad of made('native')) ad.tell('load');
    qg.mood = 'refuses';
    ask('b');
    await settle();
    expect(heard).toEqual(['a native-ad', 'other native-ad', 'b null']);
  });

  test('ads that come and go in any order, with late and doubled answers, leave none on screen', async () => {
    const usual = vi.spyOn(console, 'error').mockImplementation(() => {});
    const left: string[] = [];
    for (let seed = 1; seed <= 15; seed++) {
      enter(name);
      let chance = seed;
      const pick = (count: number): number => {
        // A repeatable series instead of `Math.random`: the same seed gives the same steps. The
        // product stays far below 2^53, so it is exact. Seed 1 gives 48271 first, and 48271 % 4 is
        // 3, so the mood stays; the next value is 182605794, and % 9 picks step 6, the host's
        // answer.
        chance = (chance * 48271) % 2147483647;
        return chance % count;
      };
      const [native, custom] = [Ad.NATIVE_AD, Ad.CUSTOM_1X5_BANNER];
      const steps = [
        () => ads.showBannerAd(Ad.BANNER, true),
        () => ads.showBannerAd(Ad.BANNER, false),
        () => ads.showNative(native),
        () => ads.hideNative(native),
        () => ads.showCustomAd(custom),
        () => ads.hideCustomAd(custom),
        () => qg.answer(pick(2) === 0),
        () => pass(pick(15)),
        settle,
      ];
      const moods = ['grants', 'refuses', 'answers twice', 'silent'] as const;
      for (let i = 0; i < 30; i++) {
        // The index is 0 to 3, so the fallback is there for the type checker.
        if (pick(4) === 0) qg.mood = moods[pick(4)] ?? 'grants';
        await steps[pick(steps.length)]?.();
      }
      // From here on nothing is wanted any more. Whatever still comes on screen was left behind by
      // the random steps.
      ads.showBannerAd(Ad.BANNER, false);
      ads.hideNative(native);
      ads.hideCustomAd(custom);
      qg.mood = 'grants';
      // Six rounds of answers and 11 seconds each let late replies and running timers come to
      // their end before the screen is looked at.
      for (let i = 0; i < 6; i++) {
        qg.answer();
        pass(11);
        await settle();
      }
      // The seed is part of the message, so a failing series can be run again alone.
      left.push(...shown().map((unit) => `${unit} after seed ${seed}`));
    }
    usual.mockRestore();
    expect(left).toEqual([]);
  });

  test('the desktop gets its icon once', () => {
    enter(name);
    const done = vi.fn();
    ads.installShotcut(done);
    ads.hasInstallShotcut((installed) => heard.push(`icon ${installed}`));
    ads.installShotcut(done);
    // The second call gets its callback too, though the icon is already there. `heard` would also
    // hold a toast, so none was shown.
    expect([done.mock.calls.length, heard]).toEqual([2, ['icon true']]);
  });

  test('a host that is too old shows nothing and pays for videos', async () => {
    // 1000 lies below the 1051 that `MakerAds` asks for, so `hasVideos` is false and the reward is
    // given without a video.
    enter(name, 1000);
    if (name === 'XM') return;
    ads.showVideo(Ad.VIDEO);
    expect([await banner(true), heard]).toEqual([false, ['video true']]);
  });
});

describe.each(['OPPO', 'HW'] as const)("%s's banner", (name) => {
  beforeEach(() => enter(name));

  test('comes after a minute of play, twice a minute at most', async () => {
    adClocks.played = 59;
    expect(await banner(true)).toBe(false);
    adClocks.played = 60;
    const seen: boolean[] = [];
    // Two shows use up the window, so the third is refused. Each hide destroys the ad, which makes
    // two banners so far.
    for (let i = 0; i < 3; i++) {
      seen.push(await banner(true));
      await banner(false);
    }
    pass(61);
    // After 61 seconds the window is full again and a third banner is made. The second call finds
    // it still holding the place and changes nothing, so it is true without a new ad.
    seen.push(await banner(true), await banner(true));
    expect([seen, made('banner').length]).toEqual([[true, true, false, true, true], 3]);
  });

  test('is gone for good after the player has hidden it five times', async () => {
    await banner(true);
    // The hides are counted by `PacedBanner` and not by the ad, so five reports from one ad reach
    // the limit. One show is still left in the window, so it is this count that refuses the next.
    for (let i = 0; i < 5; i++) made('banner')[0]?.tell('hide');
    await banner(false);
    expect(await banner(true)).toBe(false);
  });
});

test("OPPO's banner makes way for a native ad, and comes back once that has gone", async () => {
  enter('OPPO');
  const seen: boolean[] = [];
  ads.showNativeAd('screen', Ad.NATIVE_AD);
  await settle();
  seen.push(await banner(true));
  // Ending the last native request gives the place back, which is what lets the banner in.
  ads.tryDestroyNativeAd('screen');
  seen.push(await banner(true));
  await banner(false);
  qg.mood = 'refuses';
  ads.showNativeAd('screen', Ad.NATIVE_AD);
  await settle();
  // The refused native ad must have given the place back by itself. The host grants again, so a
  // missing banner could only be due to the place.
  qg.mood = 'grants';
  seen.push(await banner(true));
  expect(seen).toEqual([false, true, true]);
});

/** What brings the host's banner to the bottom of a running game, and what takes it away. */
const GAME_BANNERS = {
  OPPO: () => {
    App.SHOW_BANNER_START_TIME = 0;
    Ad.NATIVE_AD = '';
    const placing = new OppoMgr();
    return [() => placing.showGameNative(new Node('btnAd')), () => placing.hideGameNative()];
  },
  XM: () => {
    // The placing code is to believe that a match is running.
    vi.spyOn(LogicMgr.inst, 'isPlay', 'get').mockReturnValue(true);
    const placing = new xmAdMgr();
    const screen = (uiKey: UI) => ({ uiKey, node: new Node('screen'), entries: {} }) as unknown as BaseView;
    // The names mislead: here `hideBanner` for the door screen brings the banner, and `showInsert`
    // for the pause screen takes it away.
    return [() => placing.hideBanner(screen(UI.FIX_DOOR)), () => placing.showInsert(screen(UI.PAUSE_VIEW))];
  },
} as const;

test.each(['OPPO', 'XM'] as const)(
  "%s: a game's lower edge is raised only while the host's banner shows",
  async (name) => {
    enter(name);
    App.CHANNEL = Channel[name];
    // The placing objects reach the ads through `AdMgr.inst`, so it has to be the manager under
    // test.
    vi.spyOn(AdMgr, 'inst', 'get').mockReturnValue(ads);
    const [bring, clear] = GAME_BANNERS[name]();
    const heightAfter = async (step?: () => void): Promise<number> => {
      step?.();
      pass(1);
      await settle();
      return gameAd.height;
    };
    const seen: Record<string, number[]> = {};
    // A banner can go because the game clears it, because the player closes it, or by an error.
    // The two hosts have different names for the player's part.
    for (const end of ['cleared', name === 'OPPO' ? 'hide' : 'close', 'error'] as const) {
      const leave = () => (end === 'cleared' ? clear?.() : made('banner').at(-1)?.tell(end));
      seen[end] = [await heightAfter(bring), await heightAfter(leave)];
      // Clearing again gives the next round a fresh start also after a hide or an error. The 61
      // seconds refill OPPO's window and outlast Xiaomi's pause after a close.
      clear?.();
      pass(61);
    }
    // The loop assigns straight to `qg.mood`. A banner that was asked for but didn't show must
    // leave the height at 0.
    for (qg.mood of ['refuses', 'silent'] as const)
      seen[qg.mood] = [await heightAfter(bring), await heightAfter(clear)];
    const height = ads.getBannerHeight();
    expect(Object.values(seen)).toEqual([
      [height, 0],
      [height, 0],
      [height, 0],
      [0, 0],
      [0, 0],
    ]);
  },
);

test('the host hears of a native ad that was seen and tapped, also when the tap comes late', async () => {
  enter('OPPO');
  ads.showNativeAd('a', Ad.NATIVE_AD);
  await settle();
  ads.tryReportAdShow('native-ad');
  ads.tryReportAdShow('another');
  // The request is gone from the map now, but `lastShown` still holds its ad, so the click below
  // can be reported. "another" belongs to no ad and leaves no report.
  ads.tryDestroyNativeAd('a');
  ads.tryReportAdClick('native-ad');
  ads.tryReportAdClick('another');
  expect(made('native')[0]?.reports).toEqual(['show native-ad', 'click native-ad']);
});

test("OPPO's box of other games is ready again after each close", async () => {
  enter('OPPO');
  ads.ctrlPortalVis(true);
  await settle();
  made('box')[0]?.tell('close');
  // The closed box is destroyed and a second one is already made, before anybody asks for it.
  expect([made('box').length, made('box')[0]?.isDestroyed]).toEqual([2, true]);
  qg.mood = 'refuses';
  ads.ctrlPortalVis(true);
  await settle();
  expect(heard).toEqual(['正在加载中，请稍后再试']);
});

test("Huawei's interstitial is ready again after each close", async () => {
  enter('HW');
  for (let i = 0; i < 2; i++) {
    ads.showInsertAd(Ad.INSERT);
    await settle();
    made('interstitial').at(-1)?.tell('close');
  }
  // Two were shown once each; the third is the one made ready after the second close.
  expect(made('interstitial').map(({ shows }) => shows)).toEqual([1, 1, 0]);
});

describe('vivo', () => {
  beforeEach(() => enter('VIVO'));

  test('a banner that is shown, hidden and shown at once is one that can be hidden', async () => {
    // All three calls come before the host has answered the first one. The last wish counts, and
    // no banner may be left that a later hide can't reach.
    for (const visible of [true, false, true]) ads.showBannerAd(Ad.BANNER, visible);
    await settle();
    await settle();
    expect(shown()).toEqual(['BANNER']);
    await banner(false);
    expect([shown(), made('banner').every(({ isDestroyed }) => isDestroyed)]).toEqual([[], true]);
  });

  test.each([
    ['NATIVE_AD', 'showNative', 'hideNative'],
    ['CUSTOM_1X5_BANNER', 'showCustomAd', 'hideCustomAd'],
  ] as const)('the host draws %s, and hides the one it has shown', async (unit, show, hide) => {
    const ask = () => ads[show](unit, (ok) => heard.push(`${ok}`));
    ask();
    await settle();
    await settle();
    expect([shown(), heard]).toEqual([[unit], ['true']]);
    ads[hide](unit);
    ask();
    // Hidden before it could show, so this request is answered with false. The one after it is
    // refused, which gives the second false.
    ads[hide](unit);
    qg.mood = 'refuses';
    ask();
    for (let i = 0; i < 5; i++) await settle();
    expect([shown(), heard]).toEqual([[], ['true', 'false', 'false']]);
  });

  test('a host that never answers leaves no ad behind', async () => {
    qg.mood = 'silent';
    ads.showCustomAd('CUSTOM_1X5_BANNER');
    ads.hideCustomAd('CUSTOM_1X5_BANNER');
    pass(12);
    await settle();
    // The answer comes 12 seconds after the hide, when nobody wants the ad, and must not leave it
    // on screen.
    qg.answer();
    await settle();
    expect(shown()).toEqual([]);
  });
});

test("Xiaomi's banner leaves a player alone who has closed it, and is a new one every two minutes", async () => {
  enter('XM');
  const seen = [await banner(true)];
  made('banner')[0]?.tell('close');
  // After a close the banner stays away for 30 seconds: at 29 it is refused, one second later it
  // shows.
  pass(29);
  seen.push(await banner(true));
  pass(1);
  seen.push(await banner(true), await banner(false));
  // At 120 the next banner is a new one, which makes two in all, and showing it sets this clock
  // back to 0.
  adClocks.sinceBanner = 120;
  await banner(false);
  seen.push(await banner(true));
  expect([seen, made('banner').length, adClocks.sinceBanner]).toEqual([[true, false, true, false, true], 2, 0]);
});

test("Xiaomi's box of games leaves when it comes after its screen has closed", async () => {
  enter('XM');
  qg.mood = 'silent';
  ads.showBoxIcon('box', 120);
  ads.hideBoxIcon(120);
  qg.answer();
  await settle();
  // The host did show the box once, so it had to be hidden after its arrival.
  expect([made('box')[0]?.shows, shown()]).toEqual([1, []]);
});

describe("the reward layer's ads on vivo", () => {
  // The units are shared by all tests of this file, so a copy is kept to restore them from.
  const units = { ...VIVO_UNITS };

  beforeEach(() => {
    Object.assign(VIVO_UNITS, { center: 'center', bottom: 'bottom', banner: 'banner', interstitial: 'insert' });
    enter('VIVO');
  });

  afterEach(() => {
    Object.assign(VIVO_UNITS, units);
  });

  test('none stays that the host has shown after its screen had closed', async () => {
    VivoAdManagers.VivoShowBanenr();
    qg.mood = 'silent';
    VivoAdManagers.VivoShowBanenr();
    VivoAdManagers.VivoShowCustomAd('bottom');
    VivoAdManagers.VivoHideBanner();
    VivoAdManagers.VivoHideCustomAd('bottom');
    qg.mood = 'grants';
    qg.answer();
    await settle();
    // The banner was asked for twice, yet there are just two ads, the banner and the one at the
    // bottom. Each was shown once, and neither has stayed.
    expect([qg.ads.map(({ shows }) => shows), shown()]).toEqual([[1, 1], []]);
  });

  test('an interstitial takes the place of an ad that fails, and not of one that the player closes', async () => {
    const last = () => qg.ads.at(-1);
    VivoAdManagers.VivoShowCustomAd('center');
    await settle();
    // A close is the player's wish, so nothing may come in its place.
    last()?.tell('close');
    await settle();
    expect(shown()).toEqual([]);
    VivoAdManagers.VivoShowCustomAd('center');
    await settle();
    const failed = last();
    failed?.tell('error');
    // The doubled error must bring one interstitial, not two.
    failed?.tell('error');
    await settle();
    expect(made('interstitial').map(({ shows }) => shows)).toEqual([1]);
  });
});

test.each([
  [{ isEnded: true }, true],
  [undefined, true],
  [{ isEnded: false }, false],
])('the reward layer answers each of its videos once: %j is %s', async (told, watched) => {
  enter('VIVO');
  const answers: unknown[] = [];
  VivoAdManagers.VivoPlayVideo('a', (ok) => answers.push(ok));
  VivoAdManagers.VivoPlayVideo('b', (ok) => answers.push(ok));
  AlipayAdManagers.AlipayPlayVideo('no host', (ok) => answers.push(ok));
  await settle();
  // The last two videos are those of "a" and "b"; the manager may have made its own before them.
  const [first, second] = qg.videos.slice(-2);
  first?.close(told);
  second?.fail();
  first?.close(told);
  pass(1);
  // The first false is from the call without a host, which needs no video to end. Then come the
  // close of "a" and the failure of "b"; the second close of "a" adds nothing.
  expect(answers).toEqual([false, watched, false]);
});
