import { KEY_MAX_COUNT } from '../../foundation/define/Const';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Singleton } from '../../foundation/Singleton';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';

/** The keys that pay for starting a game. They never come back by themselves: only a video refills them. */
export class KeyMgr extends Singleton {
  declare static readonly inst: KeyMgr;

  getKeyCount(): number {
    return Math.min(DataMgr.inst.getValue(Value.POWER) ?? 0, KEY_MAX_COUNT);
  }

  setKeyCount(count: number): void {
    DataMgr.inst.setValue(Value.POWER, count);
    EventMgr.inst.fire(Evt.REFRESH_KEY);
  }

  addKeyCount(amount: number): void {
    this.setKeyCount(Math.max(0, this.getKeyCount() + amount));
  }

  getKeyPro(): [count: number, most: number] {
    return [this.getKeyCount(), KEY_MAX_COUNT];
  }

  hasKey(count = 1): boolean {
    return this.getKeyCount() >= count;
  }

  /** Takes a key, after a refill if there is none. When the player declines the refill, no answer comes. */
  showUseKey(paid: (byVideo: boolean) => void): void {
    const pay = (byVideo: boolean): void => {
      this.addKeyCount(-1);
      paid(byVideo);
    };
    if (this.hasKey()) pay(false);
    else ViewMgr.inst.show(UI.KEY_VIEW, (refilled) => refilled && pay(true));
  }
}
