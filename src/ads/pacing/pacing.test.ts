/*
 * Plays the pacers of four channels against a clock driven by hand, and checks at which second
 * they ask for which ad. The operator's limits are set and a new pacer is started; then seconds
 * pass through TimerMgr while screens close (on OVX: open). AdMgr is spied on, so a request ends
 * as a word in calls and goes no further. In the table of stories, such a word gets its second in
 * front and is compared with the expected text.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { NativeShellStandIn } from '../../../hosts/NativeShellStandIn';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import type { KnownLimits } from '../../foundation/channels/LimitConfig';
import { setLimitConfig } from '../../foundation/channels/remoteSwitches';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { FULL_AD_OVER } from '../../platform/native/plat';
import { AdMgr } from '../AdMgr';
import { KsMgr } from '../kuaishou/KsMgr';
import { GfMgr } from './GfMgr';
import { IosMgr } from './IosMgr';
import { OvxMgr } from './OvxMgr';

const {
  RESULTS_VIEW: RESULTS,
  GRADE,
  SETTING,
  SKIN_DEMO_VIEW: DEMO,
  MATCH_VIEW: MATCH,
  MYSETERY_VIEW: SHOP,
  GM: PLAIN,
} = UI;
const PACERS = { IOS: IosMgr, GF: GfMgr, KS_M: KsMgr, OVX: OvxMgr };
/**
 * The first full-screen ad waits for intrvonoff and the later ones for intrvcount; intonoff and
 * intcount do the same for interstitials. So ten closings at 50 seconds bring nothing, the next
 * closing at 61 does, and after that 30 more seconds and ten new closings are needed.
 */
const APP = { intrvonoff: 120, intrvcount: 120, intonoff: 60, intcount: 30, turnoffcount: 10 };
const KS = { intrvonoff: 30, intrvcount: 60, turnoffcount: 10 };
/**
 * Takes the place of a screen in a step: the loop then fires FULL_AD_OVER, and no screen closes.
 */
const OVER = -1;
const repeat = (times: number, step: readonly [number, number]) => Array(times).fill(step);

let calls: string[];

beforeEach(() => {
  calls = [];
  TimerMgr.inst.clear();
});

