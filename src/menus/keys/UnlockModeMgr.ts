import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import type { GameModeType } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Utils } from '../../foundation/utils/Utils';
import { traitsOf } from '../../offline/map/modeTraits';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { KeyMgr } from './KeyMgr';

const VIDEOS_TO_UNLOCK = 1;

/** Where the operator wants it, the first start of each mode costs a video. */
export class UnlockModeMgr extends Singleton {
  declare static readonly inst: UnlockModeMgr;

  /** Tells whether it has asked. If so, the start is paid for when `unlocked` runs, and off when it doesn't. */
  showUnlockMode(mode: GameModeType, unlocked: (byVideo: true) => void): boolean {
    if (!Number(getLimitConfig().checkunlockopen) || !this.needUseAskUnlockMode(mode)) return false;
    const text = Utils.fmt(Lg.UNLOCK_MODE.CONTENT2, VIDEOS_TO_UNLOCK, traitsOf(mode).button?.title ?? '');
    const answered = (watched: boolean): void => {
      if (!watched) return;
      // Who has no key plays all the same.
      KeyMgr.inst.addKeyCount(-1);
      unlocked(true);
    };
    ViewMgr.inst.show(UI.UNLOCK_MODE_VIEW, text, answered, mode);
    return true;
  }

  needUseAskUnlockMode(mode: GameModeType): boolean {
    return !DataMgr.inst.getValue(Value.UNLOCK_MODE_ASK)?.[mode];
  }

  askedUnlockMode(mode: GameModeType): void {
    DataMgr.inst.setValue(Value.UNLOCK_MODE_ASK, { ...DataMgr.inst.getValue(Value.UNLOCK_MODE_ASK), [mode]: 1 });
  }
}
