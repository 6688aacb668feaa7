/*
 * Checks which ads the managers of OPPO, Huawei, vivo and Xiaomi ask for when screens open and
 * close, depending on the time played, the room on the screen and the host's answer. The function
 * enter replaces the requests of AdMgr by notes in said, and puts the answers into a queue that a
 * test empties when it likes. HOOKS turns the methods of a manager into one pair of functions, for
 * opening and closing. The table plays whole stories with them; the tests below it look at timers,
 * taps, layers and late answers.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Node } from '../engine/tree/Node';
import { App } from '../foundation/channels/App';
import { Channel } from '../foundation/channels/Channel';
import { setLimitConfig } from '../foundation/channels/remoteSwitches';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { MapMgr } from '../offline/map/MapMgr';
import type { BaseView } from '../ui/views/BaseView';
import { LayerMgr, ViewLayerType } from '../ui/views/LayerMgr';
import { ViewMgr } from '../ui/views/ViewMgr';
import { Ad } from './AdDefine';
import { AdMgr } from './AdMgr';
import { adClocks } from './adClocks';
import { hwGmaeMgr } from './huawei/hwGmaeMgr';
import { NativeBanner } from './nativeAds/NativeBanner';
import { NativeInsert } from './nativeAds/NativeInsert';
import { OppoMgr } from './oppo/OppoMgr';
import { sampleNativeAd } from './sampleNativeAd';
import { VivoMgr } from './vivo/VivoMgr';
import { xmAdMgr } from './xiaomi/xmAdMgr';

const { RESULTS_VIEW: RESULTS, SETTING, KEY_VIEW: KEYS, FIX_DOOR: DOOR, MATCH_VIEW: MATCH, PAUSE_VIEW: PAUSE } = UI;
const { UPGRADE_VIEW: UPGRADE, AIRDROP, SKIN_VIEW: SKINS, GM: PLAIN } = UI;
/**
 * A copy taken before any test changes App. It is written back after each one, which restores the
 * channel and the start time of the banner.
 */
const USUAL = { ...App };
const UNITS = [
  'BANNER',
  'INSERT',
  'NATIVE_AD',
  'BIG_NATIVE_AD',
  'NATIVE_BANNER',
  'CUSTOM_1X5_BANNER',
  'ELECT_BANNER',
] as const;
/**
 * An entry returns what its channel does when a screen opens and when it closes, in this order.
 * Being a function, it makes a new manager for each test, so whatever the manager counts in its
 * own fields starts afresh.
 */
const HOOKS = {
  OPPO: () => {
    const ads = new OppoMgr();
    return [(view: BaseView) => ads.showOppoNative(view), (view: BaseView) => ads.hideOppoNative(view)] as const;
  },
  HW: () => {
    const ads = new hwGmaeMgr();
    // On Huawei opening does nothing, and the closing alone can bring an interstitial.
    return [() => {}, ({ uiKey }: BaseView) => ads.hideShowInsert(uiKey)] as const;
  },
  VIVO: () => {
    const ads = new VivoMgr();
    const open = (view: BaseView): void => {
      // The stories fix this order: at the results, the request for the banner is noted before the
      // one for the big ad.
      ads.showBanner(view, view.uiKey);
      ads.showInsertNative(view.uiKey);
    };
    const close = ({ uiKey }: BaseView): void => {
      ads.hideInserNative(uiKey);
      ads.hideBanner(uiKey);
    };
    return [open, close] as const;
  },
  XM: () => {
    const ads = new xmAdMgr();
    const open = (view: BaseView): void => {
      ads.showInsert(view);
      ads.showBanner(view);
    };
    const close = (view: BaseView): void => {
      ads.hideBanner(view);
      ads.hideInsert(view);
    };
    return [open, close] as const;
  },
};

let said: string[];
/** The host has no ads. */
let isEmpty: boolean;
/**
 * Answers of the host that have not been given yet. A test runs them itself, so it can close a
 * screen between the request and its answer.
 */
let answers: (() => void)[];
let open: UI[];
/** The advertisers' pictures can be loaded. */
let hasPictures: boolean;

