import { BUILD, KEYPAD_ACTION_FIND } from '../../foundation/define/GameDefine';
import { BuildActionKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import type { RowOf } from '../../foundation/tables/ConfigMgr';
import { Unlocks } from '../Unlocks';

export type BuildActionConfig = Readonly<RowOf<'anim'>>;

/** The digits that find an action on the keypad for room codes. The alarm clock's story in the codex hints at them. */
export const UNLOCK_BUILD_FIND_CLICK_INFO = { [KEYPAD_ACTION_FIND]: [0, 5, 3, 0, 0, 5, 3, 0] } as const;

const GROUP_NAMES: { readonly [group in BUILD]?: string } = {
  [BUILD.BED]: '床',
  [BUILD.CANNON]: '炮台',
  [BUILD.GAME_MACHINE]: '售货机',
  [BUILD.MINERAL]: '存钱罐',
};

/** Everybody owns the action with this order. */
const DEFAULT_ORDER = 1;

/** Build actions: other ways for the player's beds, cannons and machines to move. One is chosen for each group. */
export class BuildActionMgr extends Unlocks<BuildActionConfig> {
  declare static readonly inst: BuildActionMgr;
  protected readonly table = Cfg.Anim;
  protected readonly entry = Value.BUILD_ACTION;

  getGroupName(group: BUILD): string {
    return GROUP_NAMES[group] ?? '';
  }

  getIdsByGroup(group: BUILD): number[] {
    return this.rows.filter((action) => action.group_id === group).map((action) => action.id);
  }

  getGroups(): BUILD[] {
    return [...new Set(this.rows.map((action) => action.group_id))];
  }

  override hasUnlockById(id: number): boolean {
    return this.getCfgById(id)?.order === DEFAULT_ORDER || super.hasUnlockById(id);
  }

  /** The action that is chosen, or else the group's first. 0 for a group that has none. */
  getUseSkin(group: BUILD): number {
    const chosen = DataMgr.inst.getValue(Value.BUILD_ACTION, BuildActionKey.useSkin, group);
    return chosen || (this.getIdsByGroup(group)[0] ?? 0);
  }

  useSkin(group: BUILD, id: number): void {
    DataMgr.inst.setValue(Value.BUILD_ACTION, BuildActionKey.useSkin, group, id);
  }

  /** The choices as they travel to the other players of a room. */
  getNetBuildActions(): Record<`build${number}`, number> {
    return Object.fromEntries(this.getGroups().map((group) => [`build${group}`, this.getUseSkin(group)]));
  }
}

// For the console.
Object.assign(globalThis, { BuildActionMgr });
