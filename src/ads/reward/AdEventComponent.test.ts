import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../../hosts/WeChatStandIn';
import { pass } from '../../../tests/support/frames';
import { instantiate } from '../../engine/assets/instantiate';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { plat } from '../../platform/native/plat';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { AlipayAdManagers } from '../alipay/AlipayAdManagers';
import { registerAds } from '../register';
import { LEFT_EARLY, VIDEO_NOT_READY, VideoShow, videoShow } from '../VideoShow';
import { VivoAdManagers } from '../vivo/VivoAdManagers';
import type { BaseH5Game } from './BaseH5Game';
import { CHANNEL, rewardLayer } from './channel';
import { requestVideo } from './RewardVideoRequest';

/** What the shell and the vivo and Alipay modules were asked for. */
let calls: string[];
/**
 * One entry for each answer, such as "a false", in the order in which the callbacks ran.
 */
let answers: string[];
let button: Node;

/**
 * Empties the list as it reads it, so an expectation sees only the calls since the last one.
 */
const takeCalls = () => calls.splice(0).join('; ');
/**
 * `then` runs inside the answer, after it is noted. The callback returns nothing, so a watched
 * video is never owed to the next request.
 */
const ask = (name: string, then?: () => void) =>
  requestVideo(button, (watched) => {
    answers.push(`${name} ${watched}`);
    then?.();
  });

/**
 * Adding the node to the live tree is what enables it and places its ads. With a parent that isn't
 * found the node stays outside, and nothing happens.
 */
function add(name: string, parent = 'NodeRoot/bottom_layer', isRewardVideo = false): Node {
  const node = instantiate({ name, parts: [{ type: 'AdEventComponent', isRewardVideo }] });
  stage.root.find(parent)?.add(node);
  return node;
}

function openScene(channel = CHANNEL.ANDROID): void {
  // Before the scene opens, because `BaseH5Game` reads the channel in `onLoad`. Nothing resets it
  // after a test, so each scene sets it anew.
  rewardLayer.channel = channel;
  const children = [{ name: 'game' }, { name: 'BaseH5Game', parts: [{ type: 'BaseH5Game' }] }];
  stage.open(instantiate({ name: 'Canvas', children }));
  stage.root.add(new Node('NodeRoot')).add(new Node('bottom_layer'));
  button = add('btnVideo', 'NodeRoot', true);
}

/**
 * The shell must be there before the scene, which asks it for the interval while loading. That
 * call is then dropped from `calls`. Every call gets `interval` as its answer, and is noted
 * without the activity's name.
 */
function inShell(interval: unknown = ''): void {
  const call = (_activity: string, ...words: unknown[]): unknown => {
    calls.push(words.join(' '));
    return interval;
  };
  vi.stubGlobal('nativeShell', { call });
  openScene();
  calls = [];
}

/**
 * Takes the same way as the real shell, through the global that `BaseH5Game` sets in `onLoad`.
 * Only '0' counts as watched.
 */
function shellAnswers(code: string): void {
  (Reflect.get(globalThis, 'BaseH5Game') as BaseH5Game).NativeRewardCallBack(code);
}

