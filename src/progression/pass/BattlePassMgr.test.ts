/*
 * Checks the pass manager against small tables: what tasks pay, where experience stops, what a new
 * day resets and in which order gifts are taken. `beforeEach` builds a fresh manager whose `init`
 * already pays the login task, so the tests begin at 100 experience. Two listeners write into
 * `heard`, which lets a test check the order of events as well as the saved values.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { newPlayer } from '../../../tests/support/progress';
import { BattlePassType } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { DataMgr } from '../../foundation/save/DataMgr';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';
import { Claim } from '../DailyTasks';
import { BattlePassMgr } from './BattlePassMgr';

const { LOGIN, ONLINE_TIME } = BattlePassType;
const task = (id: number, type: BattlePassType, pram: number) => ({ id, type, pram, score: 100, score_vip: 150 });
/**
 * Ids 1 to 3 ask for 200, 400 and 600 experience, so the road ends at 600. A drop of 0 means that
 * the track has no gift at that level.
 */
const gift = (id: number, drop_normal: number, drop_special: number) => ({
  id,
  score_lv: id * 200,
  drop_normal,
  drop_special,
});

let pass: BattlePassMgr;
let heard: unknown[];

beforeEach(() => {
  newPlayer({
    battlepass_task: [task(1, LOGIN, 1), task(2, ONLINE_TIME, 10), task(3, ONLINE_TIME, 30)],
    battlepass_gift: [gift(1, 7, 7), gift(2, 0, 7), gift(3, 7, 0)],
  });
  pass = new BattlePassMgr();
  pass.init();
  // Listening starts after `init`, so the events of the login payment are not in `heard`.
  heard = [];
  EventMgr.inst.on(Evt.BATTLE_PASS_REDDOT_VIS, (visible) => heard.push(visible));
  EventMgr.inst.on(Evt.REFRESH_BATTLE_PASS_LIST, () => heard.push('redraw'));
});

// The spies sit on shared managers: a `getCfg` left answering null could empty the tables of a
// later test.
afterEach(() => vi.restoreAllMocks());

test('tasks pay themselves once, in their order, and more from the VIP pass on', () => {
  pass.addTaskValue(ONLINE_TIME, 9, true);
  expect([pass.getExp(), pass.getPro(2), heard]).toEqual([100, [9, 10], []]);
  pass.setVIP(true);
  pass.addTaskValue(ONLINE_TIME, 30, true);
  // 30 minutes complete tasks 2 and 3 in one call, both at the VIP score: 100 + 150 + 150 = 400.
  expect([pass.getExp(), pass.getPro(2), pass.selGetTaskIdAll()]).toEqual([400, [10, 10], [1, 2, 3]]);
  pass.addTaskValue(ONLINE_TIME, 0, true);
  pass.addTaskValue(ONLINE_TIME, 30);
  expect([pass.getTaskReward(2), pass.getExp()]).toEqual([Claim.TAKEN_BEFORE, 400]);
  expect(heard).toEqual([true, 'redraw', true, 'redraw']);
});

test('minutes of play that are told again are nothing new to save', () => {
  pass.addTaskValue(ONLINE_TIME, 9, true);
  const save = vi.spyOn(DataMgr.inst, 'markSave');
  pass.addTaskValue(ONLINE_TIME, 9, true);
  expect(save).not.toHaveBeenCalled();
  pass.addTaskValue(ONLINE_TIME, 10, true);
  expect(save).toHaveBeenCalled();
});

test('experience stops at the last level, and a table that is missing takes none away', () => {
  pass.addExp(9999);
  pass.addExp(1);
  // At exactly 600 the second call still sets 600 again and fires both events, hence four entries.
  expect([pass.getExp(), pass.isMax(), heard.length]).toEqual([600, true, 4]);
  // What two devices have brought together stays, or each of them would take it away.
  pass.setExp(650);
  pass.addExp(1);
  expect(pass.getExp()).toBe(650);
  vi.spyOn(ConfigMgr.inst, 'getCfg').mockReturnValue(null);
  pass.init();
  pass.addExp(100);
  expect(pass.getExp()).toBe(650);
});

test('the extra offer opens only after a day with a task undone', () => {
  pass.addTaskValue(ONLINE_TIME, 30);
  pass.resetDailyData();
  expect([pass.getBtnAddExp(), pass.getTaskValue(ONLINE_TIME), pass.selGetTaskIdAll()]).toEqual([0, 0, [1]]);
  pass.addBtnAddExp(-1);
  expect(pass.getBtnAddExp()).toBe(0);
  pass.resetDailyData();
  pass.addBtnAddExp(1);
  // The second reset finds 1 of 3 tasks paid and opens the offer, which is capped at 1. The 500
  // are 100 from `init`, 200 for the online tasks and 100 for the login of each reset.
  expect([pass.getBtnAddExp(), pass.getExp()]).toEqual([1, 500]);
});

test('each track has its own order, and the dot shows while a reached gift is left', () => {
  const next = () => [pass.getOffGetId(), pass.getOffNormalGetId(), pass.getOffSpecialGetId()];
  expect([next(), pass.hasDot()]).toEqual([[1, 1, 1], false]);
  pass.setExp(400);
  expect([pass.getGiftRewardNormal(1), pass.getGiftRewardNormal(1)]).toEqual([Claim.DONE, Claim.TAKEN_BEFORE]);
  expect(next()).toEqual([1, 3, 1]);
  pass.getGiftRewardSpecial(1);
  pass.getGiftRewardSpecial(2);
  expect([next(), heard]).toEqual([
    [3, 3, undefined],
    [true, true, true, false],
  ]);
  // Level 3 asks for 600 and the player has 400: noting a gift as taken does not check that it was
  // reached.
  pass.getGiftRewardNormal(3);
  expect(next()).toEqual([undefined, undefined, undefined]);
});
