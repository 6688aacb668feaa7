import { afterEach, beforeEach, describe, expect, type Mock, type MockInstance, test, vi } from 'vitest';
import { WeChatStandIn } from '../../../hosts/WeChatStandIn';
import { pass } from '../../../tests/support/frames';
import { onChannel } from '../../../tests/support/onChannel';
import { Ad } from '../../ads/AdDefine';
import { AdMgr } from '../../ads/AdMgr';
import { VideoShow, videoShow } from '../../ads/VideoShow';
import { type InsertVideoHandlers, WXCtrl } from '../../ads/weChat/WXCtrl';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { Lg } from '../../foundation/define/Language';
import { ShareReport } from '../../foundation/define/Report';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { defaults } from '../../foundation/save/defaults';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import { ByteRecordMgr } from '../../platform/record/ByteRecordMgr';
import { SdkMgr } from '../../platform/sdk/SdkMgr';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { BattlePassMgr } from '../../progression/pass/BattlePassMgr';
import { FreeADMgr } from '../../progression/tickets/FreeADMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { GameMgr } from '../GameMgr';

const { NO_VIDEO_VOLUME, SEE_VIDEO_FAILED_HINT, SHARE_FAIL, SHARE_SUCC } = Lg.AD;
const SECOND = 1000;
/**
 * In seconds, while `SECOND` is in milliseconds; their product is an hour in milliseconds,
 * 3,600,000.
 */
const HOUR = 3600;

const wx = new WeChatStandIn();
let game: GameMgr;
let toast: MockInstance<typeof FlashTextMgr.toast>;
let reportEvent: MockInstance;
let now = Date.UTC(2030, 0);

beforeEach(() => {
  // Each test has a day of its own, so no throttle reaches into the next.
  now += 24 * HOUR * SECOND;
  vi.useFakeTimers({ now });
  vi.stubGlobal('wx', wx);
  // The switches are plain assignments that restoring the mocks doesn't undo, so they are turned
  // off here for tests that follow one that set them.
  Object.assign(App, onChannel(Channel.WX), { NO_AD: false, DEBUG: false, VIDEO_ERROR: false });
  Ad.VIDEO = 'video-unit';
  MapMgr.inst.isGamePause = false;
  DataMgr.inst.setGameData(defaults());
  for (const manager of [EventMgr, TimerMgr, AdMgr, ShareMgr]) manager.inst.init();
  game = new GameMgr();
  game.setLimitConfig();
  // Both spies only listen: the real methods still run.
  toast = vi.spyOn(FlashTextMgr, 'toast');
  reportEvent = vi.spyOn(SdkMgr.inst, 'reportEvent');
});