afterEach(() => {
  // Limits, listeners and spies hang on shared objects, so they would reach into the next test if
  // they stayed.
  setLimitConfig();
  EventMgr.inst.clear();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

function playOn(channel: keyof typeof PACERS): void {
  App.CHANNEL = Channel[channel];
  vi.spyOn(AdMgr.inst, 'showFullAd').mockImplementation(() => void calls.push('full'));
  vi.spyOn(AdMgr.inst, 'showInsertAd').mockImplementation(() => void calls.push('insert'));
}

const passSecond = (): void => TimerMgr.inst.update(1);

/** Each step is a second and the screen that closes then (on OVX: opens), or that an ad has ended. */
// biome-ignore format: one story a line.
test.each<[string, keyof typeof PACERS, KnownLimits, (readonly [number, number])[], string]>([
  ['the results bring a full-screen ad as soon as it is due', 'IOS', APP, [[119, RESULTS], [130, RESULTS], [249, RESULTS], [250, RESULTS]], '130 full, 250 full'],
  ['another screen uses the turn up without an ad', 'IOS', APP, [[130, SETTING], [240, RESULTS], [250, RESULTS]], '250 full'],
  ['the grade leaves its turn to the results below it', 'GF', APP, [[130, GRADE], [131, RESULTS]], '131 full'],
  ['ten closings bring an interstitial, but not in the first minute', 'IOS', APP, [...repeat(10, [50, SETTING]), [61, DEMO], [62, SETTING]], '61 insert'],
  ['screens that do not count change nothing', 'IOS', APP, [...repeat(20, [70, PLAIN]), [130, PLAIN]], ''],
  ["the time counts from the shell's word that the ad has ended", 'IOS', APP, [[120, RESULTS], [150, OVER], [240, RESULTS], [270, RESULTS]], '120 full, 270 full'],
  ['on GF the time counts from the ad itself', 'GF', APP, [[120, RESULTS], [150, OVER], [240, RESULTS]], '120 full, 240 full'],
  ['0 switches all of them off', 'GF', { ...APP, intrvonoff: '0', intonoff: '0' }, repeat(15, [500, RESULTS]), ''],
  ['Kuaishou: the results only wait for the time', 'KS_M', KS, [[29, RESULTS], [40, RESULTS], [99, RESULTS], [100, RESULTS]], '40 insert, 100 insert'],
  ['Kuaishou: a turn that brings nothing is kept', 'KS_M', KS, [[40, SETTING], [41, RESULTS]], '41 insert'],
  ['Kuaishou: two screens count, but bring none', 'KS_M', KS, [...repeat(12, [40, DEMO]), [41, SETTING]], '41 insert'],
  ['Kuaishou: a video that ends begins the time anew', 'KS_M', KS, [[40, RESULTS], [70, OVER], [110, RESULTS], [130, RESULTS]], '40 insert, 130 insert'],
  ['OVX: so many seconds between full-screen ads', 'OVX', { videocd: '90' }, [[100, MATCH], [130, SHOP], [150, OVER], [200, MATCH], [240, MATCH]], '100 full, 240 full'],
  ['OVX: with no seconds, an interstitial each time', 'OVX', { videocd: '0' }, [[1, MATCH], [2, SHOP], [3, SETTING]], '1 insert, 2 insert'],
  ['OVX: unless that is forbidden', 'OVX', { videocd: '0', isintshow: '0' }, [[1, MATCH]], ''],
  ['OVX: nothing without the operator', 'OVX', {}, [[500, MATCH]], ''],
])('%s', (_, channel, limits, steps, ads) => {
  // IosMgr offers a full-screen ad only if the shell is there. Without it, a due turn would be
  // used up and bring none.
  vi.stubGlobal('nativeShell', new NativeShellStandIn());
  playOn(channel);
  setLimitConfig({ ...limits });
  // Made with new and not taken from inst, so that the times, the closings and the marks for the
  // first ads start afresh in each story.
  const pacer = new PACERS[channel]();
  pacer.init();
  TimerMgr.inst.update(0);
  let now = 0;
  const seen: string[] = [];
  for (const [second, screen] of steps) {
    // A step names the second since the start, not a gap. From 130 to 249 this passes 119 seconds,
    // one short of the 120 needed; steps in the same second pass none.
    for (; now < second; now++) passSecond();
    if (screen === OVER) EventMgr.inst.fire(FULL_AD_OVER);
    else if (pacer instanceof OvxMgr) pacer.showFullAd(screen);
    else pacer.showFull(screen);
    // Emptying calls after the step ties an ad to the step that brought it.
    seen.push(...calls.splice(0).map((ad) => `${second} ${ad}`));
  }
  expect(seen.join(', ')).toBe(ads);
});

test('the time begins with the ad, not with the next whole second', () => {
  vi.stubGlobal('nativeShell', new NativeShellStandIn());
  playOn('IOS');
  setLimitConfig({ ...APP });
  const pacer = new IosMgr();
  pacer.init();
  TimerMgr.inst.update(0);
  // Quarters add up exactly in binary. The first ad comes at 60.75 seconds; 29.75 later the ten
  // closings are there but not the 30 seconds, which the last 0.25 completes. If the 0.75 counted
  // towards the new wait, the second ad would come too early.
  for (const seconds of [60.75, 29.75, 0.25]) {
    for (let passed = 0; passed < seconds; passed += 0.25) TimerMgr.inst.update(0.25);
    for (let i = 0; i < 10; i++) pacer.showFull(DEMO);
    calls.push(`after ${seconds}`);
  }
  expect(calls).toEqual(['insert', 'after 60.75', 'after 29.75', 'insert', 'after 0.25']);
});

test('outside the shell, iOS asks for no full-screen ad', () => {
  playOn('IOS');
  setLimitConfig({ ...APP });
  const pacer = new IosMgr();
  pacer.init();
  for (let i = 0; i < 300; i++) passSecond();
  // After 300 seconds both kinds are due. The turn is taken, canShowFullAd refuses it, and the
  // interstitial tried next lacks its ten closings.
  pacer.showFull(RESULTS);
  expect(calls).toEqual([]);
});
