/*
 * Checks the game's daily reset, its clocks, the player's coins and once-flags, and the rules for
 * when invitations and interstitials come. Each test gets a fresh `GameMgr` and a record loaded
 * into the shared `DataMgr`. Two clocks are moved separately: the faked system time decides what
 * day it is, while `TimerMgr` passes drive the counting of seconds. The daily resets of other
 * managers are replaced by notes in `resets`, so their number and order can be compared.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pass } from '../../tests/support/frames';
import { AdMgr } from '../ads/AdMgr';
import { App } from '../foundation/channels/App';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { OnceKey, Value } from '../foundation/save/DataDefine';
import { DataMgr, RECORD_REPLACED } from '../foundation/save/DataMgr';
import { defaults } from '../foundation/save/defaults';
import type { GameDataRecord } from '../foundation/save/GameDataRecord';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { LimitMgr } from '../menus/LimitMgr';
import { DouyinVoteMgr } from '../menus/vote/DouyinVoteMgr';
import { BattlePassMgr } from '../progression/pass/BattlePassMgr';
import { FreeADMgr } from '../progression/tickets/FreeADMgr';
import { ViewMgr } from '../ui/views/ViewMgr';
import { GameMgr } from './GameMgr';

/**
 * Half past midnight in local time: 31 minutes earlier is 23:59 of the day before, and 29 minutes
 * earlier is 00:01 of the same day.
 */
const NOW = new Date(2030, 4, 2, 0, 30).getTime();
const MINUTE = 60_000;
/**
 * Values of a day in progress. `UNUSED` has the same fields as a reset must leave them.
 */
const USED = { onlineDayTime: 500, dailyShareGetRewardCount: 2, wxVideo: { start: 1, count: 2, ccBoxCount: 3 } };
const UNUSED = { onlineDayTime: 0, dailyShareGetRewardCount: 0, wxVideo: { start: 0, count: 0, ccBoxCount: 0 } };

let game: GameMgr;
let record: GameDataRecord;
let resets: string[];

