/*
 * Carries out payments and skills for the player, and skills for the other sleepers and ghosts by
 * their index. Coins and energy lie on `map.mine` and experience on `map.mineGhost`, looked up
 * anew at each call, so without such an actor the sums read as 0 and payments are silently
 * dropped. Public skills are found by id in the table, ghost skills by their entry in
 * GhostSkillInfo, and an unknown one is logged and goes no further.
 */
import { type AIRoleSkill, type GhostSkill, GhostSkillInfo, SkillUser } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Cell } from '../../foundation/grid/Cell';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { GhostMgr } from '../../tables/GhostMgr';
import { SkillMgr } from '../../tables/SkillMgr';
import type { Ghost } from '../actors/ghosts/Ghost';
import type { MapMgr } from './MapMgr';

/** The player's purse and skills, be he a sleeper or a ghost. Nothing here asks whether he can afford it. */
export class PlayerActions {
  private _selectBuildCell: Cell | undefined;

  constructor(private readonly map: MapMgr) {}

  getCoin(): number {
    return this.map.mine?.coin ?? 0;
  }
  getEnergy(): number {
    return this.map.mine?.energy ?? 0;
  }

  addCoin(amount: number): void {
    if (this.map.mine) this.map.mine.coin += amount;
  }

  addEnergy(amount: number): void {
    if (this.map.mine) this.map.mine.energy += amount;
  }

  useCoin(amount: number): void {
    // Paying is adding a negative sum: useCoin(20) adds -20, so 50 coins become 30.
    this.addCoin(-amount);
  }
  useEnergy(amount: number): void {
    this.addEnergy(-amount);
  }

  /** A ghost pays with its experience. */
  getGhostCoin(): number {
    return this.map.mineGhost?.exp ?? 0;
  }
  addGhostCoin(amount: number): void {
    this.map.mineGhost?.addExp(amount);
  }

  /** The cell that the build dialog is open for. */
  selectBuildCell(cell: Cell): void {
    this._selectBuildCell = cell;
  }
  getSelectCell(): Cell | undefined {
    return this._selectBuildCell;
  }

  useSkillPublic(id: number): void {
    const row = SkillMgr.inst.getCfgById(id);
    if (!row) return LogUtils.error('[MapMgr] no such skill:', id);
    // The row decides whose skill it is: ROLE goes to the sleeper, everything else to the player's
    // ghost. If the player has no actor on that side, nothing happens.
    (row.user === SkillUser.ROLE ? this.map.mine : this.map.mineGhost)?.skills.useSkillPublic(row);
  }

  resetSkillPublicCD(id: number): void {
    const row = SkillMgr.inst.getCfgById(id);
    if (!row) return LogUtils.error('[MapMgr] no such skill:', id);
    // Cooldowns are kept by group and not by skill id, so the reset holds for the whole group of
    // this row.
    (row.user === SkillUser.ROLE ? this.map.mine : this.map.mineGhost)?.skills.publicCooldowns.clear(row.group_id);
  }

  useAIRoleSkill(playerIndex: number, skill: AIRoleSkill): void {
    this.map.players[playerIndex]?.skills.useSkill(skill);
  }

  useGhostSkill(ghostIndex: number, skill: GhostSkill): void {
    const ghost = this.map.ghosts.get(ghostIndex);
    if (!ghost || !GhostSkillInfo[skill]) return LogUtils.error('[MapMgr] no such ghost or skill:', ghostIndex, skill);
    ghost.skills.useSkill(skill);
    // Computer ghosts come through here too, and their cooldowns must not be told as if they were
    // the player's.
    if (ghost.isUser) EventMgr.inst.fire(Evt.GHOST_SKILL_CD, skill, GhostSkillInfo[skill].cd);
  }

  unlockGhostSkill(ghostIndex: number, skill: GhostSkill): void {
    const ghost = this.map.ghosts.get(ghostIndex);
    if (!ghost || !GhostSkillInfo[skill]) return LogUtils.error('[MapMgr] no such ghost or skill:', ghostIndex, skill);
    ghost.skills.unlockSkill(skill);
    if (ghost.isUser) EventMgr.inst.fire(Evt.GHOST_UNLOCK_SKILL, skill);
  }

  upgradeGhost(ghost: Ghost): void {
    // The table sets the highest level: a ghost of level 12 rises only if there is a row for 13.
    if (!ghost.isKilled && GhostMgr.inst.getCfgById(ghost.lv + 1)) ghost.levelUp();
  }
}