beforeEach(() => {
  registerAds();
  [calls, answers] = [[], []];
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(() => {
  // Reset in place: the other modules hold this very object, so a new one would not reach them.
  Object.assign(videoShow, new VideoShow());
  for (const node of [...stage.root.children]) node.destroy();
  EventMgr.inst.clear();
  TimerMgr.inst.clear();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe.each(['the shell', 'WeChat'])('a reward button, with videos from %s', (source) => {
  let close: (watched: boolean) => void;

  /** The video that was asked for begins, and then ends. */
  async function end(watched: boolean): Promise<void> {
    // Lets promise callbacks that the request has already queued run before the video closes.
    await Promise.resolve();
    close(watched);
  }

  beforeEach(() => {
    if (source === 'the shell') {
      inShell();
      close = (watched) => shellAnswers(watched ? '0' : '-1');
      return;
    }
    const wx = new WeChatStandIn();
    vi.stubGlobal('wx', wx);
    // Without a native shell the ANDROID channel hands the request to `AdMgr`, which is asked for
    // this unit.
    Ad.VIDEO = 'video-unit';
    AdMgr.inst.init();
    openScene();
    close = (isEnded) => {
      // Moves only the clock, so the video seems to have run for 30 seconds without a wait.
      // `useRealTimers` puts it back.
      vi.setSystemTime(Date.now() + 30_000);
      wx.video.close({ isEnded });
    };
  });

  test('answers once, and only what was asked', async () => {
    // A video that ends before anybody asked pays nothing later, and the event without a callback
    // asks for nothing. The last `end(true)` finds the request already answered.
    await end(true);
    ask('a');
    button.emit('video');
    expect(answers).toEqual([]);
    await end(false);
    await end(true);
    expect(answers).toEqual(['a false']);
  });

  test('refuses the older of two requests, even one that throws', async () => {
    // The callback throws after noting its refusal, and `b` must still get its video.
    ask('a', () => JSON.parse('{'));
    ask('b');
    expect(answers).toEqual(['a false']);
    await end(true);
    expect(answers).toEqual(['a false', 'b true']);
  });

  test('answers a request that is made inside an answer', async () => {
    ask('a', () => ask('b', () => ask('d')));
    await end(true);
    expect(answers).toEqual(['a true']);
    ask('c');
    await end(true);
    // Asking for `c` refuses `b`, whose answer asks for `d`. So `d` is the newest by then: `c` is
    // refused as well, and the video pays `d`.
    expect(answers).toEqual(['a true', 'b false', 'c false', 'd true']);
  });

  test('refuses what still waits when its scene ends', async () => {
    ask('a');
    // `BaseH5Game` ends the waiting request as it is destroyed. The button lies under NodeRoot,
    // outside the scene, and doesn't go with it.
    stage.scene?.destroy();
    await end(true);
    expect(answers).toEqual(['a false']);
  });
});

test.each<[string, Parameters<typeof videoShow.end>, string[]]>([
  ['comes', [true], []],
  ['is left early', [false], []],
  ['is left early on a host that gives a code for it', [false, LEFT_EARLY], []],
  ["doesn't come", [false, VIDEO_NOT_READY], [Lg.FAILED_FLASH.SDK_NO_AD]],
])('when a video %s, after a double tap too, the player reads %j %j', (_, answer, words) => {
  const toast = vi.spyOn(FlashTextMgr, 'toast').mockImplementation(() => {});
  openScene();
  // Nobody plays anything, so the only answer is the one given below. `a` has been refused by `b`
  // before that, and must add no toast of its own.
  vi.spyOn(AdMgr.inst, 'showVideo').mockImplementation(() => {});
  ask('a');
  ask('b');
  videoShow.end(...answer);
  expect([answers, toast.mock.calls.flat()]).toEqual([['a false', `b ${answer[0]}`], words]);
});

test.each([CHANNEL.VIVO, CHANNEL.ALIPAY])('on channel %i a video that cannot be made is told, too', (channel) => {
  const toast = vi.spyOn(FlashTextMgr, 'toast').mockImplementation(() => {});
  openScene(channel);
  // Taken before the spies replace it. The mocks then run the real function with a unit of their
  // own, whatever the build's units are.
  const play = channel === CHANNEL.VIVO ? VivoAdManagers.VivoPlayVideo : AlipayAdManagers.AlipayPlayVideo;
  vi.spyOn(VivoAdManagers, 'VivoPlayVideo').mockImplementation((_id, result) => play('unit', result));
  vi.spyOn(AlipayAdManagers, 'AlipayPlayVideo').mockImplementation((_id, result) => play('unit', result));
  ask('a');
  expect([answers, toast.mock.calls]).toEqual([['a false'], [[Lg.FAILED_FLASH.SDK_NO_AD]]]);
});

// TEST and OPPO are paid by `playVideo` itself, ANDROID by way of `AdMgr`. All of it happens
// before `ask` returns, even for the request made inside the answer.
test.each([CHANNEL.ANDROID, CHANNEL.TEST, CHANNEL.OPPO])('without any host, channel %i rewards at once', (channel) => {
  openScene(channel);
  ask('a', () => ask('b'));
  expect(answers).toEqual(['a true', 'b true']);
});

test('a double tap asks the shell for one video; who sees none can soon ask again', () => {
  // Only `Date` is faked, so advancing the timers just moves the clock.
  vi.useFakeTimers({ toFake: ['Date'] });
  inShell();
  ask('a');
  vi.advanceTimersByTime(400);
  ask('b');
  expect(takeCalls()).toBe('showRewardVideoAd 0');
  // At 0.4 seconds `b` took over the video already asked for. At 4.4 seconds `c` makes the shell
  // hear a second request, and its single answer pays `c` alone.
  vi.advanceTimersByTime(4000);
  ask('c');
  expect(takeCalls()).toBe('showRewardVideoAd 0');
  shellAnswers('0');
  expect(answers).toEqual(['a false', 'b false', 'c true']);
});

test('a player without ads is paid at once', () => {
  inShell();
  App.NO_AD = true;
  ask('a');
  // The answer has come by now, and `afterEach` doesn't restore this flag.
  App.NO_AD = false;
  expect([answers, takeCalls()]).toEqual([['a true'], '']);
});

test("a video of iOS's shell is answered by the bridge, or in the end by nobody", () => {
  inShell();
  // On iOS `playVideo` goes to `AdMgr` although a native shell is there.
  vi.stubGlobal('navigator', { userAgent: 'iPhone' });
  ask('a');
  plat.onVideoComplete();
  pass(1);
  // From here on no answer can come, so `b` has to be given up by itself within the 300 seconds.
  vi.spyOn(AdMgr.inst, 'showVideo').mockImplementation(() => {});
  ask('b');
  pass(300);
  expect(answers).toEqual(['a true', 'b false']);
});

test('a request is refused when the shell throws', () => {
  // The scene opens before there is a shell, so the interval isn't read from it and the one logged
  // error is the video's.
  openScene();
  vi.stubGlobal('nativeShell', { call: () => JSON.parse('{') });
  ask('a');
  expect(answers).toEqual(['a false']);
  expect(console.error).toHaveBeenCalledOnce();
});

describe('in the Android shell', () => {
  const menuAds = (on: boolean) => `setBannerShow 0 ${on}; setFeedShow 1 AD_FEEDICON ${on}`;

  test('a reward button asks for the video and places nothing', () => {
    inShell();
    // The name is that of a screen with ads, but `isRewardVideo` goes first.
    button = add('MainView', 'NodeRoot', true);
    ask('a');
    button.active = false;
    expect(takeCalls()).toBe('showRewardVideoAd 0');
  });

  // Each row holds the calls as the screen comes and as it goes. Neither the menu nor the HUD is
  // in the tree, so these ads return whatever lies below. "constructor" is a name that every plain
  // object inherits, and must not be taken for a listed screen.
  test.each([
    ['MainView', menuAds(true), menuAds(false)],
    [
      'KeyView',
      `${menuAds(false)}; setFeedShow 0 AD_11 true; showInterstitialAd 1 AD_4`,
      `setFeedShow 0 AD_11 false; ${menuAds(true)}; showInterstitialAd 2 AD_9`,
    ],
    ['UpgradeGhostView', 'setBannerShow 1 false; showInterstitialAd 1 AD_6', 'setBannerShow 1 true'],
    ['constructor', '', ''],
  ])('%s switches its ads as it comes and goes', (name, comes, goes) => {
    inShell();
    const screen = add(name);
    expect(takeCalls()).toBe(comes);
    screen.active = false;
    expect(takeCalls()).toBe(goes);
  });

  test.each([
    ['SelectMapView', () => add('MainView'), 'setBannerShow 0 true'],
    ['PauseView', () => add('ui', 'Canvas/game'), 'setBannerShow 1 true'],
  ])('%s brings the banner back only while its owner is there', (name, addOwner, back) => {
    inShell();
    const owner = addOwner();
    for (const active of [true, false]) {
      owner.active = active;
      const screen = add(name);
      // Drops what the owner and the coming screen have called; only the screen's going counts.
      takeCalls();
      screen.active = false;
      expect(takeCalls().includes(back)).toBe(active);
    }
  });

  test('each game has its own beat of interstitials', () => {
    inShell('{"eventId":"AD_8","eventValue":10}');
    const hud = add('ui', 'Canvas/game');
    pass(25);
    // AD_7 comes with the HUD, then AD_8 at 10 and at 20 seconds.
    expect(takeCalls()).toBe('showInterstitialAd 2 AD_7; showInterstitialAd 2 AD_8; showInterstitialAd 2 AD_8');
    hud.active = false;
    hud.active = true;
    // The beat starts anew with the HUD. Had the 5 seconds left over from before counted, an AD_8
    // would come within these 9.
    pass(9);
    hud.active = false;
    pass(20);
    expect(takeCalls()).toBe('showInterstitialAd 2 AD_7');
  });

  // Text that doesn't parse, a missing or zero value and an answer that is no string all leave
  // `NO_INTERVAL`. A loop of 0 seconds would show an interstitial in every frame.
  test.each(['', '{', 'null', '{"eventId":"AD_8"}', '{"eventId":"AD_8","eventValue":0}', null])(
    'the interval %j repeats nothing',
    (interval) => {
      inShell(interval);
      add('ui', 'Canvas/game');
      pass(5);
      expect(takeCalls()).toBe('showInterstitialAd 2 AD_7');
    },
  );
});

test('without a shell, screens place nothing and say nothing', () => {
  openScene();
  add('MainView').active = false;
  // `logAd` writes with each placement, so a silent console shows that none was tried.
  expect(console.log).not.toHaveBeenCalled();
});

// KeyView stands in two of vivo's lists, and both act on the menu's banner: hence two HideBanner
// as it comes and two ShowBanenr as it goes. Above "nothing", SettingView still hides the banner
// but doesn't bring it back.
test.each([
  [CHANNEL.VIVO, 'MainView', 'KeyView', 'HideBanner; HideBanner; ShowCustomAd', 'ShowBanenr; HideCustomAd; ShowBanenr'],
  [CHANNEL.VIVO, 'ui', 'ResultsView', 'HideBoxPortaAd; ShowCustomAd', 'HideCustomAd; ShowBoxPortaAd'],
  [CHANNEL.VIVO, 'nothing', 'SettingView', 'HideBanner; ShowCustomAd', 'HideCustomAd'],
  [CHANNEL.ALIPAY, 'ui', 'PauseView', 'HideBanner; ShowInterstitialAd', 'ShowBanenr'],
])('channel %i, above %s: %s follows all of its lists', (channel, below, name, comes, goes) => {
  // Every operation is replaced before the scene opens, as `BaseH5Game` calls `InitAdManger` while
  // loading. The rules look the operations up when they act, so they meet the spies.
  for (const module of [VivoAdManagers, AlipayAdManagers] as Record<string, (...args: never[]) => void>[]) {
    for (const operation of Object.keys(module)) {
      vi.spyOn(module, operation).mockImplementation(() => calls.push(operation.replace(/^Vivo|^Alipay/, '')));
    }
  }
  openScene(channel);
  add(below, below === 'ui' ? 'Canvas/game' : undefined);
  // Drops the setup call and the ad of the node below.
  takeCalls();
  const screen = add(name);
  expect(takeCalls()).toBe(comes);
  screen.active = false;
  expect(takeCalls()).toBe(goes);
});
