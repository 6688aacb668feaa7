/*
 * Opens and closes screens through the real `ViewMgr` and checks which ads and lists of games
 * come, where they lie and when they go. `enterWeChat` replaces the ad managers' calls with
 * recorders, and the groups that need WeChat call it before each test. The fakes write to
 * `bannerCalls`, `customAds` and `listsOnTheWay`, from which the tests read the outcome.
 * `afterEach` closes the open screens while the fakes are still in place, because `SharedBanner`
 * keeps its state in static fields that outlast a test.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../../hosts/WeChatStandIn';
import { pass } from '../../../tests/support/frames';
import { onChannel } from '../../../tests/support/onChannel';
import { GameMgr } from '../../app/GameMgr';
import type { NodeData } from '../../engine/assets/PrefabData';
import { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { setLimitConfig } from '../../foundation/channels/remoteSwitches';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import type { SuggestItem } from '../../platform/sdk/Kavo';
import type { WeChatCustomAd } from '../../platform/weChat/WeChatAds';
import { BaseView } from '../../ui/views/BaseView';
import { LayerMgr, ViewLayerType } from '../../ui/views/LayerMgr';
import { ViewType } from '../../ui/views/UIConfig';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { OppoMgr } from '../oppo/OppoMgr';
import { IosMgr } from '../pacing/IosMgr';
import { OvxMgr } from '../pacing/OvxMgr';
import { KavoAdData } from '../promotion/KavoAdData';
import type { KavoAdItem } from '../promotion/KavoAdItem';
import { KavoAdItemList } from '../promotion/KavoAdItemList';
import type { CustomAdEntry } from '../weChat/CustomAd';
import { spCustomUi } from '../weChat/spCustomUi';
import { WxCustomAdMgr } from '../weChat/WxCustomAdMgr';

const marker = (name: string, x: number): NodeData => ({ name, x, y: 200, width: 100, height: 200 });
const PREFAB: NodeData = {
  name: 'Screen',
  children: [marker('wxCusAdConsult0', -250), marker('wxCusAdConsult1', 250)],
};

class Screen extends BaseView {
  static viewName = 'Screen';
  /**
   * Static, so it holds for all open screens at once. `beforeEach` sets it back.
   */
  static holdsBannerBack = false;

  override allowShowBanner(): boolean {
    return !Screen.holdsBannerBack;
  }
}

/**
 * Extends the real list so that `PromotionList.adopt` finds it on the node. It keeps just the
 * number of games it was given and shows itself through `node.active`, which `shownLists` reads.
 */
class List extends KavoAdItemList {
  games = 0;

  /**
   * `BottomList.arrange` returns the length of this as the number of games to ask for, hence the 4
   * in the expected texts.
   */
  override get nodeGameList(): KavoAdItem[] {
    return Array.from({ length: 4 }, () => ({ node: new Node() }) as KavoAdItem);
  }

  override init(items: readonly SuggestItem[]): void {
    this.games = items.length;
  }
  override show(): void {
    this.node.active = true;
  }
  override hide(): void {
    this.node.active = false;
  }
  override isShow(): boolean {
    return this.node.active;
  }
}

const { BOX_VIEW: BANNER, FIX_DOOR: OTHER_BANNER, MATCH_VIEW: ROW, RESULTS_VIEW: SIDES, GM: PLAIN } = UI;
/**
 * A shallow copy: putting it back restores the fields of `App` but not changes made inside their
 * objects. Tests must therefore replace a table such as `App.BANNER_UI`, not edit it.
 */
const USUAL = { ...App };
const views = ViewMgr.inst;

/**
 * The `visible` argument of each `showBannerAd` call. `SharedBanner.update` calls it on a change
 * only, so true and false alternate.
 */
let bannerCalls: boolean[];
let hasBanner: boolean;
/** The host's custom ads, by their save flags. */
let customAds: Map<string, CustomAdEntry>;
/**
 * Answers to `loadPrefab` that are held back until `shownLists` delivers them, so that a test can
 * close a screen while its list is still loading.
 */
