import type { NPCSkill } from '../foundation/define/GameDefine';
import { Singleton } from '../foundation/Singleton';
import { Cfg } from '../foundation/tables/Cfg';
import { byId, rowsOf } from './rows';

export type SkillNpcConfig = {
  readonly id: NPCSkill;
  readonly name: string;
  readonly des: string;
  readonly res: string;
  readonly icon: string;
  readonly icon_name: string;
  /** Seconds. */
  readonly cd: number;
  readonly param1: number;
  readonly param2: number;
  /** Of the red potion's two outcomes. */
  readonly weight: string;
  readonly content1: string;
  readonly content2: string;
};

/** The potions of the online game's witch. */
export class WitchMgr extends Singleton {
  private potions = new Map<number, SkillNpcConfig>();

  static get inst(): WitchMgr {
    return WitchMgr.getInstance();
  }

  init(): void {
    this.potions = byId(rowsOf(Cfg.SkillNpc));
  }

  getCfgById(id: number): SkillNpcConfig | undefined {
    return this.potions.get(id);
  }

  getListId(): number[] {
    return [...this.potions.keys()];
  }
}
