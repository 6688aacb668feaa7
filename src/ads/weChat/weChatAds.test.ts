import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { AdStandIn } from '../../../hosts/ads/AdStandIn';
import { WeChatStandIn } from '../../../hosts/WeChatStandIn';
import { onChannel } from '../../../tests/support/onChannel';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { setLimitConfig } from '../../foundation/channels/remoteSwitches';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Action } from '../../foundation/tasks/TweenUtils';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { AD_CUSTOM_RIGHT, Ad } from '../AdDefine';
import { WXAdMgr } from './WXAdMgr';
import { WXCtrl } from './WXCtrl';
import { WxCustomAdMgr } from './WxCustomAdMgr';

/**
 * A copy taken before any test changes `App`, from which `afterEach` puts the channel's fields
 * back.
 */
const USUAL = { ...App };
const UNITS = {
  BANNER: 'banner',
  INSERT: 'insert',
  CUSTOM_MAIN_LEFT: 'left',
  CUSTOM_MAIN_RIGHT: 'right',
  CUSTOM_GAME: 'game',
};

let wx: WeChatStandIn;
let heard: string[];
/**
 * A timeout runs only after the promise callbacks that are already waiting, so awaiting this lets
 * the host's answers arrive.
 */
const settle = () => new Promise((done) => setTimeout(done));
const seconds = (count: number) => {
  // A new timer joins at the end of a pass, and fires in the one after it is due.
  TimerMgr.inst.update(0);
  // Two passes for each second: a loop of one second falls due in the first and fires in the
  // second.
  for (let i = 0; i < count * 2; i++) TimerMgr.inst.update(1);
};
const newest = (kind: AdStandIn['kind']) => wx.ads.filter((ad) => ad.kind === kind).at(-1);
/**
 * Units in the order in which they were made, such as 'left,right', or an empty text when nothing
 * shows.
 */
const shown = () =>
  wx.ads
    .filter(({ isShown }) => isShown)
    .map(({ unit }) => unit)
    .join();

beforeEach(() => {
  wx = new WeChatStandIn();
  vi.stubGlobal('wx', wx);
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Has to come before a manager is made or started, as the interstitial, for one, isn't created
  // without its unit.
  Object.assign(Ad, UNITS);
  Object.assign(App, onChannel(Channel.WX));
  Action.clearTasks();
  EventMgr.inst.clear();
  TimerMgr.inst.clear();
  TimerMgr.inst.update(0);
  heard = [];
  EventMgr.inst.on(Evt.WX_BANNER_ERROR, () => heard.push('no banner'));
  EventMgr.inst.on(Evt.GAME_BOX_SHOW_OWNER, () => heard.push('own games'));
  // Notes the unit and the outcome together, as in 'a true' or 'a false'.
  EventMgr.inst.on(Evt.WX_CUSTOM_AD_STATUS, ({ data }, ok) => heard.push(`${data.adUnitId} ${ok}`));
});

