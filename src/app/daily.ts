import { BattlePassType, Def, FreeAdTaskType } from '../foundation/define/Const';
import { Lg } from '../foundation/define/Language';
import { Value, WxVideoKey } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { isSameDay } from '../foundation/utils/dates';
import { LimitMgr } from '../menus/LimitMgr';
import { DouyinVoteMgr } from '../menus/vote/DouyinVoteMgr';
import { BattlePassMgr } from '../progression/pass/BattlePassMgr';
import { FreeADMgr } from '../progression/tickets/FreeADMgr';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';

const SECONDS_TO_READ = 4;

let toldOn = '';

/** A day begins with the first start on it: who plays past midnight keeps the evening's tasks. */
export function checkNewDay(): void {
  const lastLogin = DataMgr.inst.getValue(Value.LAST_LOGIN);
  const now = Date.now();
  DataMgr.inst.setValue(Value.LAST_LOGIN, now);
  if (lastLogin !== Def.INVALID && !isSameDay(lastLogin, now)) resetDaily();
}

/** The record has come from elsewhere. If the clock there is ahead, the two devices would begin each other's days by turns. */
export function checkReplacedDay(): void {
  if (DataMgr.inst.getValue(Value.LAST_LOGIN) <= Date.now()) checkNewDay();
}

/** Tasks and counters stay yesterday's until the next start. Whoever looks at them hears it, once a day. */
export function tellOfNewDay(): void {
  const today = new Date().toDateString();
  const lastLogin = DataMgr.inst.getValue(Value.LAST_LOGIN);
  if (toldOn === today || lastLogin === Def.INVALID || isSameDay(lastLogin, Date.now())) return;
  toldOn = today;
  FlashTextMgr.show(Lg.NEW_DAY, SECONDS_TO_READ);
}

export function resetDaily(): void {
  const data = DataMgr.inst;
  FreeADMgr.inst.resetDaily();
  LimitMgr.inst.resetDaily();
  BattlePassMgr.inst.resetDailyData();
  data.setValue(Value.ONLINE_DAY_TIME, 0);
  data.setValue(Value.SHARE_GET_COUNT, 0);
  DouyinVoteMgr.inst.resetDaily();
  for (const counter of Object.values(WxVideoKey)) data.setValue(Value.WX_VIDEO, counter, 0);
}

/** Seconds that the game has run today. */
export function getOnlineDayTime(): number {
  return DataMgr.inst.getValue(Value.ONLINE_DAY_TIME) ?? 0;
}

export function countGameStart(): void {
  FreeADMgr.inst.addTaskValue(FreeAdTaskType.PLAY_COUNT);
  BattlePassMgr.inst.addTaskValue(BattlePassType.PLAY_COUNT);
}

export function countOnlineSecond(): void {
  const seconds = getOnlineDayTime() + 1;
  DataMgr.inst.count(Value.ONLINE_DAY_TIME, seconds);
  const minutes = Math.floor(seconds / 60);
  FreeADMgr.inst.addTaskValue(FreeAdTaskType.ONLINE_TIME, minutes, true);
  BattlePassMgr.inst.addTaskValue(BattlePassType.ONLINE_TIME, minutes, true);
}