afterEach(() => {
  videoShow.end(false);
  // Other modules have imported this very object, so it gets the fields of a new one instead of
  // being replaced.
  Object.assign(videoShow, new VideoShow());
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const isPaused = (): boolean => MapMgr.inst.isGamePause;
const videosToday = (): number => DataMgr.inst.getValue(Value.WX_VIDEO).count;
const toasts = (): string[] => toast.mock.calls.map(([text]) => text);
const events = (): number[] => reportEvent.mock.calls.map(([id]) => id);
/**
 * Leaves out the error code. Tests that care for it look at `mock.calls`.
 */
const answers = (cb: Mock): boolean[] => cb.mock.calls.map(([earned]) => earned);

/**
 * Two clocks have to move together: `Date.now()`, by which throttles and absences are measured,
 * and the frames, by which the game's own timers run.
 */
function play(seconds: number): void {
  vi.advanceTimersByTime(seconds * SECOND);
  pass(seconds);
}

/** Frames go on meanwhile, as they do on some hosts. */
function leaveFor(seconds: number): void {
  EventMgr.inst.fire(Evt.GAME_HIDE);
  play(seconds);
  EventMgr.inst.fire(Evt.GAME_SHOW);
}

/**
 * By default each request gets an owner of its own, so taking one screen's handlers off the bus
 * leaves the others alone.
 */
function askForVideo(screen: object = {}): Mock {
  const cb = vi.fn();
  game.readyCallVideo('door', cb, screen);
  return cb;
}

/** From now on WeChat has interstitials that can stand in for a video; those shown are collected. */
function offerInterstitials(): InsertVideoHandlers[] {
  const shown: InsertVideoHandlers[] = [];
  // `push` returns the new length, which is above zero, so the caller is told that there is an
  // interstitial.
  vi.spyOn(WXCtrl.inst, 'showInsertVideo').mockImplementation((handlers) => shown.push(handlers) > 0);
  return shown;
}

describe('a video', () => {
  test("pauses the game until WeChat's video closes, and counts once", () => {
    const tasks = [vi.spyOn(FreeADMgr.inst, 'addTaskValue'), vi.spyOn(BattlePassMgr.inst, 'addTaskValue')];
    const otherListener = vi.fn();
    EventMgr.inst.on(Evt.VIDEO_RESULT, otherListener);
    const cb = askForVideo();
    expect([wx.video.isPlaying, isPaused(), answers(cb)]).toEqual([true, true, []]);
    wx.video.finish();
    // A second success after the answer: the request is closed by now, so neither the callback nor
    // the count may move again.
    EventMgr.inst.fire(Evt.VIDEO_RESULT, true);
    expect([isPaused(), answers(cb), videosToday()]).toEqual([false, [true], 1]);
    // 3001 is reported when a video is asked for, 3002 when it was watched, and 3003 when it
    // failed.
    expect(reportEvent.mock.calls).toEqual([
      [3001, 'door'],
      [3002, 'door'],
    ]);
    for (const task of tasks) expect(task.mock.calls).toEqual([[1]]);
    // Closing a request takes off only its own handlers, so a foreign listener hears both results.
    expect(otherListener).toHaveBeenCalledTimes(2);
  });

  test('that was left early is not paid by a later success', () => {
    const cb = askForVideo();
    wx.video.abort();
    EventMgr.inst.fire(Evt.VIDEO_RESULT, true);
    // No toast, for a video that fails without a code skips `makeUpForVideo` and is answered
    // directly.
    expect([isPaused(), answers(cb), videosToday(), events(), toasts()]).toEqual([false, [false], 0, [3001, 3003], []]);
  });

  test('keeps its pause through a double tap', () => {
    const first = askForVideo();
    play(0.5);
    const second = askForVideo();
    // Half a second is within the throttle of 1.2 s, so the second tap is refused at once and not
    // reported. The pause stays because the first request still holds it.
    expect([isPaused(), answers(first), answers(second), events()]).toEqual([true, [], [false], [3001]]);
    wx.video.finish();
    expect([isPaused(), answers(first), answers(second)]).toEqual([false, [true], [false]]);
  });

  test('counts and lifts its pause when its screen has closed', () => {
    const screen = {};
    const cb = askForVideo(screen);
    // Takes the callback off the bus as a closing screen does. The request has itself as owner, so
    // it still counts the video and lifts the pause.
    EventMgr.inst.removeByHost(screen);
    wx.video.finish();
    expect([isPaused(), answers(cb), videosToday()]).toEqual([false, [], 1]);
  });

  test('is paid with a ticket where that is allowed, and the throttle does not notice', () => {
    vi.spyOn(FreeADMgr.inst, 'hasCount').mockReturnValue(true);
    const spend = vi.spyOn(FreeADMgr.inst, 'addFreeAdCount');
    // A ticket is spent before the throttle is looked at and leaves its time untouched, so the
    // next request can follow at the same moment.
    expect([answers(askForVideo()), toasts(), events(), videosToday()]).toEqual([[true], [Lg.FREE_AD.TIP], [], 0]);
    game.allowUseFreeAd = false;
    const cb = askForVideo();
    wx.video.finish();
    expect([answers(cb), videosToday(), spend.mock.calls]).toEqual([[true], 1, [[-1]]]);
  });

  test.each([
    [{ NO_AD: true }, false, [true], []],
    [{ DEBUG: true }, true, [true], []],
    [{ VIDEO_ERROR: true }, true, [false], [3001, 3003]],
  ])('is not shown with %j and the debug switch %s', (app, videoToggle, answered, reported) => {
    // `DEBUG` needs the debug switch to skip the ad, `NO_AD` doesn't. Skipped ads succeed and
    // report nothing, yet count as watched videos.
    Object.assign(App, app);
    game.videoToggle = videoToggle;
    expect([answers(askForVideo()), events(), isPaused(), wx.video.shows]).toEqual([answered, reported, false, 0]);
    expect(videosToday()).toBe(Number(answered[0]));
  });

  test('fails when the ad manager throws', () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.spyOn(AdMgr.inst, 'showVideo').mockImplementation(() => {
      throw new Error('broken');
    });
    // The game was already paused when the error came, so the failed request must lift the pause
    // too.
    expect([answers(askForVideo()), isPaused()]).toEqual([[false], false]);
  });

  test("pays though the operator's script throws", () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const broken = (): never => {
      throw new Error('broken');
    };
    vi.stubGlobal('kavo', { Sdk: { reportEvent: broken } });
    const cb = askForVideo();
    wx.video.finish();
    // An error that got as far as `RewardRequest.attempt` would have answered false before the
    // video was shown.
    expect(answers(cb)).toEqual([true]);
  });

  test('that is never answered gives way to the next, which gives up in the end', () => {
    vi.spyOn(AdMgr.inst, 'showVideo').mockImplementation(() => {});
    const first = askForVideo();
    // The clock goes back an hour, as when a player changes it. The throttle takes the absolute
    // difference, 3,600,000 ms, so the request passes; a negative one would count as a double tap.
    vi.setSystemTime(now - HOUR * SECOND);
    const second = askForVideo();
    play(50);
    expect([answers(first), answers(second), isPaused()]).toEqual([[false], [], true]);
    // 80 s in all, far from the 300 s of the request's own deadline: it is `videoShow` that gives
    // up on the video.
    play(30);
    expect([answers(first), answers(second), isPaused()]).toEqual([[false], [false], false]);
  });

  test('can be asked for from the answer of another', () => {
    let second = vi.fn();
    askForVideo().mockImplementation(() => {
      second = askForVideo();
    });
    // Gets past the throttle, which would otherwise refuse the request made inside the answer.
    play(5);
    // WeChat tells it twice.
    wx.video.finish();
    wx.video.finish();
    // The first request lifts its pause before it calls back, so the pause of the second one
    // survives. The repeated close must not pay for the second video.
    expect([answers(second), isPaused()]).toEqual([[], true]);
    play(5);
    wx.video.finish();
    expect([answers(second), isPaused(), videosToday()]).toEqual([[true], false, 2]);
  });
});

