import { NPCSkill } from '../../foundation/define/GameDefine';
import { GAME_WITCH_TIME, SECOUND } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { SkillNpcConfig } from '../../tables/WitchMgr';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';

const CERTAIN = 10_000;
const LEAVES = -1;

/** The witch's visits: every sleeper may choose a potion, and who doesn't gets the green one. */
export class Witch {
  private _isWitch = false;
  private _isWitchTime = 0;
  private _isWitchSelected = false;

  constructor(private readonly core: GameCore) {}

  /** Units that are left to choose in. */
  get timeToChoose(): number {
    return this._isWitch && !this._isWitchSelected ? Math.max(0, this._isWitchTime) : 0;
  }

  /** With the wave's column `witch`. */
  onWave(chance: number): void {
    if (chance === LEAVES) this.showWitch(false);
    else if (chance > 0 && !this._isWitch && this.core.rand.randInt(0, CERTAIN) < chance) this.showWitch(true);
  }

  showWitch(show: boolean): void {
    const { core } = this;
    this._isWitch = show;
    if (show) {
      this._isWitchTime = GAME_WITCH_TIME * SECOUND;
      this._isWitchSelected = false;
      core.spawning.addNpc();
      return core.fire(GameEvent.SHOW_WITCH, true);
    }
    for (const npc of core.npcs) core.deaths.npcDead(npc);
    for (const role of core.roles) role.useNpcSkilled = false;
  }

  update(dt: number): void {
    if (!this._isWitch || this._isWitchSelected) return;
    this._isWitchTime -= dt;
    if (this._isWitchTime > 0) return;
    for (const role of this.core.roles) {
      if (!role.npcSkillId && !role.useNpcSkilled) role.npcSkillId = NPCSkill.GREEN_POTION;
    }
    this._isWitchSelected = true;
    this.core.fire(GameEvent.SHOW_WITCH, false);
  }

  /** One choice at each visit. Who chose at the last moment may still change the potion that he has been given. */
  isAsking({ useNpcSkilled, npcSkillId }: Role): boolean {
    return this._isWitch && !useNpcSkilled && (!this._isWitchSelected || npcSkillId !== 0);
  }

  actionSelNPCSkill(role: Role, potion: NPCSkill): void {
    role.npcSkillId = potion;
    role.useNpcSkilled = true;
  }

  actionUseNPCSkill(role: Role, potion: SkillNpcConfig): void {
    role.npcSkillId = 0;
    role.skills.useNPCSkill(potion);
  }
}
