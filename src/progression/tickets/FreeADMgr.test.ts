/*
 * Checks the daily ticket tasks, the daily limit of videos and the ticket rule for online matches,
 * on a fresh player with small tables of its own. The manager is made after `newPlayer`, because
 * `init` reads the tables and sorts by the record at once. The tickets lie in DataMgr's record and
 * not in the manager, so other code that asks for them sees what a test has set.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { newPlayer } from '../../../tests/support/progress';
import { requestVideo } from '../../ads/reward/RewardVideoRequest';
import { videoShow } from '../../ads/VideoShow';
import { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { setLimitConfig } from '../../foundation/channels/remoteSwitches';
import { FreeAdTaskType } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { DataMgr, RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { defaults } from '../../foundation/save/defaults';
import type { GameDataRecord } from '../../foundation/save/GameDataRecord';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { Claim } from '../DailyTasks';
import { FreeADMgr } from './FreeADMgr';

const { PLAY_COUNT, ONLINE_TIME, MULTI_PLAYER_SHARE } = FreeAdTaskType;
const task = (id: number, type: FreeAdTaskType, pram: number, appear = 1) => ({ id, type, pram, gift: 2, appear });

let tickets: FreeADMgr;

beforeEach(() => {
  newPlayer({
    free_advertising: [
      task(1, PLAY_COUNT, 2),
      task(2, ONLINE_TIME, 9),
      task(3, PLAY_COUNT, 5),
      task(4, MULTI_PLAYER_SHARE, 1, 0),
    ],
    free_advertising_noshare: [task(9, PLAY_COUNT, 1)],
  });
  vi.spyOn(App, 'SHARE_OPEN', 'get').mockReturnValue(true);
  tickets = new FreeADMgr();
  tickets.init();
});

afterEach(() => {
  // The online flag and the remote limits belong to shared state, so without this a test would
  // hand them on to the next.
  vi.restoreAllMocks();
  LogicMgr.inst.isNet = false;
  setLimitConfig();
});

test('a complete task waits for its claim, pays once a day, and then stands last', () => {
  const dots: boolean[] = [];
  EventMgr.inst.on(Evt.FREE_AD_REDDOT_VIS, (visible) => dots.push(visible));
  tickets.addTaskValue(MULTI_PLAYER_SHARE);
  tickets.addTaskValue(PLAY_COUNT, 7);
  tickets.enter();
  expect([tickets.getShowId(), tickets.getPro(3), tickets.hasCount()]).toEqual([[1, 3, 2], [7, 5], false]);
  expect([tickets.getTaskReward(1), tickets.getTaskReward(1)]).toEqual([Claim.DONE, Claim.TAKEN_BEFORE]);
  expect([tickets.getShowId(), tickets.hasCount(2), tickets.hasCount(3)]).toEqual([[3, 2, 1], true, false]);
  tickets.getTaskReward(3);
  // The first false is task 4, complete but with `appear` 0. Seven plays complete tasks 1 and 3,
  // the claim of 1 leaves 3 open, and the claim of 3 leaves none; the refused second claim fires
  // nothing.
  expect(dots).toEqual([false, true, true, false]);

  tickets.resetDaily();
  expect([tickets.haveReddot(), tickets.getFreeAdCount()]).toEqual([false, 4]);
  tickets.addTaskValue(PLAY_COUNT, 2);
  expect(tickets.haveReddot()).toBe(true);
});

// `Number('0')` is 0 and `Number(undefined)` is NaN; both are falsy, so the limit falls back to
// 999.
test.each([
  [3, 3],
  ['0', 999],
  [undefined, 999],
])('with the switch at %j, videos bring %i tickets a day', (adastrict, most) => {
  setLimitConfig({ adastrict });
  tickets.addAdDailyCount(most - 1);
  expect(tickets.isDailyMax()).toBe(false);
  tickets.addAdDailyCount();
  expect(tickets.isDailyMax()).toBe(true);
  tickets.resetDaily();
  expect(tickets.isDailyMax()).toBe(false);
});

test('the minutes of play are no reason to save until they complete a task', () => {
  const save = vi.spyOn(DataMgr.inst, 'markSave');
  const saves = [8, 9, 10].map((minutes) => {
    tickets.addTaskValue(ONLINE_TIME, minutes, true);
    return save.mock.calls.length;
  });
  // The target is 9: 8 falls short, 9 crosses it and saves, and 10 starts from 9 and crosses
  // nothing.
  expect(saves).toEqual([0, 1, 1]);
});

test('a channel without sharing has its own tasks', () => {
  vi.spyOn(App, 'SHARE_OPEN', 'get').mockReturnValue(false);
  // The table is chosen in `init`, so it must run again after the switch.
  tickets.init();
  expect(tickets.getShowId()).toEqual([9]);
});

test('another record holds at once, even one that lacks most keys', () => {
  tickets.addFreeAdCount(5);
  DataMgr.inst.setGameData({ ...defaults(), freeAd: { getTaskIds: [1] } } as GameDataRecord);
  EventMgr.inst.fire(RECORD_REPLACED);
  tickets.addTaskValue(PLAY_COUNT);
  // The event alone sorts the list, so claimed task 1 stands last. Tickets and counters missing
  // from the record read as 0, hence [1, 5] after one play.
  expect([tickets.getShowId(), tickets.getFreeAdCount(), tickets.getPro(3)]).toEqual([[2, 3, 1], 0, [1, 5]]);
});

test.each([
  ['offline', 0, true, []],
  ['online', 0, false, [[Lg.FREE_AD.TIP_USE]]],
  ['online', 1, true, []],
])('%s, who has %i tickets and taps a reward button gets a video: %s', (place, count, plays, toasts) => {
  const toast = vi.spyOn(FlashTextMgr, 'toast').mockReturnValue();
  // The video is made to answer true, so a false answer can only come from the ticket rule.
  vi.spyOn(videoShow, 'ask').mockImplementation((answer) => answer(true));
  LogicMgr.inst.isNet = place === 'online';
  tickets.addFreeAdCount(count);
  const answered = vi.fn();
  requestVideo(new Node('btnVideo'), answered);
  expect([answered.mock.calls, toast.mock.calls, tickets.getFreeAdCount()]).toEqual([[[plays]], toasts, count]);
});
