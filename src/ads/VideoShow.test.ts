import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { NO_AD_TO_SHOW } from '../../hosts/ads/AdStandIn';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import { pass } from '../../tests/support/frames';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { MapMgr } from '../offline/map/MapMgr';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { Ad } from './AdDefine';
import { VIDEO_NOT_READY, VideoShow, videoShow } from './VideoShow';
import { WXAdMgr } from './weChat/WXAdMgr';

let wx: WeChatStandIn;
let ads: WXAdMgr;
let answers: unknown[][];

/**
 * Advancing by 0 ms runs the waiting promise callbacks without moving the clock.
 */
const hostAnswers = () => vi.advanceTimersByTimeAsync(0);
const broken = (): never => {
  throw new Error('the host is broken');
};
/** The game stands still and is silent. */
const isHeld = (): boolean => {
  // holdGame sets both flags together, so each look at the hold also checks that they agree.
  expect(AudioMgr.inst.isShowVideo).toBe(MapMgr.inst.isPause);
  return MapMgr.inst.isPause;
};

/**
 * Everything up to the first await runs at once, so a test that doesn't await this call proves
 * that the answer came synchronously. The rest arguments keep [false] apart from [false, code].
 */
async function ask(): Promise<void> {
  videoShow.ask(
    (...answer) => answers.push(answer),
    () => ads.showVideo(Ad.VIDEO),
  );
  await hostAnswers();
}

/**
 * Moves the faked clock, which Date.now reads, and the game's frames by the same time. VideoShow
 * uses both stamps and a Deadline, so the two must not drift apart.
 */
function wait(seconds: number): void {
  vi.advanceTimersByTime(seconds * 1000);
  pass(seconds);
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  [wx, ads, answers] = [new WeChatStandIn(), new WXAdMgr(), []];
  vi.stubGlobal('wx', wx);
  Ad.VIDEO = 'video-unit';
});

afterEach(() => {
  // Comes before the reset, since the hold lives in AudioMgr and MapMgr, where new fields wouldn't
  // lift it.
  videoShow.end(false);
  // Other modules hold this very object, so it is overwritten, not replaced. A reward still owed
  // would otherwise pay the next test's first request.
  Object.assign(videoShow, new VideoShow());
  EventMgr.inst.clear();
  TimerMgr.inst.clear();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  ['is watched', () => wx.video.finish(), [true]],
  ['is closed by a host that tells nothing', () => wx.video.close(), [true]],
  ['is left early', () => wx.video.abort(), [false]],
  ['breaks', () => wx.video.fail(1003), [false, 1003]],
])('a video that %s has one answer, and the game waits for it', async (_, end, answer) => {
  const results: unknown[][] = [];
  EventMgr.inst.on(Evt.VIDEO_RESULT, (...result) => results.push(result));
  ads.init();
  await ask();
  // As long as the limit for beginning, but a video that has begun has 180 seconds.
  wait(60);
  videoShow.doubt();
  expect([wx.keepsScreenOn, wx.videos.length, wx.video.adUnitId]).toEqual([true, 1, 'video-unit']);
  expect([wx.video.isPlaying, isHeld(), answers]).toEqual([true, true, []]);
  end();
  // The second telling finds no current show any more, so it adds no answer.
  end();
  expect([isHeld(), answers, results]).toEqual([false, [answer], [answer]]);
});

test('a build without a unit has no videos, and pays at once', () => {
  Object.assign(Ad, { VIDEO: '' });
  ads.init();
  ask();
  expect([isHeld(), answers]).toEqual([false, [[true]]]);
});

test.each([
  ['the host is too old', () => Object.assign(wx, { system: { SDKVersion: '2.0.3' } })],
  ['the host hides its version', () => Object.assign(wx, { getSystemInfoSync: broken, setKeepScreenOn: broken })],
  ['the host makes no video', () => Object.assign(wx, { createRewardedVideoAd: broken })],
])('a video fails at once when %s', (_, spoil) => {
  // Before init, which already asks the host for a video.
  spoil();
  ads.init();
  ask();
  expect([isHeld(), answers]).toEqual([false, [[false, VIDEO_NOT_READY]]]);
});