beforeEach(() => {
  // Comes first, so that everything started below already reads the faked time.
  vi.useFakeTimers({ now: NOW });
  EventMgr.inst.init();
  TimerMgr.inst.init();
  game = new GameMgr();
  game.PlayGameTime = 0;
  game.setLimitConfig();
  App.NO_AD = false;
  load({});
  resets = [];
  vi.spyOn(FreeADMgr.inst, 'resetDaily').mockImplementation(() => void resets.push('tickets'));
  vi.spyOn(LimitMgr.inst, 'resetDaily').mockImplementation(() => void resets.push('limit'));
  vi.spyOn(BattlePassMgr.inst, 'resetDailyData').mockImplementation(() => void resets.push('pass'));
  vi.spyOn(DouyinVoteMgr.inst, 'resetDaily').mockImplementation(() => void resets.push('vote'));
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function load(saved: Partial<GameDataRecord>): void {
  // The saved fields replace whole defaults, not parts of them. The clone keeps the game from
  // writing into `USED`, which several tests load.
  record = { ...defaults(), ...structuredClone(saved) };
  DataMgr.inst.setGameData(record);
}

/** Lets a loop of one second fire so often. */
function tick(times: number): void {
  // Lets timers that were just added join before any time is counted.
  TimerMgr.inst.update(0);
  // A pass lets time go on, and the next one fires.
  for (let i = 0; i < times * 2; i++) TimerMgr.inst.update(i % 2 ? 0 : 1);
}

test('the first start on a new day resets the day, and a second start does not', () => {
  load({ ...USED, lastLogin: NOW - 31 * MINUTE });
  game.init();
  expect(record).toMatchObject({ ...UNUSED, lastLogin: NOW });
  // The first start has stored `NOW` as the last login, so this one finds the same day and adds
  // nothing to `resets`.
  new GameMgr().init();
  expect(resets).toEqual(['tickets', 'limit', 'pass', 'vote']);
});

// A last login of -1 stands for a player who has never started, which must not count as an old
// day.
test.each([
  ['the very first start', -1],
  ['a start on the same day', NOW - 29 * MINUTE],
])('%s resets nothing, and neither does midnight', (_, lastLogin) => {
  load({ ...USED, lastLogin });
  game.init();
  vi.advanceTimersByTime(24 * 60 * MINUTE);
  tick(1);
  expect(resets).toEqual([]);
  // A whole day has gone by on the system clock, yet the one tick only raises the online time from
  // 500 to 501 and the last login stays.
  expect(record).toMatchObject({ ...USED, onlineDayTime: 501, lastLogin: NOW });
});

test("a record from the server that comes late doesn't bring an old day with it", () => {
  game.init();
  load({ ...USED, lastLogin: NOW - 31 * MINUTE });
  // The start has already done its check on the earlier record, so this event has to make the game
  // check the new one.
  EventMgr.inst.fire(RECORD_REPLACED);
  expect(record).toMatchObject({ ...UNUSED, lastLogin: NOW });
});

test('every second counts once, also after a second init, and the tasks get the whole minutes', () => {
  const tasks = [vi.spyOn(FreeADMgr.inst, 'addTaskValue'), vi.spyOn(BattlePassMgr.inst, 'addTaskValue')];
  game.init();
  // If this started a second loop, the counts below would be doubled.
  game.init();
  tick(100);
  game.setInsertTime();
  tick(20);
  game.setBannerTime();
  tick(5);
  // All 100 + 20 + 5 seconds count here. The two ad clocks were set back after 100 and 120
  // seconds, which leaves 25 and 5, and 125 seconds hold 2 whole minutes for the tasks.
  expect([game.getPlayGameTime(), game.ActivityTime, game.getOnlineDayTime()]).toEqual([125, 125, 125]);
  expect([game.getInsertTime(), game.getBannnerTime()]).toEqual([25, 5]);
  for (const task of tasks) expect(task).toHaveBeenLastCalledWith(3, 2, true);
});

test('an ad waits its whole time, though that begins within a second', () => {
  game.init();
  tick(1);
  // The ad clocks are set back with 0.9 of a second already gone. The second is complete 0.1
  // later, but the ads have waited only 0.25, and neither the whole second nor 1.15 may be
  // counted.
  TimerMgr.inst.update(0.9);
  game.setInsertTime();
  game.setBannerTime();
  TimerMgr.inst.update(0.25);
  TimerMgr.inst.update(0);
  expect([game.getInsertTime(), game.getBannnerTime()]).toEqual([0.25, 0.25]);
});

test('coins and diamonds come and go, and the screens hear of every call', () => {
  const seen: unknown[] = [];
  EventMgr.inst.on(Evt.UPDATE_USER_INFO, () => seen.push(Object.values(game.getCurrentProp()).join()));
  game.addProp(0, 0);
  game.addProp(100);
  game.addProp(-50, 3);
  // A coin amount that is no number leaves the 50 coins alone, while the diamonds of the same call
  // still go from 3 to 2.
  game.addProp(Number.NaN, -1);
  expect(seen).toEqual(['0,0', '100,0', '50,3', '50,2']);
});

test('a once-flag can be used and reset in a record that has none', () => {
  expect(game.getOnceVal(OnceKey.tiktokFocus)).toBe(0);
  game.useOnceVal(OnceKey.tiktokFocus);
  // Using a flag twice leaves it at 1, so it marks use and doesn't count it.
  game.useOnceVal(OnceKey.tiktokFocus);
  game.resetOnceVal(OnceKey.pkAskWxAuth);
  expect(record.once).toEqual({ tiktokFocus: 1, pkAskWxAuth: 0 });
});

// Nothing comes while the guide is at state 2. At 3 the invitations come in order, without the
// modes already played.
test.each([
  [{ guide: { state: 2 } }, []],
  [{ guide: { state: 3 } }, [1, 2, 3]],
  [{ guide: { state: 3 }, [Value.IS_PLAY_DOUBLE_PLAYER]: 1 }, [2, 3]],
  [{ guide: { state: 3 }, [Value.IS_PLAY_1V1_PLAYER]: 1, [Value.IS_PLAY_EGG]: 1 }, [1]],
])('a player with %j is invited to the modes %j, one after each game', (saved, kinds) => {
  const show = vi.spyOn(ViewMgr.inst, 'show');
  load(saved);
  for (let games = 1; games <= 4; games++) {
    game.checkIsShowHWGuideView();
    // Once the list is used up, `slice` returns it whole, so a further game must not bring another
    // invitation.
    expect(show.mock.calls).toEqual(kinds.slice(0, games).map((kind) => [UI.HWGUIDE, kind]));
  }
});

test('the button for the desktop shortcut shows until the shortcut is there', () => {
  let installed = false;
  const visible: boolean[] = [];
  EventMgr.inst.on(Evt.SET_VIVO_DESKTOP_VIS, (on) => visible.push(on));
  vi.spyOn(AdMgr.inst, 'hasInstallShotcut').mockImplementation((cb) => cb(installed));
  const install = vi.spyOn(AdMgr.inst, 'installShotcut').mockImplementation((cb) => cb());
  game.tryAddToDesktopVivo();
  pass(0.9);
  installed = true;
  // With the 0.9 before, 1.1 seconds have passed, enough for the button to learn of the shortcut
  // and hide.
  pass(0.2);
  game.tryAddToDesktopVivo();
  expect(visible).toEqual([true, false, false]);
  // The second request finds the shortcut there and only hides the button again.
  expect(install).toHaveBeenCalledOnce();
});

// At 5 seconds a closing, a gap of 60 is reached at the 12th. The results come every 4 seconds: 7
// of them make 28, which is too few, and 8 make 32, which is enough. Their row also shows that
// switching off the closings doesn't stop them.
test.each([
  ['every tenth closing', {}, UI.SETTING, 5, [10, 20]],
  ['the first closing after the gap', { intonoff: '60' }, UI.SETTING, 5, [12, 24]],
  ['no closing when they are switched off', { turnoffcount: '0' }, UI.SETTING, 60, []],
  ['no closing when the switch is no number', { turnoffcount: 'x' }, UI.SETTING, 60, []],
  ['the results after the gap alone', { turnoffcount: '0', intonoff: '0' }, UI.RESULTS_VIEW, 4, [8, 16, 24]],
])('on WeChat an interstitial comes with %s', (_, switches, key, secondsBetween, expected) => {
  const shownAt: number[] = [];
  let closing = 1;
  vi.spyOn(AdMgr.inst, 'showInsertAd').mockImplementation(() => void shownAt.push(closing));
  game.setLimitConfig(switches);
  for (; closing <= 25; closing++) {
    // Time is added straight to the counter, so no timer pass is needed here.
    game.ActivityTime += secondsBetween;
    game.showWXInsertAd(key);
  }
  expect(shownAt).toEqual(expected);
});

// 29 seconds are too few and 30 are enough. The second offer follows at once and brings nothing,
// as the wait has begun anew.
test.each([
  [29, false, 0],
  [30, false, 1],
  [30, true, 0],
])('on ByteDance, two offers after %i s with NO_AD %s bring %i', (seconds, noAd, times) => {
  const show = vi.spyOn(AdMgr.inst, 'showInsertAd');
  App.NO_AD = noAd;
  game.ActivityTime = seconds;
  game.showByteInsertAd();
  game.showByteInsertAd();
  expect(show).toHaveBeenCalledTimes(times);
});
