import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { NO_AD_TO_SHOW } from '../../../hosts/ads/AdStandIn';
import { WeChatStandIn } from '../../../hosts/WeChatStandIn';
import { pass } from '../../../tests/support/frames';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { Ad } from '../AdDefine';
import { VIDEO_NOT_READY } from '../VideoShow';
import { WXAdMgr } from './WXAdMgr';

let wx: WeChatStandIn;
let ads: WXAdMgr;
let results: unknown[][];
let soundIsOn: boolean;

/**
 * Moves no time, but lets the promises that are already settled run their callbacks.
 */
const hostAnswers = () => vi.advanceTimersByTimeAsync(0);
/**
 * Returns `never`, so it can take the place of a host function of any type.
 */
const broken = (): never => {
  throw new Error('the host is broken');
};

async function show(): Promise<void> {
  ads.showVideo(Ad.VIDEO);
  await hostAnswers();
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The sound comes on only if the video flag is down by then, so clearing the flag after
  // switching the sound on would fail the tests.
  vi.spyOn(AudioMgr.inst, 'systemEnableAudio').mockImplementation((on) => {
    soundIsOn = on && !AudioMgr.inst.isShowVideo;
  });
  [wx, ads, results, soundIsOn] = [new WeChatStandIn(), new WXAdMgr(), [], true];
  vi.stubGlobal('wx', wx);
  // One test changes the unit, so it is set back here.
  Ad.VIDEO = 'video-unit';
  // Keeps each result as its list of arguments: `[[false, 1003]]` is one result with a code,
  // `[[true], [true]]` are two.
  EventMgr.inst.on(Evt.VIDEO_RESULT, (...result) => results.push(result));
});

afterEach(() => {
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
])('a video that %s has one result, and the sound waits for it', async (_, end, result) => {
  ads.init();
  await show();
  pass(60);
  expect([wx.keepsScreenOn, wx.videos.length, wx.video.adUnitId]).toEqual([true, 1, 'video-unit']);
  expect([wx.video.isPlaying, soundIsOn, results]).toEqual([true, false, []]);
  end();
  // A host may report the same end twice; the second report must add no result.
  end();
  expect([soundIsOn, results]).toEqual([true, [result]]);
});

test('a build without a unit has no videos, and pays at once', () => {
  Object.assign(Ad, { VIDEO: '' });
  ads.init();
  ads.showVideo(Ad.VIDEO);
  expect([soundIsOn, results]).toEqual([true, [[true]]]);
});

// The host is spoilt before `init`, which already reads the version. 2.0.3 lies just below the
// 2.0.4 that videos need. The result is expected without waiting for any promise.
test.each([
  ['the host is too old', () => Object.assign(wx, { system: { SDKVersion: '2.0.3' } })],
  ['the host hides its version', () => Object.assign(wx, { getSystemInfoSync: broken, setKeepScreenOn: broken })],
  ['the host makes no video', () => Object.assign(wx, { createRewardedVideoAd: broken })],
])('a video fails at once when %s', (_, spoil) => {
  spoil();
  ads.init();
  ads.showVideo(Ad.VIDEO);
  expect([soundIsOn, results]).toEqual([true, [[false, VIDEO_NOT_READY]]]);
});

// The code comes from whatever failed last: the second refusal, or the load between the two. An
// error without a code, and a video that never begins, give `VIDEO_NOT_READY`.
test.each([
  ['is refused twice', { refusals: 2 }, NO_AD_TO_SHOW],
  ['throws', { show: broken }, VIDEO_NOT_READY],
  ['is refused and loads nothing', { refusals: 1, load: () => Promise.reject({ errCode: 1005 }) }, 1005],
  ['never begins', { show: () => new Promise(() => {}) }, VIDEO_NOT_READY],
])('a show that %s fails once', async (_, fault, code) => {
  ads.init();
  // Only after `init` is there a video to spoil.
  Object.assign(wx.video, fault);
  await show();
  pass(70);
  // This failure comes after the result, so nobody may hear of it.
  wx.video.fail(1);
  expect([soundIsOn, results]).toEqual([true, [[false, code]]]);
});

test('a video that was not loaded yet is loaded and shown', async () => {
  ads.init();
  wx.video.refusals = 1;
  await show();
  wx.video.finish();
  // The refused try isn't counted in `shows`, so the 1 is the try after the load.
  expect([wx.video.shows, results]).toEqual([1, [[true]]]);
});

test('a video that loads after the player has had the answer does not come up', async () => {
  ads.init();
  let arrive = (): void => {};
  // `arrive` gets its real function only when `load` is called, hence after the first refusal.
  Object.assign(wx.video, { refusals: 1, load: () => new Promise<void>((resolve) => (arrive = resolve)) });
  await show();
  pass(20);
  arrive();
  await hostAnswers();
  // A show after the late load would cover the game of a player who has already been told that
  // there is no video.
  expect([wx.video.shows, results]).toEqual([0, [[false, VIDEO_NOT_READY]]]);
});