test.each([
  ['is refused twice', { refusals: 2 }, NO_AD_TO_SHOW],
  ['throws', { show: broken }, VIDEO_NOT_READY],
  ['is refused and loads nothing', { refusals: 1, load: () => Promise.reject({ errCode: 1005 }) }, 1005],
  ['never begins', { show: () => new Promise(() => {}) }, VIDEO_NOT_READY],
])('a show that %s fails once, and never held the game', async (_, fault, code) => {
  ads.init();
  Object.assign(wx.video, fault);
  await ask();
  expect(isHeld()).toBe(false);
  // Past the 60 seconds for beginning, which ends the show that stays pending. The other three
  // have failed by then.
  wait(70);
  wx.video.fail(1);
  expect([isHeld(), answers]).toEqual([false, [[false, code]]]);
});

test('a video that was not loaded yet is loaded and shown', async () => {
  ads.init();
  wx.video.refusals = 1;
  await ask();
  wx.video.finish();
  expect([wx.video.shows, answers]).toEqual([1, [[true]]]);
});

test('a video that loads after the player has had the answer does not come up', async () => {
  ads.init();
  let arrive = (): void => {};
  Object.assign(wx.video, { refusals: 1, load: () => new Promise<void>((resolve) => (arrive = resolve)) });
  await ask();
  // Past the 15 seconds for loading: the request is answered, so `play` returns after the load
  // without a second show.
  wait(20);
  arrive();
  await hostAnswers();
  expect([wx.video.shows, isHeld(), answers]).toEqual([0, false, [[false, VIDEO_NOT_READY]]]);
});

/** Asks for a video whose `show` stays pending, and gives the function that lets it begin. */
async function askSlowly(): Promise<() => Promise<unknown>> {
  ads.init();
  let begin = (): void => {};
  // Only the first show stays pending.
  vi.spyOn(wx.video, 'show').mockReturnValueOnce(new Promise((resolve) => (begin = resolve)));
  await ask();
  return () => {
    begin();
    return hostAnswers();
  };
}

test('a video that takes most of a minute to begin is shown once, and pays the newest of those who have asked', async () => {
  const begin = await askSlowly();
  wait(50);
  // After 50 seconds this is no double tap. The older request hears [false], the limit starts
  // anew, and `start` keeps the show that is still on its way.
  await ask();
  expect([isHeld(), answers]).toEqual([false, [[false]]]);
  await begin();
  wait(60);
  expect(isHeld()).toBe(true);
  wx.video.finish();
  expect([isHeld(), answers]).toEqual([false, [[false], [true]]]);
  expect(wx.video.show).toHaveBeenCalledOnce();
});

test.each([
  ['waits already', true],
  ['comes afterwards', false],
])('a video that begins after its answer still holds the game, and pays one request that %s', async (_, waits) => {
  const begin = await askSlowly();
  wait(70);
  // Emptied, so that later checks see only new answers.
  expect(answers.splice(0)).toEqual([[false, VIDEO_NOT_READY]]);
  // A second request starts a show of its own for the same ad, which never resolves. So it is the
  // first show's late beginning that serves it.
  vi.spyOn(wx.video, 'show').mockReturnValue(new Promise(() => {}));
  if (waits) await ask();
  await begin();
  expect(isHeld()).toBe(true);
  wx.video.finish();
  if (!waits) await ask();
  expect([isHeld(), answers]).toEqual([false, [[true]]]);
  // The owed reward is spent, so this request stays open.
  await ask();
  expect(answers).toEqual([[true]]);
});

