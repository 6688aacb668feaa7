import { GameMgr } from '../../app/GameMgr';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { UI } from '../../foundation/define/UIDefine';
import { Value, WxVideoKey } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { adClocks } from '../adClocks';

/** Who watches many videos a day gets the egg less often, or not at all. */
const FEW_VIDEOS = 3;
const MANY_VIDEOS = 8;

/**
 * Between a game and the menu the player may get a golden egg to open, if the operator wants it. `next` runs after that, or at
 * once. `isLenient` is for a game that was given up: there, the operator's 0 offers it to everybody.
 */
export function offerEgg(next: () => void, { isLenient = false } = {}): boolean {
  const isDue = isAllowed(isLenient) && isTurn();
  if (isDue) ViewMgr.inst.show(UI.CONTINUE_CLICK, next);
  else next();
  return isDue;
}

function isAllowed(isLenient: boolean): boolean {
  if (App.CHANNEL !== Channel.WX && App.CHANNEL !== Channel.QQ) return false;
  const { rvclicktime, checkopen } = getLimitConfig();
  const seconds = Number(rvclicktime);
  if (!seconds || adClocks.played <= seconds) return false;
  const minds = App.CHANNEL === Channel.WX && GameMgr.inst.sensitiveAdUser;
  if (isLenient) return Number(checkopen) === 0 || !minds;
  return Number(checkopen) === 1 && !minds;
}

function isTurn(): boolean {
  const data = DataMgr.inst;
  const videos = data.getValue(Value.WX_VIDEO, WxVideoKey.count) ?? 0;
  if (videos < FEW_VIDEOS) return true;
  if (videos >= MANY_VIDEOS) return false;
  const chances = (data.getValue(Value.WX_VIDEO, WxVideoKey.ccBoxC) ?? 0) + 1;
  data.setValue(Value.WX_VIDEO, WxVideoKey.ccBoxC, chances);
  return chances % 2 === 0;
}
