import { type GhostKingGroupType, SearchGhostKingGroup } from '../../foundation/define/GameDefine';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { arrRemove } from '../../foundation/utils/lists';
import { above } from '../above';
import type { Ghost } from '../actors/ghosts/Ghost';
import type { AIRole } from '../actors/roles/AIRole';

/** Outside the ghost kings' mode nobody has one. */
export type Camp = GhostKingGroupType | undefined;

/** Who belongs to which camp when ghost kings play, and whom a camp's ghosts go for. */
export class GroupMgr {
  /** The indexes of the living, in the order in which they joined. */
  private readonly groupRole = new Map<Camp, number[]>();
  private readonly groupGhost = new Map<Camp, number[]>();

  static get inst(): GroupMgr {
    return above.MapMgr.groups;
  }

  reset(): void {
    this.groupRole.clear();
    this.groupGhost.clear();
  }

  addGroupRole(role: AIRole, camp: Camp): void {
    if (role.ghostKingGroup) return LogUtils.error('重复添加组 GroupMgr.inst.addGroupRole #roleIdx', role.roleIndex);
    role.ghostKingGroup = camp;
    join(this.groupRole, camp, role.roleIndex);
  }

  addGroupGhost(ghost: Ghost, camp: Camp): void {
    if (ghost.ghostKingGroup)
      return LogUtils.error('重复添加组 GroupMgr.inst.addGroupGhost #ghostIndex', ghost.ghostIndex);
    ghost.ghostKingGroup = camp;
    join(this.groupGhost, camp, ghost.ghostIndex);
  }

  removeGroupRole(role: AIRole): void {
    arrRemove(this.groupRole.get(role.ghostKingGroup) ?? [], role.roleIndex);
  }

  removeGroupGhost(ghost: Ghost): void {
    arrRemove(this.groupGhost.get(ghost.ghostKingGroup) ?? [], ghost.ghostIndex);
  }

  /** The sleeper whom the ghosts of a camp go for next. */
  searchRoleIdx(camp: Camp): number | undefined {
    const enemies = (camp && SearchGhostKingGroup[camp]) || [];
    return enemies.flatMap((enemy) => this.groupRole.get(enemy) ?? [])[0];
  }

  /** The ghosts of all other camps. Who asks in every frame brings a list to be filled. */
  searchGhostId(camp: Camp, enemies: number[] = []): number[] {
    enemies.length = 0;
    for (const other of this.groupGhost.keys()) if (other !== camp) enemies.push(...this.getGhostByGroup(other));
    return enemies;
  }

  getGhostByGroup(camp: Camp): readonly number[] {
    return this.groupGhost.get(camp) ?? [];
  }
}

function join(camps: Map<Camp, number[]>, camp: Camp, index: number): void {
  if (camp) camps.set(camp, [...(camps.get(camp) ?? []), index]);
}