/** Asks for a video whose `show` stays pending, and gives the function that lets it begin. */
async function showSlowly(): Promise<() => Promise<unknown>> {
  ads.init();
  let begin = (): void => {};
  vi.spyOn(wx.video, 'show').mockReturnValueOnce(new Promise((resolve) => (begin = resolve)));
  await show();
  return () => {
    begin();
    return hostAnswers();
  };
}

test('a video that takes most of a minute to begin is asked for once, however often the player taps, and is paid', async () => {
  const begin = await showSlowly();
  pass(50);
  vi.advanceTimersByTime(50_000);
  // The tap comes while `show` is still pending, so it must join the request that waits instead of
  // asking the host again.
  await show();
  await begin();
  // Once the video has begun, the limit on waiting for its beginning no longer applies.
  pass(60);
  expect([soundIsOn, results]).toEqual([false, []]);
  expect(wx.video.show).toHaveBeenCalledOnce();
  wx.video.finish();
  expect([soundIsOn, results]).toEqual([true, [[true]]]);
});

test.each([
  ['waits already', true],
  ['comes afterwards', false],
])('a video that begins after its result still holds the sound, and pays one request that %s', async (_, waits) => {
  const begin = await showSlowly();
  pass(70);
  // `splice(0)` also empties the list, so the checks below count from nothing.
  expect([soundIsOn, results.splice(0)]).toEqual([true, [[false, VIDEO_NOT_READY]]]);
  vi.spyOn(wx.video, 'show').mockReturnValue(new Promise(() => {}));
  if (waits) await show();
  // The player has been told of a failure, yet the video now plays over the game, so the sound
  // must go off again.
  await begin();
  expect(soundIsOn).toBe(false);
  wx.video.finish();
  // With nobody waiting, the watched video is kept for the next request, which is paid at once
  // without a video.
  if (!waits) await show();
  expect([soundIsOn, results]).toEqual([true, [[true]]]);
  // The credit is used up: this request has to wait for a video of its own.
  await show();
  expect([soundIsOn, results]).toEqual([false, [[true]]]);
});

test('a video that never closes is given up, but not while the player is away', async () => {
  await show();
  EventMgr.inst.fire(Evt.GAME_HIDE);
  // Time away doesn't count towards giving up, or a player who returns would find the video
  // failed.
  pass(300);
  EventMgr.inst.fire(Evt.GAME_SHOW);
  expect(results).toEqual([]);
  pass(130);
  // The request has already ended with `false`, so this late finish pays nothing.
  wx.video.finish();
  expect([soundIsOn, results]).toEqual([true, [[false]]]);
});

test.each([
  ['has begun', Promise.resolve()],
  ['never tells of its beginning', new Promise<void>(() => {})],
])("a close that comes twice doesn't pay the next video, which %s; its own close does", async (_, beginning) => {
  await show();
  wx.video.finish();
  vi.spyOn(wx.video, 'show').mockReturnValueOnce(beginning);
  await show();
  // Stands for the first video's close, reported again just after the second was asked for.
  wx.video.finish();
  expect([soundIsOn, results]).toEqual([false, [[true]]]);
  // Both closes come from the same ad object and look alike, so only the time since the request
  // tells them apart.
  vi.advanceTimersByTime(30_000);
  wx.video.finish();
  expect([soundIsOn, results]).toEqual([true, [[true], [true]]]);
});

test('an error while nobody waits tells nobody, and the next show has a new video', async () => {
  ads.init();
  // Kept because `wx.video` is the newest video, and after the next show that is another one.
  const spoilt = wx.video;
  spoilt.fail();
  expect([results, ads.getVideoInfo(Ad.VIDEO)]).toEqual([[], undefined]);
  await show();
  // The old video's close must not end the request that waits for the new one.
  spoilt.abort();
  wx.video.finish();
  expect([wx.videos.length, results]).toEqual([2, [[true]]]);
});

test('a double tap plays one video; one whose end the host has lost is played anew', async () => {
  await show();
  vi.advanceTimersByTime(500);
  await show();
  expect(wx.video.shows).toBe(1);
  // A playing video covers the game, so a tap this late means that its end was never reported.
  vi.advanceTimersByTime(30_000);
  await show();
  wx.video.finish();
  expect([wx.video.shows, soundIsOn, results]).toEqual([2, true, [[true]]]);
});

test('a video that is started by the result of another keeps the sound held', async () => {
  // Asks for the second video while the first result is still being delivered. If the sound were
  // released after the result, that would undo the second video's hold.
  EventMgr.inst.once(Evt.VIDEO_RESULT, () => ads.showVideo(Ad.VIDEO));
  await show();
  wx.video.finish();
  expect([wx.video.shows, soundIsOn]).toEqual([2, false]);
});