describe('a video that fails with a code', () => {
  test('gets a second chance on WeChat, once in half a minute', () => {
    const interstitials = offerInterstitials();
    const first = askForVideo();
    wx.video.fail(1004);
    expect([answers(first), isPaused()]).toEqual([[], true]);
    play(15);
    interstitials[0]?.onClose(true);
    interstitials[0]?.onClose(true);
    // Only 15 s after the first failure, so there is no second chance: the player sees a toast and
    // the code is passed on.
    const second = askForVideo();
    wx.video.fail(1004);
    expect([answers(first), second.mock.calls]).toEqual([[true], [[false, 1004]]]);
    expect([toasts(), isPaused()]).toEqual([[NO_VIDEO_VOLUME], false]);
  });

  test.each([
    ['WeChat without an interstitial', Channel.WX, false, 1004, [false, 1004], [NO_VIDEO_VOLUME]],
    ['OPPO', Channel.OPPO, false, -3000, [false, -3000], [NO_VIDEO_VOLUME]],
    ['ByteDance, left early', Channel.BYTE, true, -1111, [false, -1111], [SEE_VIDEO_FAILED_HINT]],
    ['ByteDance with invitations', Channel.BYTE, true, -3000, [true, undefined], []],
    ['ByteDance without them', Channel.BYTE, false, -3000, [false, -3000], []],
  ])('on %s', (_, channel, canInvite, code, answer, told) => {
    Object.assign(App, onChannel(channel));
    vi.spyOn(App, 'REALLY_SHARE', 'get').mockReturnValue(canInvite);
    vi.spyOn(WXCtrl.inst, 'showInsertVideo').mockReturnValue(false);
    vi.spyOn(ShareMgr.inst, 'sysReallyShare').mockImplementation((_report, cb) => cb(true));
    // Fails while the request is still being made, so everything is settled when `askForVideo`
    // returns.
    vi.spyOn(AdMgr.inst, 'showVideo').mockImplementation(() => videoShow.end(false, code));
    expect([askForVideo().mock.calls, toasts(), isPaused()]).toEqual([[answer], told, false]);
  });
});

