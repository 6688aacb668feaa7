import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ByteDanceStandIn } from '../../../hosts/ByteDanceStandIn';
import { KuaishouStandIn } from '../../../hosts/KuaishouStandIn';
import { pass } from '../../../tests/support/frames';
import { onChannel } from '../../../tests/support/onChannel';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { SdkMgr } from '../sdk/SdkMgr';
import { ByteRecordMgr } from './ByteRecordMgr';
import { KsmRecordMgr } from './KsmRecordMgr';

let toasts: string[];
let reports: number[];
const paid = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  [toasts, reports] = [[], []];
  paid.mockReset();
  for (const kind of ['log', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(FlashTextMgr, 'toast').mockImplementation((text) => void toasts.push(text));
  TimerMgr.inst.init();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  // Takes tt and ks away again; the last test needs a place without either.
  vi.unstubAllGlobals();
});

/** Seconds of play. */
function play(seconds: number): void {
  // Lengths are measured with Date.now, which the faked clock moves, and pass takes the game's
  // frames over the same span.
  vi.advanceTimersByTime(seconds * 1000);
  pass(seconds);
}

function countReports(): void {
  vi.spyOn(SdkMgr.inst, 'reportEvent').mockImplementation((id) => void reports.push(id));
}

describe('on ByteDance', () => {
  let tt: ByteDanceStandIn;
  let recorder: ByteRecordMgr;

  beforeEach(() => {
    tt = new ByteDanceStandIn();
    vi.stubGlobal('tt', tt);
    // ByteRecordMgr.isValid asks for a channel whose sharing sends clips.
    vi.spyOn(App, 'sharing', 'get').mockReturnValue(onChannel(Channel.BYTE).sharing);
    countReports();
    recorder = new ByteRecordMgr();
  });

  // 2.5 s rounds down to 2 and is too short. The 10 s are long enough, so there the answer to the
  // cut decides.
  test.each([
    ['2.5 s', 2.5, 'grants', ['录屏失败：录屏时长低于 3 秒'], 0],
    ['10 s', 10, 'grants', [], 1],
    ['10 s that can not be cut', 10, 'refuses', ['录屏剪辑失败，请稍后再试一下'], 0],
  ] as const)('of %s of recording, the player can share what there is', (_, seconds, mood, said, shares) => {
    recorder.tryRecord();
    play(seconds);
    tt.mood = mood;
    expect([recorder._stopRecord(), recorder._stopRecord(), recorder.isRecording]).toEqual([true, false, false]);
    // The refusal was meant for the cut, which begins in onStop. The share itself is to be
    // granted.
    tt.mood = 'grants';
    recorder.shareRecord('1;2;3', paid);
    expect([toasts, tt.shares.length, paid.mock.calls.length]).toEqual([said, shares, shares]);
    // A granted share is answered before shareRecord reports its start, hence 3 (succeeded) ahead
    // of 1 (started).
    expect(reports).toEqual(shares ? [3, 1] : [1]);
  });

  test('a share that comes while the clip is being cut waits for it, and pays once', () => {
    recorder.tryRecord();
    play(10);
    tt.mood = 'silent';
    recorder._stopRecord();
    recorder.shareRecord(null, paid);
    expect([tt.shares, toasts]).toEqual([[], []]);
    // Recording.end ignores a second clip and onlyOnce a second answer to the share, so paid is
    // called once.
    tt.mood = 'answers twice';
    tt.answer();
    expect(tt.shares).toMatchObject([{ channel: 'video', extra: { videoPath: 'clip-of-recording-1.mp4' } }]);
    expect([paid.mock.calls, toasts]).toEqual([[[undefined, true]], []]);
  });

  test('a clip that never comes is told of', () => {
    recorder.tryRecord();
    play(10);
    tt.mood = 'silent';
    recorder._stopRecord();
    recorder.shareRecord(null, paid);
    // One second more than the ten that shareRecord waits before it ends the recording without a
    // clip.
    play(11);
    expect([toasts, paid.mock.calls]).toEqual([['录屏剪辑失败，请稍后再试一下'], []]);
  });

  test('a recorder that fails to start costs the player nothing but the clip', () => {
    // Bound and kept before the method is replaced, or the replacement would call itself.
    const recorderOf = tt.getGameRecorderManager.bind(tt);
    const start = (): never => {
      throw new Error('broken host');
    };
    tt.getGameRecorderManager = () => ({ ...recorderOf(), start });
    recorder.tryRecord();
    // After the failed start isRecording stays true until the twenty-second timer stops the
    // recording.
    play(21);
    recorder.shareRecord(null, paid);
    expect([toasts, recorder.isRecording, paid.mock.calls]).toEqual([['录屏剪辑失败，请稍后再试一下'], false, []]);
  });

  test('a tap on share ends a recording, and the next one shares it', () => {
    recorder.tryRecord();
    play(5);
    recorder.shareRecord();
    expect([recorder.isRecording, tt.shares.length]).toEqual([false, 0]);
    recorder.shareRecord();
    expect(tt.shares).toHaveLength(1);
  });

  test('each recording has its own twenty seconds', () => {
    recorder.tryRecord();
    play(15);
    recorder._stopRecord();
    recorder.tryRecord();
    play(10);
    recorder.tryRecord();
    // 25 s after the first start and 10 s after the second: had the first timer survived its stop,
    // it would have ended the second recording at 5 s.
    expect([recorder.isRecording, tt.recordings.length]).toEqual([true, 1]);
    play(11);
    expect([recorder.isRecording, tt.recordings.length]).toEqual([false, 2]);
  });

  test.each([
    ['shareAppMessage:fail cancel', [], [1, 2]],
    ['shareAppMessage:fail no network', ['录屏分享失败，请稍后再试一下'], [1, 2]],
  ])('a share that ends with %j', (errMsg, said, events) => {
    recorder.tryRecord();
    play(5);
    recorder._stopRecord();
    vi.spyOn(tt, 'shareAppMessage').mockImplementation(({ fail }) => fail?.({ errMsg }));
    const failed = vi.fn();
    recorder.shareRecord('1;2;3', paid, failed);
    // The failure (2) is reported before the start (1); sorting makes the order irrelevant. A
    // cancelled share also calls failed, but shows no toast.
    expect([toasts, reports.sort(), paid.mock.calls.length, failed.mock.calls.length]).toEqual([said, events, 0, 1]);
  });

  test.each(['devtools', 'novelapp', 'Reading'])('%s records nothing', (appName) => {
    tt.system = { ...tt.system, appName };
    // ByteRecordMgr.isValid turns these apps away, so tryRecord and shareRecord return without a
    // toast and _stopRecord gives undefined.
    recorder.tryRecord();
    recorder.shareRecord(null, paid);
    expect([recorder.isRecording, recorder._stopRecord(), tt.isRecording, toasts]).toEqual([
      false,
      undefined,
      false,
      [],
    ]);
  });
});