test('a video that never closes is given up, but not while the player is away; watched later, it pays the next', async () => {
  await ask();
  EventMgr.inst.fire(Evt.GAME_HIDE);
  // Far beyond the 180 seconds, yet the limit doesn't run out while the game is hidden.
  wait(300);
  EventMgr.inst.fire(Evt.GAME_SHOW);
  expect([isHeld(), answers]).toEqual([true, []]);
  wait(190);
  // The request was given up at 180 seconds, so this late close is kept as an owed reward.
  wx.video.finish();
  expect([isHeld(), answers]).toEqual([false, [[false, VIDEO_NOT_READY]]]);
  await ask();
  expect(answers.at(-1)).toEqual([true]);
});

test('a video that has paid before its close pays once, however long the player leaves its last picture open', async () => {
  await ask();
  const video = ads.getVideoInfo(Ad.VIDEO);
  if (video) videoShow.paid(video.ad);
  wait(190);
  expect([isHeld(), answers]).toEqual([false, [[true]]]);
  // The limit has already paid and cleared the show. Were this close counted too, the next request
  // would be paid without a second show.
  wx.video.finish();
  await ask();
  expect([wx.video.shows, answers]).toEqual([2, [[true]]]);
});

test.each([
  ['has begun', Promise.resolve()],
  ['never tells of its beginning', new Promise<void>(() => {})],
])(
  "a close that comes twice doesn't end the next video, which %s; its own close does, a second later",
  async (_, beginning) => {
    await ask();
    wx.video.finish();
    vi.spyOn(wx.video, 'show').mockReturnValueOnce(beginning);
    await ask();
    // No time has passed since the first close, and within 500 ms another for the same ad is
    // ignored. After the second below, it counts.
    wx.video.finish();
    expect(answers).toEqual([[true]]);
    wait(1);
    wx.video.finish();
    expect([isHeld(), answers]).toEqual([false, [[true], [true]]]);
  },
);

test('a shell that was asked and shows nothing gives the game back at a touch, and still pays later', () => {
  videoShow.ask(
    (...answer) => answers.push(answer),
    () => videoShow.began(false),
  );
  // Too early: the shell has 3 seconds to cover the game. At 4 seconds the hold is lifted, but the
  // request stays.
  videoShow.doubt();
  expect(isHeld()).toBe(true);
  wait(4);
  videoShow.doubt();
  expect([isHeld(), videoShow.isOn, answers]).toEqual([false, true, []]);
  videoShow.end(true);
  expect(answers).toEqual([[true]]);
});

test('an error while nobody waits tells nobody, and the next request has a new video', async () => {
  ads.init();
  const spoilt = wx.video;
  spoilt.fail();
  expect(ads.getVideoInfo(Ad.VIDEO)).toBeUndefined();
  await ask();
  // The error has taken this video's handlers off, so it can't end the new one.
  spoilt.abort();
  wx.video.finish();
  expect([wx.videos.length, answers]).toEqual([2, [[true]]]);
});

test('a double tap plays one video; one whose end the host has lost is played anew', async () => {
  await ask();
  // Within 3 seconds the host isn't asked again; the new request takes over the running video.
  // After 30 more seconds it is asked anew, hence 2 shows.
  wait(0.5);
  await ask();
  expect(wx.video.shows).toBe(1);
  wait(30);
  await ask();
  wx.video.finish();
  expect([wx.video.shows, isHeld(), answers]).toEqual([2, false, [[false], [false], [true]]]);
});

test('a request that is made inside an answer is answered too', async () => {
  videoShow.ask(
    () => void ask(),
    () => ads.showVideo(Ad.VIDEO),
  );
  await hostAnswers();
  wx.video.finish();
  await hostAnswers();
  expect([wx.video.shows, isHeld(), answers]).toEqual([2, true, []]);
  // Leaves the 500 ms in which a close would pass for a repeat of the first.
  wait(10);
  wx.video.finish();
  expect([isHeld(), answers]).toEqual([false, [[true]]]);
});