describe('after as many videos as the operator has set', () => {
  function watchVideo(): void {
    const cb = askForVideo();
    // Also takes the next request past the throttle.
    play(5);
    wx.video.finish();
    expect(answers(cb)).toEqual([true]);
  }

  /** The interstitial fails, and says so twice. */
  function fallBackToShare(): Mock {
    // Collects anew on each call, so the first entry belongs to this fallback and not to an
    // earlier one.
    const interstitials = offerInterstitials();
    const shares = wx.shares.length;
    watchVideo();
    // The video just watched has brought the count to `rvshowcount`, so this request gets the
    // interstitial.
    const cb = askForVideo();
    interstitials[0]?.onError();
    interstitials[0]?.onError();
    expect([wx.shares.length - shares, isPaused()]).toEqual([1, false]);
    return cb;
  }

  // Runs after the outer hook, so these limits replace the ones set there.
  beforeEach(() => game.setLimitConfig({ rvshowcount: 1, shareRewardCount: 1 }));

  test('an interstitial stands in for one', () => {
    const interstitials = offerInterstitials();
    watchVideo();
    const cb = askForVideo();
    interstitials[0]?.onShow?.();
    play(15);
    expect([wx.video.isPlaying, isPaused()]).toEqual([false, true]);
    interstitials[0]?.onClose(true);
    // The interstitial is never reported as a watched video, hence no second 3002.
    expect([answers(cb), isPaused(), events()]).toEqual([[true], false, [3001, 3002, 3001]]);
    // Showing the interstitial has set the count back to zero, so a real video comes next.
    watchVideo();
  });

  test('videos go on where there is no interstitial', () => {
    vi.spyOn(WXCtrl.inst, 'showInsertVideo').mockReturnValue(false);
    watchVideo();
    watchVideo();
  });

  test('a share that takes long enough earns the reward, as often as the day allows', () => {
    // Exactly 3 s is too short, for the absence must be longer. 120 s earns the reward, so time
    // away doesn't use up the 60 s to share. 3.5 s would do, but the one reward of the day is
    // gone.
    const earned = [3, 120, 3.5].map((seconds) => {
      const cb = fallBackToShare();
      leaveFor(seconds);
      leaveFor(10);
      return answers(cb);
    });
    expect(earned).toEqual([[false], [true], [false]]);
    expect(toasts()).toEqual([SHARE_FAIL, SHARE_SUCC, SHARE_FAIL]);
  });

  test('two shares and one return are one reward', () => {
    // A limit of 5 leaves room for a second reward, so only the closing of the first request can
    // prevent it.
    game.setLimitConfig({ rvshowcount: 1, shareRewardCount: 5 });
    const first = fallBackToShare();
    play(2);
    const second = fallBackToShare();
    leaveFor(5);
    expect([answers(first), answers(second), DataMgr.inst.getValue(Value.SHARE_GET_COUNT)]).toEqual([
      [false],
      [true],
      1,
    ]);
  });

  test('a share that WeChat cannot open fails at once', () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.spyOn(wx, 'shareAppMessage').mockImplementation((message) => {
      // Still noted, because `fallBackToShare` expects one more share.
      wx.shares.push(message);
      throw new Error('broken');
    });
    expect([answers(fallBackToShare()), toasts()]).toEqual([[false], [SHARE_FAIL]]);
  });

  test('a player who stays for a minute has not shared, whatever comes later', () => {
    const cb = fallBackToShare();
    // Just over the 60 s that a share may take. The deadline answers without judging, so there is
    // no toast.
    play(62);
    leaveFor(5);
    expect([answers(cb), toasts()]).toEqual([[false], []]);
  });
});

describe('a share', () => {
  function share(report: string | null = ShareReport.BOTH_SHARE): Mock {
    const cb = vi.fn();
    game.shareReport(report, cb, {});
    return cb;
  }

  // A share the player asks for needs less time away than one that stands in for a video, where
  // 2.5 s would fail.
  test.each([
    [2.5, true],
    [1.5, false],
  ])('on WeChat from which the player is back after %s s is %s, once', (seconds, shared) => {
    const shares = wx.shares.length;
    // The second call falls within the throttle of 1 s and is dropped: its callback is never
    // called, not even with false.
    const [cb, doubleTap] = [share(), share()];
    leaveFor(seconds);
    leaveFor(seconds);
    expect([wx.shares.length - shares, cb.mock.calls, answers(doubleTap)]).toEqual([1, [[shared]], []]);
  });

  test('that WeChat never judges gives way to the next', () => {
    const first = share();
    // Past the throttle, so the second share is accepted and closes the first with false.
    play(2);
    const second = share();
    leaveFor(3);
    expect([answers(first), answers(second)]).toEqual([[false], [true]]);
  });

  test('on ByteDance is the clip', () => {
    Object.assign(App, onChannel(Channel.BYTE));
    vi.spyOn(ByteRecordMgr.inst, 'shareRecord').mockImplementation((_report, cb) => cb?.(undefined, true));
    expect(share(null).mock.calls).toEqual([[undefined, true]]);
  });

  test('of the game is offered only where it was recorded, once the clip is finished', () => {
    const [goOn, show, stop] = [vi.fn(), vi.spyOn(ViewMgr.inst, 'show'), vi.spyOn(ByteRecordMgr.inst, '_stopRecord')];
    game.gotoShare(goOn);
    expect(goOn).toHaveBeenCalledOnce();
    vi.spyOn(App, 'RECORD', 'get').mockReturnValue(true);
    game.gotoShare(goOn);
    // The view waits 1 s for the clip: nothing after 0.9 s, shown after 1.1 s.
    play(0.9);
    expect([stop.mock.calls.length, show.mock.calls]).toEqual([1, []]);
    play(0.2);
    // Where the game was recorded, the callback is handed to the view and not called here, so its
    // count stays at one.
    expect([goOn.mock.calls.length, show.mock.calls]).toEqual([1, [[UI.SHARE_VIEW, goOn]]]);
  });
});
