/*
 * Keeps which skills a ghost has unlocked and how long each must rest, and carries out their
 * effects. Rage, shake and speed all go through `use`, which starts the rest, applies the buff and
 * fires the event. A skin's public skills arrive as table rows in `applyPublicSkill` instead.
 * Rests are given in seconds and multiplied by SECOUND for cooldowns and timers, while `addBuff`
 * takes plain seconds.
 */
import { Cooldowns } from '../../../foundation/collections/Cooldowns';
import { BUILD, GhostSkill, GhostSkillInfoList, RULES, SkillGroup } from '../../../foundation/define/GameDefine';
import { BuildingBuff, MonsterBuff, SECOUND } from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import type { SkillPublicConfig } from '../../../tables/SkillMgr';
import { LogicRoomUtils } from '../../core/LogicRoom';
import { LogicUtils } from '../../tools/LogicUtils';
import { PublicSkills, type SkillCD } from '../Player';
import type { Monster } from './Monster';

/** Rage, shake and speed, which a player buys for their ghost, and the two skills that come with a skin. */
export class MonsterSkills extends PublicSkills {
  private readonly _unLockSkill = new Map<GhostSkill, boolean>();
  private readonly _skillCD = new Cooldowns<GhostSkill>();

  constructor(private readonly ghost: Monster) {
    super(ghost.core);
  }

  /**
   * The ghost calls this before its test for dizziness and traps, so skills go on recovering while
   * it is held, but not while a snowball has it frozen.
   */
  override update(dt: number): void {
    super.update(dt);
    this._skillCD.step(dt);
  }

  getUnlockSkill(skill: GhostSkill): boolean {
    return this._unLockSkill.get(skill) ?? false;
  }

  /** Only a player pays. */
  unlockSkill(skill: GhostSkill, isUnlocked: boolean): void {
    // For the computer, `checkLevel` calls this at each level gained, and a 0 in the new row locks
    // the skill again. For a player, the caller must first make sure that `exp` covers the cost.
    this._unLockSkill.set(skill, isUnlocked);
    if (this.ghost.isAI) return;
    this.ghost.exp -= GhostSkillInfoList[skill].cost;
    this.core.fire(GameEvent.CHANGE_MONSTER_COIN);
  }

  hasSkillCD(skill: GhostSkill): boolean {
    return !this._skillCD.isReady(skill);
  }

  getSkillCD(skill: GhostSkill): SkillCD {
    return [this._skillCD.status(skill).remain, GhostSkillInfoList[skill].cd * SECOUND];
  }

  useSkill(skill: GhostSkill): void {
    const { cd, time } = GhostSkillInfoList[skill];
    this.use(skill, cd, time);
  }

  /** The red ghost's short rage, at every tenth blow. */
  useSkillSSHua(): void {
    // Shares SKILL1's cooldown with the bought rage. A rest of 25 seconds becomes 13, while
    // `getSkillCD` still gives 25 as the whole.
    this.use(GhostSkill.SKILL1, Math.ceil(GhostSkillInfoList[GhostSkill.SKILL1].cd / 2), RULES.redRageSeconds);
  }

  protected applyPublicSkill({ group_id }: SkillPublicConfig): void {
    if (group_id === SkillGroup.TWINS) this.sendTwin();
    else if (group_id === SkillGroup.GHOST_DREAM) this.dream();
  }

  private use(skill: GhostSkill, restSeconds: number, seconds: number): void {
    this._skillCD.start(skill, restSeconds * SECOUND);
    if (skill === GhostSkill.SKILL2) this.shake(seconds);
    else this.ghost.addBuff(skill === GhostSkill.SKILL1 ? MonsterBuff.rage : MonsterBuff.speedUp, seconds);
    this.core.fire(GameEvent.GHOST_USE_SKILL, this.ghost, skill, true);
  }

  private shake(seconds: number): void {
    const middle = LogicUtils.cellOf(this.ghost);
    for (const building of this.core.buildings) {
      // Doors are spared; otherwise only the distance counts, not the room.
      if (building.groupid === BUILD.DOOR || !LogicUtils.isWithin(building.cell, middle, RULES.shakeCells)) continue;
      building.addBuff(BuildingBuff.dizzy, seconds);
    }
  }

  /** Smashes a building in the room that it hit last. The first is drawn twice as often as any other. */
  private sendTwin(): void {
    const { core, ghost } = this;
    const buildings = LogicRoomUtils.getBuildingAll(ghost.blows.room);
    // With three buildings, the draws 0, 1, 2 and 3 give places 0, 0, 1 and 2. With none, `doomed`
    // is 0 and nothing is sent.
    const doomed = buildings.length && buildings[Math.max(0, core.rand.randInt(0, buildings.length) - 1)];
    if (!doomed) return;
    core.timer.delay(RULES.secondsUntilSoulStrikes * SECOUND, () => core.construction.destroyBuilding(doomed), doomed);
    core.fire(GameEvent.MONSTER_SKILL, LogicUtils.scenePos(ghost), LogicUtils.cellPos(doomed.cell));
  }

  private dream(): void {
    const { core, ghost } = this;
    const wake = (): void => {
      ghost.timeLevelExp = 0;
    };
    // Fixed at the start: level 5 gives 25 times `dreamExp` a second, and a level gained during
    // the dream doesn't raise it.
    ghost.timeLevelExp = ghost.level * ghost.level * RULES.dreamExp;
    core.timer.delay(RULES.dreamSeconds * SECOUND, wake, ghost);
    core.fire(GameEvent.DREAM_SHE, ghost);
  }
}