/** Notes what the host of a channel is asked for. A banner is only hidden once it shows. */
function enter(channel: keyof typeof HOOKS) {
  App.CHANNEL = Channel[channel];
  let hasBanner = false;
  const ads = AdMgr.inst;
  // Whether the host has an ad is read when the answer is given, not when the ad is requested. A
  // test can therefore change isEmpty between two answers.
  const later = (answer: (ok: boolean) => void): void => void answers.push(() => answer(!isEmpty));
  const drawnByHost = (unit: string, cb?: (ok: boolean) => void): void => {
    said.push(unit);
    // A caller that passes no callback gets no answer, and nothing joins the queue.
    if (cb) later(cb);
  };
  const asData = (flag: number | string, unit: string): void => {
    said.push(unit);
    // These ads come back as an event, not through a callback. The flag and the unit of the
    // request go along with it, and null in place of the list means that there is no ad.
    later((ok) => EventMgr.inst.fire(Evt.NATIVE_AD_FILL, flag, ok ? [sampleNativeAd('ad')] : null, unit));
  };
  // The stories use rooms on either side of this height: with 150 below the button a screen gets
  // the banner, with 100 it gets none.
  vi.spyOn(ads, 'getBannerHeight').mockReturnValue(115);
  vi.spyOn(ads, 'showBannerAd').mockImplementation((_, visible) => {
    // Only a change is noted. Managers may ask to hide a banner that is not there, and such calls
    // would fill the stories with words that mean nothing to the player.
    if (visible !== hasBanner) said.push(visible ? 'banner' : 'no banner');
    hasBanner = visible;
  });
  vi.spyOn(ads, 'showNativeAd').mockImplementation(asData);
  vi.spyOn(ads, 'showNativeAdVivo').mockImplementation(asData);
  vi.spyOn(ads, 'showNative').mockImplementation(drawnByHost);
  vi.spyOn(ads, 'showCustomAd').mockImplementation(drawnByHost);
  for (const name of ['showInsertAd', 'showVivoInsertAd'] as const) {
    vi.spyOn(ads, name).mockImplementation(() => void said.push('insert'));
  }
  vi.spyOn(ads, 'showBoxIcon').mockImplementation(() => void said.push('box'));
  vi.spyOn(ads, 'hideBoxIcon').mockImplementation(() => void said.push('no box'));
  return HOOKS[channel]();
}

beforeEach(() => {
  // Only Date is faked. TimerMgr does not run by itself here; tests that need it call update.
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  [said, isEmpty, answers, open, hasPictures] = [[], false, [], [], true];
  // A unit has its own name as its id, so that a request is noted as the very word that the
  // stories expect.
  for (const unit of UNITS) Ad[unit] = unit;
  // This is the first minute of the stories: at 59 seconds OPPO and vivo show nothing, at 60 or 61
  // they do.
  App.SHOW_BANNER_START_TIME = 60;
  Object.assign(adClocks, { played: 0, sinceInsert: 0 });
  TimerMgr.inst.clear();
  EventMgr.inst.clear();
  LayerMgr.inst.init();
  // A function that reads the variable anew at each call, because the tests replace the whole
  // array.
  vi.spyOn(ViewMgr.inst, 'getShowRecords').mockImplementation(() => open);
  vi.spyOn(LoadMgr.inst, 'loadPrefab').mockImplementation((_, name, cb) => {
    // Instead of a real prefab there is a bare node, delivered at once. It carries the name of the
    // prefab, by which a test below tells a large ad from a small one.
    const node = new Node(name);
    if (name === 'XmNativeInsert') node.addComponent(NativeInsert);
    else node.addComponent(NativeBanner);
    cb(node);
  });
  vi.spyOn(LoadMgr.inst, 'loadRemote').mockImplementation((url, cb) => cb(hasPictures ? null : new Error(`no ${url}`)));
});