let listsOnTheWay: (() => void)[];

const shownAds = () => [...customAds].filter(([, ad]) => ad.showCount > 0).map(([flag]) => flag);
const placeOf = (flag: string) => [customAds.get(flag)?.data.style.left, customAds.get(flag)?.data.style.top];
/**
 * Plays the host's word on whether an ad worked. The ad must have been made already, since
 * `BottomList` reads the unit id from the entry.
 */
const tell = (flag: string, ok: boolean) =>
  EventMgr.inst.fire(Evt.WX_CUSTOM_AD_STATUS, customAds.get(flag) as CustomAdEntry, ok);

/** The lists that show on a screen once all have arrived, as "games at x,y". */
function shownLists(key: UI): string[] {
  // `splice(0)` empties the queue as it hands out the answers, so a second call does not deliver
  // the same list twice.
  for (const arrive of listsOnTheWay.splice(0)) arrive();
  const lists = views.getUI(key)?.children.filter((node) => node.active && node.get(List)) ?? [];
  return lists.map((node) => `${node.get(List)?.games} at ${node.x},${node.y}`);
}

function enterWeChat(): void {
  vi.stubGlobal('wx', new WeChatStandIn());
  vi.spyOn(AdMgr.inst, 'showBannerAd').mockImplementation((_, visible) => bannerCalls.push(visible));
  // Reads `hasBanner` at the time of the call, so a test can take the banner away after this setup
  // but before it opens a screen.
  vi.spyOn(AdMgr.inst, 'existBannerInst').mockImplementation(() => hasBanner);
  vi.spyOn(AdMgr.inst, 'getBannerHeight').mockReturnValue(260);
  // Gives as many games as are asked for, so the count in a `List` shows what `arrange` returned.
  vi.spyOn(KavoAdData, 'getKavoAdDataList').mockImplementation((count) => Array(count).fill({}));
  const custom = WxCustomAdMgr.inst;
  // Makes the fake for showing with a step of 1 and for hiding with -1. An ad hidden as often as
  // it was shown is back at 0 and drops out of `shownAds`; a flag without an ad is ignored.
  const count = (step: number) => (flag: string) => {
    const ad = customAds.get(flag);
    if (ad) ad.showCount += step;
  };
  vi.spyOn(custom, 'getCustomAd').mockImplementation((flag) => customAds.get(flag));
  vi.spyOn(custom, 'createCustomAd').mockImplementation((flag, data) =>
    customAds.set(flag, { inst: {} as WeChatCustomAd, data, showCount: 0 }),
  );
  vi.spyOn(custom, 'showCustomAd').mockImplementation(count(1));
  vi.spyOn(custom, 'hideCustomAd').mockImplementation(count(-1));
  vi.spyOn(custom, 'getNormalViewCustomDatas').mockImplementation((requests) => {
    const options = requests.map(({ adId, style, extraData }) => {
      const saveFlag = `normal_${adId}`;
      return [saveFlag, { adUnitId: adId, style, extraData: { ...extraData, saveFlag } }];
    });
    return Object.fromEntries(options);
  });
}

beforeEach(() => {
  [bannerCalls, hasBanner, customAds, listsOnTheWay] = [[], true, new Map(), []];
  Screen.holdsBannerBack = false;
  Object.assign(Ad, { CUSTOM_1X5_BANNER: 'row', CUSTOM_1X5_VIEW: 'raised' });
  for (const pair of Object.values(Ad.CUSTOM_WX_VIEW_SP)) Object.assign(pair, { LEFT: 'left', RIGHT: 'right' });
  App.SP_CUSTOM_UI = spCustomUi();
  // Answers at once, so a screen's node is there as soon as `views.show` returns.
  vi.spyOn(LoadMgr.inst, 'loadView').mockImplementation((_bundle, _name, cb) => cb(null, PREFAB));
  vi.spyOn(LoadMgr.inst, 'loadPrefab').mockImplementation((_bundle, name, cb) => {
    const node = new Node(name);
    // With a height of 100 on a screen 1280 high, `BottomList` puts the list at (100 - 1280) / 2 =
    // -590.
    node.addComponent(List).node.height = 100;
    listsOnTheWay.push(() => cb(node));
  });
  LayerMgr.inst.init();
  views.init();
  for (const key of Object.values(UI)) {
    // The enum's values include its names as strings, which the type check skips. All screens
    // share one layer here, so their order from back to front is that of their opening, unless a
    // test changes the layer.
    if (typeof key === 'number') views.UIConfig[key] = [Screen, ViewType.VIEW, ViewLayerType.BOTTOM_LAYER];
  }
});