describe('on Kuaishou', () => {
  let ks: KuaishouStandIn;
  let recorder: KsmRecordMgr;

  beforeEach(() => {
    ks = new KuaishouStandIn();
    vi.stubGlobal('ks', ks);
    vi.spyOn(App, 'CHANNEL', 'get').mockReturnValue(Channel.KS_M);
    countReports();
    recorder = new KsmRecordMgr();
  });

  // 3 s isn't more than the limit of 3. The 60 s show that no twenty-second timer ends a recording
  // here.
  test.each([
    [3, [], ['录屏失败,时间必须大于3秒']],
    [60, ['video-1'], []],
  ])('of %i s of recording, %j is published and paid once', (seconds, published, said) => {
    recorder.tryRecord();
    play(seconds);
    recorder.tryRecord();
    expect([recorder._stopRecord(), recorder._stopRecord()]).toEqual([true, false]);
    ks.mood = 'answers twice';
    recorder.shareRecord('1;2;3', paid);
    expect([[...new Set(ks.published)], toasts, paid.mock.calls.length]).toEqual([published, said, published.length]);
    // KsmRecordMgr reports no start of a share, just its success.
    expect(reports).toEqual(published.length ? [3] : []);
  });

  test('an app that can not record is asked once, and shares plainly', () => {
    ks.canRecord = false;
    const ask = vi.spyOn(ks, 'createMediaRecorder');
    recorder.tryRecord();
    recorder.tryRecord();
    recorder.shareRecord('1;2;3', paid);
    expect([ask.mock.calls.length, ks.messages.length, paid.mock.calls]).toEqual([1, 1, []]);
  });
});

test('elsewhere nothing is recorded', () => {
  for (const recorder of [new ByteRecordMgr(), new KsmRecordMgr()]) {
    recorder.tryRecord();
    recorder.shareRecord('1;2;3', paid);
    expect([recorder.isRecording, recorder._stopRecord()]).toEqual([false, undefined]);
  }
  expect([toasts, paid.mock.calls]).toEqual([[], []]);
});