afterEach(() => {
  for (const unit of UNITS) Ad[unit] = '';
  Object.assign(App, USUAL);
  Object.assign(adClocks, { played: 0, sinceInsert: 0 });
  MapMgr.inst.hasStarted = MapMgr.inst.isPlay = false;
  setLimitConfig();
  EventMgr.inst.clear();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** So much room is below the one button of the screen. */
function screen(uiKey: UI, room = 400): BaseView {
  const node = new Node(UI[uiKey]);
  const button = node.add(new Node('btn'));
  button.y = room;
  button.on('touchend', () => {});
  // The managers get no more of a view than these three fields. A manager that begins to read
  // another one finds it undefined, which the cast hides from the type check.
  return { uiKey, node, entries: {} } as unknown as BaseView;
}

function pass(seconds: number): void {
  // Three clocks move together: the date, the seconds played and the seconds since the last
  // interstitial. TimerMgr stays where it is, so nothing that waits for an update happens here.
  vi.setSystemTime(Date.now() + seconds * 1000);
  adClocks.played += seconds;
  adClocks.sinceInsert += seconds;
}

type Step = readonly [second: number, what: 'open' | 'close' | 'empty' | 'late', key?: UI, room?: number];
/**
 * Opens and closes the screen within one second, so often in a row: three times make six steps.
 * The call of flat removes the pairs and leaves a plain list of steps.
 */
const visits = (second: number, key: UI, times = 1): Step[] =>
  Array.from({ length: times }, () => [[second, 'open', key] as const, [second, 'close', key] as const]).flat();

// biome-ignore format: one story a line.
test.each<[string, keyof typeof HOOKS, readonly Step[], string]>([
  ['OPPO: none in the first minute, then two in a row', 'OPPO', [...visits(59, SETTING), ...visits(61, SETTING, 3), ...visits(121, KEYS)], '61 BIG_NATIVE_AD, 61 BIG_NATIVE_AD, 121 BIG_NATIVE_AD'],
  ['OPPO: by the room there is', 'OPPO', [[61, 'open', KEYS, 250], [61, 'close', KEYS], [62, 'open', SETTING, 150], [62, 'close', SETTING], [63, 'open', DOOR, 100]], '61 NATIVE_AD, 62 banner, 62 no banner'],
  ['OPPO: the banner where none comes', 'OPPO', [[61, 'empty'], ...visits(61, SETTING)], '61 BIG_NATIVE_AD, 61 banner, 61 no banner'],
  ['OPPO: none for a screen that has closed meanwhile', 'OPPO', [[61, 'empty'], [61, 'late'], ...visits(61, SETTING), [62, 'late']], '61 BIG_NATIVE_AD'],
  ['Huawei: the results, after five minutes or ten times', 'HW', [...visits(299, RESULTS), ...visits(300, RESULTS, 2), ...visits(301, RESULTS, 8)], '300 insert, 301 insert'],
  ['vivo: none in the first minute', 'VIVO', [...visits(59, SETTING), ...visits(59, RESULTS)], ''],
  ['vivo: the big one at the results and every third time', 'VIVO', [...visits(60, SKINS, 3), ...visits(61, RESULTS)], '60 CUSTOM_1X5_BANNER, 60 CUSTOM_1X5_BANNER, 60 CUSTOM_1X5_BANNER, 60 BIG_NATIVE_AD, 61 CUSTOM_1X5_BANNER, 61 BIG_NATIVE_AD'],
  ['vivo: the results count in the game too', 'VIVO', [...visits(60, RESULTS, 2), ...visits(61, UPGRADE)], '60 CUSTOM_1X5_BANNER, 60 BIG_NATIVE_AD, 60 CUSTOM_1X5_BANNER, 60 BIG_NATIVE_AD, 61 NATIVE_AD, 61 BIG_NATIVE_AD'],
  ['vivo: banner and interstitial where none come', 'VIVO', [[60, 'empty'], ...visits(60, RESULTS)], '60 CUSTOM_1X5_BANNER, 60 BIG_NATIVE_AD, 60 banner, 60 insert, 60 no banner'],
  ['vivo: closing an ad brings no other one', 'VIVO', [[60, 'empty'], [60, 'late'], ...visits(60, RESULTS), [61, 'late']], '60 CUSTOM_1X5_BANNER, 60 BIG_NATIVE_AD'],
  ['vivo: none where there is no room', 'VIVO', [[60, 'open', UPGRADE, 150]], ''],
  ['Xiaomi: the results have both kinds in turn', 'XM', [10, 40, 70, 100].flatMap((second) => visits(second, RESULTS)), '40 NATIVE_AD, 70 insert, 100 NATIVE_AD'],
  ['Xiaomi: the pause always has one', 'XM', visits(1, PAUSE, 2), '1 NATIVE_AD, 1 NATIVE_AD'],
  ['Xiaomi: a box of games while the player waits', 'XM', visits(1, MATCH), '1 box, 1 no box'],
  ['Xiaomi: banner or native ad, by the screen and its room', 'XM', [...visits(1, AIRDROP), ...visits(2, KEYS), [3, 'open', KEYS, 150], [3, 'close', KEYS], [4, 'open', KEYS, 100]], '1 banner, 1 no banner, 2 NATIVE_BANNER, 3 banner, 3 no banner'],
  ['OPPO: a screen without room for the banner of another', 'OPPO', [[61, 'empty'], [61, 'open', SETTING], [62, 'open', PLAIN, 100]], '61 BIG_NATIVE_AD, 61 banner, 62 no banner'],
  ['Xiaomi: the same', 'XM', [[1, 'open', DOOR], [2, 'open', PLAIN, 100]], '1 banner, 2 no banner'],
  ['vivo: the same', 'VIVO', [[60, 'empty'], [60, 'open', SETTING], [61, 'open', PLAIN, 100]], '60 CUSTOM_1X5_BANNER, 60 banner, 61 no banner'],
  ['others have none', 'XM', visits(100, PLAIN), ''],
])('%s', (_, channel, steps, ads) => {
  // On Huawei the story counts to ten, on the other channels to three.
  setLimitConfig({ turnoncount: channel === 'HW' ? 10 : 3, jnturnoncount: 3 });
  const [show, hide] = enter(channel);
  const seen: string[] = [];
  let [now, isLate] = [0, false];
  for (const [second, what, key = PLAIN, room] of steps) {
    pass(second - now);
    now = second;
    if (what === 'empty') isEmpty = true;
    // The first such step holds the answers back, the next one lets them go. In contrast, a host
    // that has become empty stays so until the end of the story.
    if (what === 'late') isLate = !isLate;
    if (what === 'open') {
      // The screen must be among the open ones before the manager hears of it, since the answer in
      // the same step finds only what is open then.
      open = [key];
      show(screen(key, room));
    }
    if (what === 'close') {
      // This is another view object than the one that was opened, with the same key. A manager
      // that compared the objects would not find its ad again.
      hide(screen(key));
      open = [];
    }
    // An answer can lead to a new request, whose own answer joins the queue. So this goes on until
    // the queue is empty, and does not run through a fixed list.
    while (!isLate && answers.length > 0) answers.shift()?.();
    seen.push(...said.splice(0).map((ad) => `${second} ${ad}`));
  }
  expect(seen.join(', ')).toBe(ads);
});

test.each([
  [true, ['banner', 'no banner', 'banner']],
  [false, ['banner', 'no banner']],
])("Xiaomi: while a game runs (%s), it gets a dialog's banner back", (isPlay, calls) => {
  const [show, hide] = enter('XM');
  show(screen(DOOR));
  hide(screen(DOOR));
  MapMgr.inst.isPlay = isPlay;
  TimerMgr.inst.update(0);
  // The banner does not come back at the closing itself but with the updates after it, here 1.5
  // seconds of them.
  for (let i = 0; i < 3; i++) TimerMgr.inst.update(0.5);
  expect(said).toEqual(calls);
});

test.each([
  ['btnAdClose', 0],
  ['btnGoAd', 1],
])('a tap on %s puts an ad away that the game has drawn, and is followed %i times', (button, clicks) => {
  const clicked = vi.spyOn(AdMgr.inst, 'tryReportAdClick').mockReturnValue();
  const node = new Node('ad');
  const touched = node.add(new Node(button));
  node.addComponent(NativeBanner).init(SETTING, [sampleNativeAd('ad')], {});
  // Checked before the tap, so that the inactive node afterwards is the work of the tap.
  expect(node.active).toBe(true);
  touched.emit('touchend');
  expect([node.active, clicked.mock.calls.length]).toEqual([false, clicks]);
});

test("Xiaomi: the game's banner makes way for the pause and a full dialog, and comes back when they have closed", () => {
  const [show, hide] = enter('XM');
  MapMgr.inst.hasStarted = MapMgr.inst.isPlay = true;
  // Sets which screens are open, lets two seconds pass in halves, and returns what was asked for
  // since the last call, emptying the notes.
  const wait = (...screens: UI[]): string[] => {
    open = screens;
    for (let i = 0; i < 4; i++) TimerMgr.inst.update(0.5);
    return said.splice(0);
  };
  show(screen(DOOR));
  hide(screen(DOOR));
  show(screen(PAUSE));
  expect(wait(PAUSE)).toEqual(['banner', 'no banner', 'NATIVE_AD']);
  // A full dialog over the pause. The banner is away already, so neither its opening nor its
  // closing may bring a request while the pause is open.
  show(screen(PLAIN, 100));
  hide(screen(PLAIN, 100));
  expect(wait(PAUSE)).toEqual([]);
  hide(screen(PAUSE));
  expect(wait()).toEqual(['banner']);
  show(screen(PLAIN, 100));
  expect(wait(PLAIN)).toEqual(['no banner']);
  hide(screen(PLAIN, 100));
  expect(wait()).toEqual(['banner']);
  show(screen(PLAIN, 100));
  // The game ends while the dialog covers it. Closing the dialog must then leave the banner away,
  // so the one note is that of its hiding.
  MapMgr.inst.isPlay = false;
  hide(screen(PLAIN, 100));
  expect(wait()).toEqual(['no banner']);
});

test('a native ad shows only while its screen is the top one, and leaves with it', () => {
  const [show, hide] = enter('OPPO');
  pass(61);
  const look = () => LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER)?.children.map(({ active }) => active);
  const cover = (...screens: UI[]) => {
    open = screens;
    EventMgr.inst.fire(Evt.UI_SHOW);
    return look();
  };
  // The last one is the top screen. The ad arrives while another screen covers its own, and
  // nothing is put into the layer until its screen is on top.
  open = [SETTING, PLAIN];
  show(screen(SETTING));
  answers.shift()?.();
  expect(look()).toEqual([]);
  // A covered ad stays in the layer and is merely inactive, so it can come back without a new
  // request. Closing its screen takes it out.
  expect([cover(SETTING), cover(SETTING, PLAIN), cover(SETTING)]).toEqual([[true], [false], [true]]);
  hide(screen(SETTING));
  expect(look()).toEqual([]);
});

test('a large ad whose picture does not come is a small one', () => {
  const [show] = enter('OPPO');
  const prefabs = (): string[] | undefined =>
    LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER)?.children.map(({ name }) => name);
  open = [SETTING];
  for (const [isThere, prefab] of [
    [true, 'OppoNativeBigBanner'],
    [false, 'NativeBanner'],
  ] as const) {
    pass(61);
    hasPictures = isThere;
    // The screen is not closed between the two rounds. One name in the layer therefore also shows
    // that the new ad has replaced the old one.
    show(screen(SETTING));
    answers.shift()?.();
    expect(prefabs()).toEqual([prefab]);
  }
});

test('vivo: an ad that an earlier opening has given up brings no banner over the one that shows', () => {
  const [show, hide] = enter('VIVO');
  pass(60);
  show(screen(KEYS));
  hide(screen(KEYS));
  show(screen(KEYS));
  // The loop assigns isEmpty itself: the first opening hears that there is no ad, the second gets
  // one. Without the check for the given-up opening, the first answer would add a banner to the
  // notes.
  for (isEmpty of [true, false]) answers.shift()?.();
  expect(said).toEqual(['CUSTOM_1X5_BANNER', 'CUSTOM_1X5_BANNER']);
});
