import type { SkillGroup } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';

export interface MapBuff {
  /** Seconds left. */
  time: number;
  /** The name of the effect. */
  readonly res: string;
}

/** The effects that lie over the whole map while a skin's skill lasts. */
export class MapBuffs {
  private readonly buffs = new Map<SkillGroup, MapBuff>();

  addBuff(key: SkillGroup, seconds: number, res: string): void {
    const running = this.buffs.get(key);
    if (running) {
      running.time = Math.max(running.time, seconds);
      return;
    }
    const buff = { time: seconds, res };
    this.buffs.set(key, buff);
    EventMgr.inst.fire(Evt.SKIN_SKILL, true, key, buff);
  }

  update(dt: number): void {
    if (!this.buffs.size) return;
    for (const [key, buff] of this.buffs) {
      buff.time -= dt;
      if (buff.time > 0) continue;
      this.buffs.delete(key);
      EventMgr.inst.fire(Evt.SKIN_SKILL, false, key, buff);
    }
  }
}