afterEach(() => {
  // `Ad` is one object for the whole module, so ids left in it would reach the next test.
  for (const unit of Object.keys(UNITS)) Object.assign(Ad, { [unit]: '' });
  Object.assign(App, USUAL);
  setLimitConfig();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('the banner', () => {
  let ads: WXAdMgr;
  // Waits after each request, so that the next one meets a banner that has finished showing or
  // hiding.
  const turn = async (visible: boolean) => {
    ads.showBannerAd(Ad.BANNER, visible);
    await settle();
  };

  beforeEach(() => {
    ads = new WXAdMgr();
    ads.init();
  });

  // The count includes the first banner. With a limit of 3, a new one follows the third and the
  // sixth show: 2 shows take 1 banner, 3 take 2, and 7 take 3. With 0 the same banner serves all
  // ten.
  test.each([
    [0, 10, 1],
    [3, 2, 1],
    [3, 3, 2],
    [3, 7, 3],
  ])('with a new one after every %i shows, %i shows take %i banners', async (bannerrefreshcount, shows, banners) => {
    setLimitConfig({ bannerrefreshcount: String(bannerrefreshcount) });
    for (let i = 0; i < shows; i++) {
      await turn(true);
      expect(shown()).toBe('banner');
      await turn(false);
      expect(shown()).toBe('');
    }
    expect(wx.ads.filter(({ kind }) => kind === 'banner')).toHaveLength(banners);
  });

  test('one that fails tells the screens, and the next hide makes another', async () => {
    await turn(true);
    newest('banner')?.tell('error');
    expect([heard, ads.existBannerInst()]).toEqual([['no banner'], false]);
    // This show finds no banner. The hide after it makes one, which the last show then brings up,
    // and the error is still told only once.
    await turn(true);
    await turn(false);
    await turn(true);
    expect([heard, shown()]).toEqual([['no banner'], 'banner']);
  });

  test('a host that never answers holds up nothing for ever', async () => {
    wx.mood = 'silent';
    ads.showBannerAd(Ad.BANNER, true);
    ads.showBannerAd(Ad.BANNER, false);
    // After these seconds the hide must get its turn though the show has had no answer. When the
    // answer comes at last, it must not bring the banner back.
    seconds(11);
    await settle();
    wx.mood = 'grants';
    wx.answer();
    await settle();
    expect(shown()).toBe('');
  });

  test('is no wider on a tablet than on a phone, as it would be higher too', () => {
    stage.resize(768, 1024);
    wx.system = { ...wx.system, windowWidth: 768, windowHeight: 1024 };
    new WXAdMgr().init();
    const { left, width } = newest('banner')?.style ?? {};
    // Set back before the check, so that a failure doesn't leave the tablet's size to the tests
    // after it.
    stage.resize(720, 1280);
    // At a height of 1024, a screen shaped like 720 by 1280 is 1024 * 720 / 1280 = 576 wide. The
    // rest, 768 - 576 = 192, is split into 96 on each side.
    expect([left, width]).toEqual([96, 576]);
  });

  test('lies at the bottom as soon as its height is known', () => {
    newest('banner')?.measure({ width: 360, height: 100 });
    // A top of 540 and a height of 100 put the lower edge at 640.
    expect(newest('banner')?.style.top).toBe(540);
  });
});

test('an interstitial is always ready, also after one has failed', async () => {
  const ads = new WXAdMgr();
  ads.init();
  newest('interstitial')?.tell('error');
  seconds(12);
  ads.showInsertAd(Ad.INSERT);
  ads.showInsertAd('');
  await settle();
  // Shows of each interstitial in the order they were made: the failed one has none and its
  // successor has one, though a show was asked for twice.
  expect(wx.ads.filter(({ kind }) => kind === 'interstitial').map(({ shows }) => shows)).toEqual([0, 1]);
});

describe('custom ads', () => {
  let ads: WxCustomAdMgr;
  // The flag is also the unit id, so `shown()` and `heard` name an ad by its flag.
  const make = (flag: string) => ads.createCustomAd(flag, { ...AD_CUSTOM_RIGHT, adUnitId: flag });

  beforeEach(() => {
    ads = new WxCustomAdMgr();
  });

  // All five requests are made without waiting for the host. The last is a hide, so nothing may be
  // left showing, whatever the answers before it do.
  test('show and hide in the order in which they were asked', async () => {
    make('a');
    ads.showCustomAd('a');
    ads.showCustomAd('a', true);
    ads.hideCustomAd('a');
    ads.showCustomAd('a');
    ads.hideCustomAd('a');
    await settle();
    await settle();
    expect([shown(), heard[0]]).toEqual(['', 'own games']);
  });

  // Each row gives the host's mood, how the ad ends, and what is heard. A refusal has ended the ad
  // already, so its step does nothing. An error after a good show adds 'a false', while a close
  // adds nothing.
  test.each([
    ['refuses', (ad?: AdStandIn) => ad, ['own games', 'a false']],
    ['grants', (ad?: AdStandIn) => ad?.tell('error'), ['a true', 'a false']],
    ['grants', (ad?: AdStandIn) => ad?.tell('close'), ['a true']],
  ] as const)('one that %s and then ends comes back at the next show', async (mood, end, told) => {
    make('a');
    wx.mood = mood;
    ads.showCustomAd('a', true);
    await settle();
    end(newest('custom'));
    expect(heard).toEqual(told);
    wx.mood = 'grants';
    ads.hideCustomAd('a');
    ads.showCustomAd('a');
    await settle();
    expect(shown()).toBe('a');
  });

  // The check is on for 40 and then 20 seconds, which make up the 60 of the refresh, so one
  // replacement follows and two ads exist. Counting the 60 seconds between as well would reach
  // 120. With `dcgm` at '1' the first ad stays.
  test.each([
    [{ CustomAdRefresh: '60' }, 2],
    [{ CustomAdRefresh: '60', dcgm: '1' }, 1],
  ])('with %j, two minutes less a pause make %i of an ad', async (limits, made) => {
    setLimitConfig(limits);
    ads.init();
    make('a');
    ads.showCustomAd('a');
    ads.normlCheck('a', true);
    seconds(40);
    ads.normlCheck('a', false);
    seconds(60);
    ads.normlCheck('a', true);
    seconds(20);
    await settle();
    expect([wx.ads.length, shown()]).toEqual([made, 'a']);
  });

  test('the main menu has one on each side, which go and come with it and are replaced together', async () => {
    stage.resize(720, 1560);
    ads.init();
    for (let i = 0; i < 3; i++) ads.initMainViewCustoms({ left: 10, top: 90 });
    const asked = vi.spyOn(ads, 'onCtrlMainCustomAd');
    ads.initMainViewCustoms({ left: 10, top: 90 });
    EventMgr.inst.fire(Evt.CHECK_MAIN_CUSTOM_AD, true);
    // One event after four calls must reach the handler once, or the calls would have piled up
    // listeners.
    expect(asked).toHaveBeenCalledTimes(1);
    await settle();
    expect([shown(), wx.ads.map(({ style }) => style.left)]).toEqual(['left,right', [10, 285.2]]);
    seconds(60);
    await settle();
    // Two ads before and four after: both sides were replaced, and only the new pair or its equal
    // in units is showing.
    expect([shown(), wx.ads.length]).toEqual(['left,right', 4]);
    EventMgr.inst.fire(Evt.CHECK_MAIN_CUSTOM_AD, false);
    await settle();
    expect(shown()).toBe('');
  });

  // No ad is even made here, yet each side still reports a failure, so a listener isn't left
  // waiting.
  test('a short screen has no room beside the menu, and says so', () => {
    stage.resize(720, 1280);
    ads.initMainViewCustoms({ left: 10, top: 90 });
    expect([heard, wx.ads]).toEqual([['left false', 'right false'], []]);
  });

  test('a game on a long screen has one at its bottom until it ends', async () => {
    stage.resize(720, 1560);
    ads.showMatrixAd(new Node());
    await settle();
    expect([shown(), ads.isCustomGameIn]).toEqual(['game', true]);
    ads.hideMatrixAd();
    await settle();
    expect([shown(), ads.isCustomGameIn, ads.isCustomGameInShort]).toEqual(['', false, false]);
  });
});

// The two rows enclose the limit: 14 seconds are too short and 16 are enough.
test.each([
  [14, false],
  [16, true],
])('an interstitial that stays for %i seconds earns the reward: %s', async (stays, earned) => {
  const ctrl = new WXCtrl();
  const answers: unknown[] = [];
  const handlers = { onClose: (got: boolean) => answers.push(got), onError: () => answers.push('error') };
  // Before `init` there is no unit to show. The call says so by its result and leaves `answers`
  // empty.
  expect(ctrl.showInsertVideo(handlers)).toBe(false);
  ctrl.init({ insertAd: 'insert' });
  ctrl.showInsertVideo(handlers);
  await settle();
  // Only the date is faked. The loop below moves it and the game's timers together, a second at a
  // time, so both agree on how long the ad stayed.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() });
  for (let i = 0; i < stays; i++) {
    vi.setSystemTime(Date.now() + 1000);
    seconds(1);
  }
  newest('interstitial')?.tell('close');
  // A second close must not answer again, which is why one entry is expected.
  newest('interstitial')?.tell('close');
  expect(answers).toEqual([earned]);
});