afterEach(() => {
  // Loops over a copy, so that closing a screen cannot disturb the loop.
  for (const key of [...views.getShowRecords()]) views.close(key);
  Object.assign(App, USUAL);
  setLimitConfig();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

// Both values of `dcgm` matter: 1 makes `RowAd` ask for the list of games, which `BottomList.show`
// has to turn down outside WeChat.
test.each([0, 1])('in a plain browser, with dcgm %i, no screen loads or says anything', (dcgm) => {
  setLimitConfig({ dcgm });
  const noise = (['log', 'warn', 'error'] as const).map((kind) => vi.spyOn(console, kind));
  for (const key of Object.keys(views.UIConfig)) {
    views.show(Number(key));
    views.close(Number(key));
  }
  for (const spy of [...noise, LoadMgr.inst.loadPrefab]) expect(spy).not.toHaveBeenCalled();
});

test('a dialog that waits for its pictures has no ads yet, and one that closes before they come has none', () => {
  enterWeChat();
  views.UIConfig[OTHER_BANNER] = [Screen, ViewType.WINDOW, ViewLayerType.BOTTOM_LAYER];
  views.UIConfig[SIDES] = views.UIConfig[OTHER_BANNER];
  // Ends the wait for pictures and lets a little time pass, because `ScreenAds.open` looks at
  // `wholeUntil` in an updater and not at the moment it changes.
  const appear = (key: UI): void => {
    Object.assign(views.getUI(key) ?? {}, { wholeUntil: null });
    pass(0.1);
  };
  const seen = () => [bannerCalls.length, shownAds().length];
  views.show<UI>(OTHER_BANNER);
  pass(0.5);
  views.close(OTHER_BANNER);
  pass(0.1);
  // `beforeClose` has removed the updater, so nothing comes later for the closed dialog.
  expect(seen()).toEqual([0, 0]);
  views.show<UI>(OTHER_BANNER);
  views.show<UI>(SIDES);
  // Has no effect yet: `ScreenAds.showBanner` does nothing until the ads of the screen are shown.
  views.getView(OTHER_BANNER)?.showBanner();
  appear(OTHER_BANNER);
  // The first dialog is ready but lies below the second, so its updater keeps waiting until it is
  // on top.
  expect(seen()).toEqual([0, 0]);
  appear(SIDES);
  expect(seen()).toEqual([1, 2]);
  views.close(SIDES);
  pass(0.1);
  // Two more banner calls: off as the upper dialog closes, then on when the updater of the lower
  // one finds it on top.
  expect(seen()).toEqual([3, 0]);
});

describe('the banner', () => {
  beforeEach(enterWeChat);

  test('shows from the first screen that wants it to the last', () => {
    // The plain screen on top holds no banner but has room for one, so `SharedBanner.update` looks
    // past it to the holders below.
    for (const key of [BANNER, OTHER_BANNER, PLAIN]) views.show<UI>(key);
    views.close(BANNER);
    expect(bannerCalls).toEqual([true]);
    views.close(OTHER_BANNER);
    expect(bannerCalls).toEqual([true, false]);
  });

  test('of a dialog stays when a menu without room for it opens behind it', () => {
    views.UIConfig[BANNER] = [Screen, ViewType.VIEW, ViewLayerType.MIDDLE_LAYER];
    views.show<UI>(PLAIN);
    const button = views.getUI(PLAIN)?.add(new Node('btnLow'));
    // So low that the banner has no room on this screen from now on.
    button?.setPosition(0, -600);
    button?.on('touchend', () => {});
    views.close(PLAIN);
    // The plain screen opens last but sorts behind the dialog by layer. The search from the front
    // meets the dialog first, and that holds the banner.
    for (const key of [BANNER, PLAIN]) views.show<UI>(key);
    expect(bannerCalls).toEqual([true]);
  });

  test('makes way for a screen without room for it, and comes back after that one', () => {
    for (const key of [PLAIN, BANNER]) views.show<UI>(key);
    const button = views.getUI(PLAIN)?.add(new Node('btnLow'));
    button?.setPosition(0, -600);
    button?.on('touchend', () => {});
    // The screen without room lies behind the holder here, so it has no say.
    expect(bannerCalls).toEqual([true]);
    views.close(PLAIN);
    // Reopened, it goes to the front of its layer, and the search stops at it before reaching the
    // holder.
    views.show<UI>(PLAIN);
    expect(bannerCalls).toEqual([true, false]);
    views.show<UI>(OTHER_BANNER);
    views.close(OTHER_BANNER);
    // The newcomer brings the banner back as the frontmost holder. Once it closes, the screen
    // without room is in front again.
    expect(bannerCalls).toEqual([true, false, true, false]);
    views.close(PLAIN);
    views.close(BANNER);
    expect(bannerCalls).toEqual([true, false, true, false, true, false]);
  });

  test('makes way for a screen that holds it back, and comes back after that one', () => {
    views.show<UI>(BANNER);
    // The first screen is held back too from here on, yet keeps its hold: room is asked for when a
    // hold is taken, and a holder counts in `update` without being asked again.
    Screen.holdsBannerBack = true;
    views.show<UI>(PLAIN);
    expect(bannerCalls).toEqual([true, false]);
    views.close(PLAIN);
    expect(bannerCalls).toEqual([true, false, true]);
  });

  test.each([
    ['for players without ads', { NO_AD: true }],
    ['where the channel has none', { SHOW_BANNER: false }],
    ['in the first minute', { SHOW_BANNER_START_TIME: 60 }],
  ])('stays away %s', (_, settings) => {
    // One second short of the 60 in the last case.
    vi.spyOn(GameMgr.inst, 'getPlayGameTime').mockReturnValue(59);
    Object.assign(App, settings);
    vi.spyOn(AdMgr.inst, 'showBannerAd').mockImplementation((_, visible) => bannerCalls.push(visible));
    views.show<UI>(BANNER);
    views.close(BANNER);
    // Closing makes no call either, since the banner was not on.
    expect(bannerCalls).toEqual([]);
  });

  test('comes when a screen that held it back lets it, but not after that screen has closed', () => {
    Screen.holdsBannerBack = true;
    views.show<UI>(BANNER);
    expect(bannerCalls).toEqual([]);
    Screen.holdsBannerBack = false;
    views.getView(BANNER)?.showBanner();
    // Repeated on purpose: a screen that already holds the banner takes no second hold.
    views.getView(BANNER)?.showBanner();
    views.close(BANNER);
    // After closing, `areShown` is false and the request is dropped.
    views.getView(BANNER)?.showBanner();
    expect(bannerCalls).toEqual([true, false]);
  });

  test('is replaced by our games when it fails, on a screen that holds it alone', () => {
    views.show<UI>(BANNER);
    expect(shownLists(BANNER)).toEqual([]);
    EventMgr.inst.fire(Evt.WX_BANNER_ERROR, true);
    expect(shownLists(BANNER)).toEqual(['4 at 0,-590']);
    views.close(BANNER);
    views.show<UI>(BANNER);
    // With two holders, `onCtrlKavoAdItemList` refuses to show the list, because the banner no
    // longer belongs to one screen alone.
    views.show<UI>(OTHER_BANNER);
    EventMgr.inst.fire(Evt.WX_BANNER_ERROR, true);
    expect([shownLists(BANNER), shownLists(OTHER_BANNER)]).toEqual([[], []]);
  });

  test('leaves a list that arrives too late for the next opening', () => {
    hasBanner = false;
    views.show<UI>(BANNER);
    views.close(BANNER);
    // The list is asked for as soon as the screen opens, as there is no banner. When it arrives
    // the screen has closed, so `adopt` keeps it but leaves it inactive.
    expect(shownLists(BANNER)).toEqual([]);
    views.show<UI>(BANNER);
    expect(shownLists(BANNER)).toEqual(['4 at 0,-590']);
    // The second opening fills the list that was kept instead of loading another.
    expect(LoadMgr.inst.loadPrefab).toHaveBeenCalledOnce();
  });

  describe('on a screen that allows a custom ad', () => {
    beforeEach(() => {
      App.BANNER_UI = { [BANNER]: { allowCustomViewWhenMP: true } };
    });

    test('is replaced by that ad when it is missing', () => {
      hasBanner = false;
      views.show<UI>(BANNER);
      // Without a banner the row keeps its full size: 360 wide and 106 high, so its top is 640 -
      // 106 = 534.
      expect([shownAds(), placeOf('row')]).toEqual([['row'], [0, 534]]);
      views.close(BANNER);
      expect(shownAds()).toEqual([]);
    });

    test('has that ad above it, or our games when the ad fails', () => {
      setLimitConfig({ qtysqm: 1 });
      views.show<UI>(BANNER);
      // At a scale of 0.9 the row is 324 wide, which leaves (360 - 324) / 2 = 18 on the left, and
      // 95.4 high. The banner's 260 are 130 in the host's units, half the screen's own.
      expect(placeOf('raised')).toEqual([18, expect.closeTo(640 - 130 - 95.4)]);
      tell('raised', false);
      // Raised by the banner's height and the gap: -590 + 260 + 20 = -310.
      expect(shownLists(BANNER)).toEqual(['4 at 0,-310']);
    });

    test('brings no ad over a screen that has opened meanwhile', () => {
      setLimitConfig({ qtysqm: 1 });
      views.show<UI>(BANNER);
      views.show<UI>(PLAIN);
      EventMgr.inst.fire(Evt.WX_BANNER_ERROR, true);
      // Longer than the half second after which `SharedBanner` asks for the custom ad. Both that
      // timer and the error meet `isCovered`, which stops them.
      pass(1);
      expect(shownAds()).toEqual([]);
    });
  });
});

describe('custom ads', () => {
  beforeEach(enterWeChat);

  test.each([
    [ROW, ['row']],
    [SIDES, ['normal_left', 'normal_right']],
  ])('of screen %i show only while it is the top one, and are made once', (key, flags) => {
    views.show<UI>(key);
    expect(shownAds()).toEqual(flags);
    views.show<UI>(PLAIN);
    expect(shownAds()).toEqual([]);
    views.close(PLAIN);
    expect(shownAds()).toEqual(flags);
    // The count still equals the number of flags after the ads came back, so coming back reuses
    // them.
    expect(WxCustomAdMgr.inst.createCustomAd).toHaveBeenCalledTimes(flags.length);
    // The switches arrive while the screen is open.
    setLimitConfig({ dcgm: 1 });
    // `RowAd.hide` goes by its own flag and not by the switch. Otherwise the row would stay, now
    // that `dcgm` forbids showing one.
    views.close(key);
    expect(shownAds()).toEqual([]);
  });

  // At a scale of 0.8 the row is 288 by 84.8, so 36 remain at each side. The marker at 250 has its
  // left edge at 200 and its top at 300 from the screen's centre, which gives (200 + 360) / 2 =
  // 280 and (640 - 300) / 2 = 170.
  test.each([
    ['a row at the bottom', ROW, 'row', 36, 640 - 84.8],
    ['at a marker', UI.LIMIT, 'normal_right', 280, 170],
    ['at the left edge, as high as a marker', SIDES, 'normal_left', 15, 170],
    ['below the menu button', UI.SETTING, 'normal_right', 360 - 76.2, 85],
  ])('lie %s', (_, key, flag, left, top) => {
    views.show<UI>(key);
    expect(placeOf(flag)).toEqual([expect.closeTo(left), expect.closeTo(top)]);
  });

  test('leave the bottom to the ad of a running game', () => {
    // `RowAd.show` and the banner's `isWanted` both ask for this, so one flag keeps both away.
    vi.spyOn(WxCustomAdMgr.inst, 'isCustomGameIn', 'get').mockReturnValue(true);
    views.show<UI>(UI.UPGRADE_JUMP_VIEW);
    expect([shownAds(), bannerCalls]).toEqual([[], []]);
  });

  test('make way for our games when the operator wants it', () => {
    setLimitConfig({ dcgm: 1 });
    views.show<UI>(ROW);
    views.show(SIDES, true);
    expect([shownLists(ROW), shownLists(SIDES)]).toEqual([['4 at 0,-590'], ['2 at -250,200', '2 at 250,200']]);
    // The ads are not even made, let alone made and hidden.
    expect(customAds.size).toBe(0);
    views.getView(SIDES)?.hideWxSpCustomAd();
    expect(shownLists(SIDES)).toEqual([]);
  });

  test('are replaced by our games while they fail, each in its own place', () => {
    views.show<UI>(ROW);
    tell('row', false);
    expect(shownLists(ROW)).toEqual(['4 at 0,-590']);
    // Replaces the whole table, so that `afterEach` can put the usual one back. The left slot has
    // no marker of its own here.
    App.SP_CUSTOM_UI = { [SIDES]: [{ checkErr: true }, App.SP_CUSTOM_UI[SIDES]?.[1] ?? {}] };
    views.show(SIDES, true);
    tell('normal_right', false);
    expect(shownLists(SIDES)).toEqual(['2 at 250,200']);
    tell('normal_right', true);
    // A later success takes the list away again, which the list at the bottom does not do on such
    // news.
    expect(shownLists(SIDES)).toEqual([]);
    views.getView(SIDES)?.hideWxSpCustomAd();
    // News that comes after the ads were taken away must not bring the list back.
    tell('normal_right', false);
    expect(shownLists(SIDES)).toEqual([]);
  });
});

// The ByteDance interstitial is heard twice, since `ScreenAds.show` asks for it before the other
// ads and `beforeClose` asks again.
test.each([
  [Channel.WX, ['native', 'paced', 'full', 'WeChat interstitial', 'native gone']],
  [Channel.BYTE, ['Byte interstitial', 'native', 'paced', 'full', 'Byte interstitial', 'native gone']],
])('on channel %i the other ads hear of a screen in their order, even when some throw', (channel, order) => {
  Object.assign(App, { ...onChannel(channel), OPEN_UI_INSERT: { [PLAIN]: {} }, CLOSE_UI_INSERT: { [PLAIN]: {} } });
  const heard: string[] = [];
  const note = (what: string) => () => void heard.push(what);
  // Notes the name before throwing, so an ad that fails still has its place in the order.
  const fail = (what: string) => () => {
    heard.push(what);
    throw new Error(what);
  };
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(GameMgr.inst, 'showByteInsertAd').mockImplementation(fail('Byte interstitial'));
  vi.spyOn(GameMgr.inst, 'showWXInsertAd').mockImplementation(fail('WeChat interstitial'));
  vi.spyOn(OppoMgr.inst, 'showOppoNative').mockImplementation(fail('native'));
  vi.spyOn(OppoMgr.inst, 'hideOppoNative').mockImplementation(fail('native gone'));
  vi.spyOn(OvxMgr.inst, 'showFullAd').mockImplementation(fail('paced'));
  vi.spyOn(IosMgr.inst, 'showFull').mockImplementation(note('full'));
  views.show<UI>(PLAIN);
  views.close(PLAIN);
  // The screen must also have closed, in spite of the errors thrown on the way.
  expect([heard, views.isShow(PLAIN)]).toEqual([order, false]);
});
